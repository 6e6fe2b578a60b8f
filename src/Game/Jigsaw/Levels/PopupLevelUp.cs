using Patio.Engine;
using Patio.Game;
using PuzzleGame;

namespace ZaroRivi.Level;

/// <summary>A new level has opened pictures: leads to the list in which they lie.</summary>
public sealed class PopupLevelUp : Component
{
    [FromDrawing("title")] private Label levelText = null!;

    /// <summary>Holds a frame for each picture, the middle one last.</summary>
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
        var shown = frames.GetAll<PictureFrame>();
        var (first, count) = (levels.GetLevelUnLockLevel(now - 1), levels.GetRankUnlockLevelCount(now));
        for (var i = 0; i < shown.Count; i++)
        {
            // The middle one is the first to be laid.
            var place = shown.Count - 1 - i;
            shown[i].Owner.Parent!.Active = place < count;
            if (place < count) shown[i].Show(first + place);
        }
    }
}
