using Patio.Engine;
using Patio.Game;
using PuzzleGame;

namespace ZaroRivi.Level;

/// <summary>A new level has opened pictures: leads to the list in which they lie.</summary>
public sealed class PopupLevelUp : Component
{
    public const int Frames = 3;

    [FromDrawing("title")] private Label levelText = null!;

    /// <summary>Holds a frame for the first of them, and two behind it that are seen if there are as many.</summary>
    [FromDrawing] private SceneObject frames = null!;

    public void YESButtonClick()
    {
        EventDataManger.Instance.unlockinterface_click();
        GameConfig.ShowListTag = true;
        RecordData.lData.entranceJigsawType = "unlock";
        JigsawScreen.Open();
    }

    public void NOButtonClick() => Get<BasePopup>()!.ClosePopup();

    protected override void OnStarted()
    {
        levelText.Key = new("player_level", RecordData.lData.currentLevel);
        EventDataManger.Instance.unlockinterface_show();
        if (!LevelManager.Instance.LevelSwitch) return;
        int[] pictures = [.. LevelManager.Instance.NewPictures];
        var count = pictures.Length < Frames ? Math.Min(1, pictures.Length) : Frames;
        foreach (var (place, frame) in frames.GetAll<PictureFrame>().AsEnumerable().Reverse().Index())
        {
            var isSeen = place < count;
            frame.Owner.Parent!.Active = isSeen;
            if (isSeen) frame.Show(pictures[place]);
        }
    }
}
