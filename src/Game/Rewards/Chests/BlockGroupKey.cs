using FlyEffect;
using Patio.Engine;

namespace Patio.Game;

/// <summary>How many keys the player has. They fly here out of jars, and a click leads to what they buy.</summary>
public sealed class BlockGroupKey : Component
{
    [FromDrawing("key-count")] private Label keyText = null!;

    public static BlockGroupKey AddTo(SceneObject shelf)
    {
        var counter = Drawings.Load("keys").Find("key-counter")!.Copy(shelf);
        counter.Name = "key-counter";
        return counter.Get<BlockGroupKey>()!;
    }

    public void ShowPopupBoxMain() => PopupManger.Instance.show(DudoZuza.PopupBoxMain);

    /// <summary>Lets keys fly here. They are the player's already.</summary>
    public void Await(SceneObject start, int count)
    {
        var flight = FlyEffect.FlyEffect.From(start);
        flight.PlayFlyAnimation(Owner, FlyEffectType.Key, count, refreshKeyData, Drawings.Get("keys").Art("key"));
    }

    public void refreshKeyData()
    {
        if (!this.Exists()) return;
        Show();
        Get<ClipPlayer>()!.Play("gain");
    }

    protected override void OnEnabled() => Listen(static call => KeyExchange.Paid += call, static call => KeyExchange.Paid -= call, Show);

    protected override void OnStarted() => Show();

    private void Show() => keyText.Text = $"{RecordData.hData.HasKeyNumber}";
}
