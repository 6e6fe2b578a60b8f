using Patio.Engine;
using Patio.Game;

namespace HotFixTag.Bonus;

/// <summary>The player has asked for a hint, but from here no way leads to the goal.</summary>
public sealed class BonusHintWarning : Component
{
    [FromDrawing("unsolvable-note")] private Label _TimeText = null!;

    /// <summary>The level from its beginning.</summary>
    public void ClickRentryBtn()
    {
        ClosePopup();
        GameScene.Instance.ReplayGame();
    }

    public void ClosePopup() => Get<BasePopup>()!.ClosePopup();

    protected override void OnStarted() =>
        _TimeText.Key = new("bonus_hint_unsolvable_alert_body", $"<color=#fb1b04>{RoundRules.Current.Tray.Pieces.Count}</color>");
}
