using HotFixTag.EventSystem;
using Patio.Engine;

namespace Patio.Game;

/// <summary>
/// Keeps the player from touching anything while he is to see something, and all that opens by itself from him, also while he
/// plays on and something flies to its place. Nobody may lock him out for good: it lasts five seconds at most, and ends with the mode.
/// </summary>
public sealed class Shield : Component
{
    private const float longest = 5;

    private static Shield instance = null!;

    [FromDrawing("shield-mask")] private SceneObject mask = null!;

    private int holds;

    /// <summary>Something is on its way: <see cref="EventId.AddShieldingLayer"/> says so, for whoever can't tell how long it takes.</summary>
    private bool isAwaiting;

    static Shield() => StaticState.OnReset(() => instance = null!);

    /// <summary>Nothing opens by itself. Other scenes than the game screen have none.</summary>
    public static bool IsUp => instance.Exists() && (instance.isAwaiting || instance.holds > 0);

    /// <summary>Keeps the player's hands off for so long, and until he has seen everything land that flies by then.</summary>
    /// <param name="then">What he may touch next. It never comes if another mode does before.</param>
    public static void Hold(float seconds, Action then)
    {
        instance.holds++;
        instance.Cover();
        instance.Run(instance.Uncover(seconds, then));
    }

    /// <summary>Another mode comes on screen.</summary>
    public static void Leave()
    {
        instance.CancelCalls();
        instance.StopRoutines();
        (instance.holds, instance.isAwaiting) = (0, false);
        instance.Cover();
    }

    protected override void OnCreated() => instance = this;

    protected override void OnEnabled()
    {
        this.Listen(EventId.AddShieldingLayer, Await);
        this.Listen(EventId.RemoveShieldingLayer, Arrive);
    }

    private IEnumerator<Wait> Uncover(float seconds, Action then)
    {
        var latest = Time.Seconds + longest;
        yield return Wait.Seconds(Math.Min(seconds, longest));

        // What has landed is still there for a moment.
        yield return Wait.Until(() => Time.Seconds >= latest || LayerManager.Instance.destroyAnimationLayer.GetAll<FlyEffect.FlyEffect>().Count == 0);
        holds--;
        Cover();
        then();
    }

    private void Await()
    {
        if (isAwaiting) return;
        isAwaiting = true;
        Cover();
        After(longest, Arrive, nameof(Await));
    }

    private void Arrive()
    {
        CancelCalls(nameof(Await));
        isAwaiting = false;
        Cover();
    }

    private void Cover()
    {
        var isNeeded = holds > 0 || (isAwaiting && EventDataManger.Instance.ArrivalsHoldUp());
        if (isNeeded && !mask.Active) Owner.MoveToFront();
        mask.Active = isNeeded;
    }
}
