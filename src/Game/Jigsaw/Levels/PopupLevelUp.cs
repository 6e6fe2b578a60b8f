using Patio.Engine;
using Patio.Game;
using PuzzleGame;

namespace ZaroRivi.Level;

/// <summary>A new level has opened pictures: leads to the list in which they lie.</summary>
public sealed class PopupLevelUp : Component
{
    [FromDrawing("title")] private Label levelText = null!;

    /// <summary>Holds a frame for the first of them, and two behind it that are seen if there are as many.</summary>
    [FromDrawing] private SceneObject frames = null!;

    public void YESButtonClick()
    {
        EventDataManger.Instance.unlockinterface_click();
        RecordData.lData.entranceJigsawType = "unlock";
        DataStorage.setLdata();
        GameConfig.ShowListTag = true;
        JigsawScreen.Enter();
    }

    public void NOButtonClick() => Get<BasePopup>()!.ClosePopup(DudoZuza.PuzzleLevelUnlockPopup);

    protected override void OnStarted()
    {
        var (levels, now) = (LevelManager.Instance, RecordData.lData.currentLevel);
        levelText.Key = new("player_level", now);
        EventDataManger.Instance.unlockinterface_show();
        if (!levels.LevelSwitch) return;
        var (first, count) = (levels.GetLevelUnLockLevel(now - 1), levels.GetRankUnlockLevelCount(now));
        var all = frames.GetAll<PictureFrame>();
        foreach (var (place, frame) in all.AsEnumerable().Reverse().Index())
        {
            frame.Owner.Parent!.Active = place == 0 || count >= all.Count;
            frame.Show(first + place);
        }
    }
}
