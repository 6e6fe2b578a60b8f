using Patio.Engine;

namespace Patio.Game;

public static class Delay
{
    /// <summary>
    /// One call after that many seconds of game time: <c>Run(Delay.Run(Deal, 0.6f))</c>. It ends with the component that
    /// runs it.
    /// </summary>
    public static IEnumerator<Wait> Run(Action action, float seconds) => Run(action, Wait.Seconds(seconds));

    public static IEnumerator<Wait> Run(Action action, Wait wait)
    {
        yield return wait;
        action();
    }
}
