using Patio.Engine;
using Patio.Game;
using Tools;
using ZaroRivi.Block;

namespace ZaroRivi.BestScore.Journey;

/// <summary>Says what the level asks for, and leaves by itself. Where letters or apples come from it tells once.</summary>
public sealed class JourneyPopupTarget : JourneyDialog
{
    /// <summary>How long it stays for who doesn't click it away.</summary>
    public float Seconds = 1.5f;

    /// <summary>How long it stays where there is something to read.</summary>
    public float SecondsWithNote = 5;

    [FromDrawing] private Label goalTitle = null!;
    [FromDrawing] private SceneObject collect = null!;
    [FromDrawing] private SceneObject scoreGoal = null!;
    [FromDrawing] private Label goalScoreNumber = null!;
    [FromDrawing] private SceneObject note = null!;
    [FromDrawing] private Label noteText = null!;

    public void Close() => Leave(static () => { });

    protected override void OnStarted()
    {
        goalTitle.Key = new("journey_main_button", Journey.LevelNumber);
        scoreGoal.Active = Journey.Goal.IsScore;
        goalScoreNumber.Text = StringTools.ScoreToString(High.journeyNeedScore);
        foreach (var item in JourneyCollection.Lay(collect, GameConfig.JourneyCollectionItem, High.journeyNeedCollections.Keys, 256)) item.SetLeft(High.journeyNeedCollections[item.Kind]);
        After(0.2f, AudioManager.Instance.PlayDefaultStartAudio);
        note.Active = Explain();
        After(note.Active ? SecondsWithNote : Seconds, Close);
    }

    private bool Explain()
    {
        string? text = High.journeyNeedCollections.Keys.FirstOrDefault() switch
        {
            eBlockAddition.LetterBox => "journey_letters_note",
            eBlockAddition.Tree => "journey_apples_note",
            _ => null,
        };
        if (text is null || StoredSettings.HasKey(text)) return false;
        StoredSettings.SetInt(text, 1);
        noteText.Key = new(text);
        return true;
    }
}
