using HotFixTag.EventSystem;
using Patio.Engine;

namespace Patio.Game;

/// <summary>The menu of the game screen: settings, and ways out of the round.</summary>
public sealed class PopupMenu : Component
{
    public void ClosePopupMenu() => Get<BasePopup>()!.ClosePopup(DudoZuza.PopupMenu);

    public void ReplayGame()
    {
        EventDataManger.Instance.setting_replay_click();
        RecordData.hData.getStarNum = 0;
        ClosePopupMenu();
        GameScene.Instance.ReplayGame();
        GameScene.curGameState = 3;
    }

    /// <summary>Leaves for the page on which a mode is chosen.</summary>
    public void ReplayGameMain()
    {
        PopupManger.Instance.show(DudoZuza.PuzzleHome);
        ClosePopupMenu();
    }

    protected override void OnEnabled() => this.Listen(EventId.CloseBestScoreListDialog, ClosePopupMenu);
}
