using Patio.Engine;

namespace Patio.Game;

/// <summary>
/// Tells the player, once, that nothing can be saved: only he can make room on his disk. He plays on, and the game goes on
/// trying.
/// </summary>
public sealed class SaveNotice : Component
{
    private const float SecondsToRead = 2.5f;

    protected override void OnStarted() => _ = Watch();

    private async Task Watch()
    {
        await SafeFile.Refused;
        if (this.Exists()) PopupManger.Instance.Gate.Ask(new(OpeningRank.Alert, Tell) { Scope = OpeningScope.Game });
    }

    private void Tell() => ToastManager.Instance.ShowNewNormalToast(Owner.Stage.Texts.Get("not_saved_toast"), SecondsToRead);
}
