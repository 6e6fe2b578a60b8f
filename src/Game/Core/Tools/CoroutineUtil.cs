using Patio.Engine;
using Patio.Game;

namespace Libs;

/// <summary>
/// Calls that come later, once, for rules that are no component; those have ways of their own. Without a context they belong to
/// nobody and come whatever has happened to the caller's object. With one they end with it.
/// </summary>
public static class CoroutineUtil
{
    public static void DispatchAfter(float time, Action callback) => Stage.Current.Game.After(time, callback);

    public static void DoDelayAction(float dTime, Action callback) => DispatchAfter(dTime, callback);

    public static void DoDelayRealTimeAction(float dTime, Action callback) => Stage.Current.Game.After(dTime, callback, real: true);

    public static void DoDelayByContext(Component context, float dTime, Action callback) =>
        context.Run(Delay.Run(callback, dTime));

    public static void DoRealDelayByContext(Component? context, float dTime, Action callback)
    {
        if (context is null) Log.Error("DoRealDelayByContext context is null");
        else context.Run(Delay.Run(callback, Wait.RealSeconds(dTime)));
    }
}
