using Patio.Engine;
using Patio.Game;
using Tools;
using ZaroRivi.Block;

namespace ZaroRivi.BestScore.Journey;

/// <summary>Says what the level asks for, and leaves by itself.</summary>
public sealed class JourneyPopupTarget : JourneyDialog
{
    /// <summary>For who doesn't click it away.</summary>
    public float Seconds = 1.5f;

    [FromDrawing] private Label goalTitle = null!;
    [FromDrawing] private SceneObject collect = null!;
    [FromDrawing] private SceneObject scoreGoal = null!;
    [FromDrawing] private Label goalScoreNumber = null!;

    public void Close() => Leave(static () => { });

    protected override void OnStarted()
    {
        goalTitle.Key = new("journey_main_button", Journey.LevelNumber);
        scoreGoal.Active = Journey.Goal.IsScore;
        goalScoreNumber.Text = StringTools.ScoreToString(High.journeyNeedScore);
        foreach (var item in JourneyCollection.Lay(collect, GameConfig.JourneyCollectionItem, High.journeyNeedCollections.Keys, 256)) item.SetLeft(High.journeyNeedCollections[item.Kind]);
        After(0.2f, AudioManager.Instance.PlayDefaultStartAudio);
        After(Seconds, Close);
    }
}
