using FlyEffect;
using HotFixTag.EventSystem;
using Patio.Engine;
using Patio.Game;

namespace MiniGame;

/// <summary>
/// Brings turns that were earned elsewhere to the rotate tool when the game screen is seen again, and answers whether a new
/// story comes.
/// </summary>
public sealed class MainStoryInitializer : Component
{
    private static TurnStock Turns => RoundState.Current.Turns;

    protected override void OnStarted()
    {
        this.Listen<Action<bool>?>(EventId.NewStoryPop, ShowNewMiniGamePop);
        this.Listen<int>(EventId.GetBonusBoxRotate, PlayGetRotateAnim);
        if (Turns.Coming == 0 || PopupManger.Instance.IsExistDialog(DudoZuza.JourneyPopupHome) is not null)
            EventCenter.Broadcast<Action<bool>?>(EventId.NewStoryPop, null);
        else PlayGetRotateAnim(Turns.Coming);
    }

    /// <summary>The game has no stories yet.</summary>
    private static void ShowNewMiniGamePop(Action<bool>? callback) => callback?.Invoke(false);

    private void PlayGetRotateAnim(int count)
    {
        if (BlockGroupRotate.Instance is not { } tool) return;
        EventCenter.Broadcast(EventId.AddShieldingLayer);
        AudioManager.Instance.PlayStoryEndRotateFlyToClassicAudio();
        var flight = FlyEffect.FlyEffect.From(Owner);
        flight.PlayFlyAnimation(flight.Owner.Parent!.PlaceOf(tool.AwaitTurns()), FlyEffectType.NewRotate, count, static () =>
            EventCenter.Broadcast<int, Action>(EventId.RotateChangeAnim, Turns.Coming, static () => EventCenter.Broadcast(EventId.RemoveShieldingLayer)));
    }
}
