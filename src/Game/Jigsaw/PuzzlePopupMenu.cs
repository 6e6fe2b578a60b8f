/*
 * Runs the buttons of the jigsaw's menu, which act on the picture through
 * PuzzleSceneControl.Instance and then close the popup. When it starts, the control's Guest
 * decides which of the two ways out is seen.
 */
using Patio.Engine;
using Patio.Game;

namespace PuzzleGame;

/// <summary>The menu of the jigsaw: settings, and a fresh start for the picture on the table.</summary>
public sealed class PuzzlePopupMenu : Component
{
    [FromDrawing("restart-button")] private RestartQuestion restart = null!;
    [FromDrawing] private SceneObject menuWayHome = null!;
    [FromDrawing] private SceneObject menuWayBack = null!;
    [FromDrawing] private SceneObject privacyRow = null!;

    public void ClosePopupMenu() => Get<BasePopup>()!.ClosePopup();

    /// <summary>
    /// Serves a guest's picture too: the control's Leave goes to the guest's own way back if there
    /// is one.
    /// </summary>
    public void ShowHomePopup()
    {
        ClosePopupMenu();
        PuzzleSceneControl.Instance!.Leave();
    }

    public void ShowPopupShop()
    {
        EventDataManger.Instance.ClickMenuShopButton();
        PopupManger.Instance.show(DudoZuza.PopupShop);
        ClosePopupMenu();
    }

    public void OpenURL() => PlatformBridge.OpenURL(GameConfig.pellithUrl);

    public void ReplayClickEvent()
    {
        var control = PuzzleSceneControl.Instance!;
        // Only a begun, unfinished picture has laid pieces to lose, so only then must the question
        // be answered first; until then the menu stays open.
        if (control.Rules is { IsBegun: true, IsDone: false } && !restart.IsAnswered()) return;
        var record = RecordData.hData;
        control.Record.PuzzleClickRestartTimes++;
        if (!record.AFJigsawoverReplay)
        {
            record.AFJigsawoverReplay = true;
            EventDataManger.Instance.AFJigsawOverReplay();
        }

        // For an unfinished picture this also saves the stored record, so the flag above has to be
        // set before.
        control.ResumeGame();
        ClosePopupMenu();
    }

    protected override void OnCreated() => privacyRow.Active = PopupMenu.HasPrivacyRow;

    /// <summary>The picture of a guest leads back to him, and not home.</summary>
    protected override void OnStarted()
    {
        // Without a control on the screen this gives false, and the way home is shown.
        menuWayBack.Active = PuzzleSceneControl.Instance?.Guest is not null;
        menuWayHome.Active = !menuWayBack.Active;
    }
}
