using Patio.Engine;

namespace Libs;

/// <summary>
/// A call that comes later, once, for rules that are no component; those have ways of their own. It belongs to nobody and comes
/// whatever has happened to the caller's object.
/// </summary>
public static partial class CoroutineUtil
{
    public static void DispatchAfter(float time, Action callback) => Stage.Current.Game.After(time, callback);
}
