/*
 * Calls a callback after a delay, in game time or in real time. The first two methods take no
 * context, while the ByContext methods run the routine from DelayAction or DelayRealTimeAction on
 * a component, so the callback depends on that component's life.
 */
using Patio.Engine;
using Patio.Game;

namespace Libs;

public static partial class CoroutineUtil
{
    public static void DoDelayAction(float dTime, Action callback) => DispatchAfter(dTime, callback);

    public static void DoDelayRealTimeAction(float dTime, Action callback) => Stage.Current.Game.After(dTime, callback, real: true);

    /// <summary>The call never comes if the context ends before.</summary>
    public static void DoDelayByContext(Component context, float dTime, Action callback) =>
        context.Run(DelayAction(dTime, callback));

    /// <inheritdoc cref="DoDelayByContext"/>
    public static void DoRealDelayByContext(Component? context, float dTime, Action callback)
    {
        // Without a context the callback is dropped, and only the log tells of it.
        if (context is null) Log.Error("DoRealDelayByContext context is null");
        else context.Run(DelayRealTimeAction(dTime, callback));
    }

    public static IEnumerator<Wait> DelayAction(float dTime, Action callback) => Delay.Run(callback, dTime);

    public static IEnumerator<Wait> DelayRealTimeAction(float dTime, Action callback) => Delay.Run(callback, Wait.RealSeconds(dTime));
}
