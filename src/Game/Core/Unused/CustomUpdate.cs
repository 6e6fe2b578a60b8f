using Patio.Engine;
using Patio.Game;

namespace EngineExtend;

/// <summary>Calls after some game time that can be taken back by their number. On the game's thread only.</summary>
public static class CustomUpdate
{
    private static readonly HashSet<ulong> waiting = [];
    private static ulong uid;

    static CustomUpdate() => StaticState.OnReset(waiting.Clear);

    public static ulong Add(float delay, Action? callback)
    {
        var id = ++uid;
        waiting.Add(id);
        Stage.Current.Game.After(delay, Call);
        return id;

        // One that fails doesn't hold up the others.
        void Call()
        {
            try
            {
                if (waiting.Remove(id)) callback?.Invoke();
            }
            catch (Exception exception)
            {
                Log.Error(exception);
            }
        }
    }

    public static void Remove(ulong id) => waiting.Remove(id);
}
