using Patio.Engine;

namespace Patio.Game;

/// <summary>The menu of the game screen: settings, and ways out of the round.</summary>
public sealed class PopupMenu : Component
{
    [FromDrawing("restart-button")] private RestartQuestion restart = null!;
    [FromDrawing] private SceneObject continueButton = null!;

    /// <summary>Home and to the shop. The home screen has buttons of its own for that.</summary>
    [FromDrawing] private SceneObject ways = null!;

    [FromDrawing] private SceneObject privacyRow = null!;

    /// <summary>There is a privacy page to lead to. Where the player is asked whether the game may report, that page does so.</summary>
    public static bool HasPrivacyRow => GameConfig.pellithUrl.Length > 0 && !ReportHosts.AreSet;

    public void ClosePopupMenu() => Get<BasePopup>()!.ClosePopup();

    /// <summary>It lies beside "Continue": like the top bar's button, it asks first when much would be lost.</summary>
    public void ReplayGame()
    {
        if (RestartButton.MustAsk && !restart.IsAnswered()) return;
        ClosePopupMenu();
        Setting.Instance!.refreshClick();
    }

    /// <summary>Leaves for the page on which a mode is chosen.</summary>
    public void ReplayGameMain()
    {
        if (EventDataManger.Instance.HasModeChooser()) PopupManger.Instance.show(DudoZuza.PuzzleHome);
        else Setting.Instance!.ShowJourneyPopupHome();
        ClosePopupMenu();
    }

    public void ShowPopupShop()
    {
        EventDataManger.Instance.ClickMenuShopButton();
        PopupManger.Instance.show(DudoZuza.PopupShop);
        ClosePopupMenu();
    }

    public void OpenURL() => PlatformBridge.OpenURL(GameConfig.pellithUrl);

    protected override void OnCreated() => privacyRow.Active = HasPrivacyRow;

    protected override void OnEnabled()
    {
        if (PopupManger.Instance.IsExistDialog(DudoZuza.JourneyPopupHome) is null) return;

        // On the home screen no round is seen that could begin anew.
        restart.Owner.Active = ways.Active = false;
        continueButton.X = 0;
    }
}
