using Patio.Engine;

namespace Patio.Game;

/// <summary>How things come into sight.</summary>
public static class Arrival
{
    /// <summary>An alpha at which nothing is seen, but pictures are made.</summary>
    public const float Unseen = 0.002f;

    /// <summary>
    /// Waits until what is <see cref="Unseen"/> has all its pictures. Texts are there at once, and would else stand alone for a
    /// moment, and large pictures pop up one by one.
    /// </summary>
    public static Wait Painted(this SceneObject page, float atMost)
    {
        // However many steps this turn still brings, it is drawn only after them.
        var stage = page.Stage;
        var (turn, since) = (stage.Turns, stage.Above.RealSeconds);
        return Wait.Until(() => stage.Turns > turn && (!stage.IsUnfinished || stage.Above.RealSeconds - since > atMost));
    }

    /// <summary>How something that was earned comes in: for a moment it is a little too large.</summary>
    public static void PopIn(this SceneObject earned)
    {
        earned.Scale = new(0.7f);
        earned.Sequence()
            .Then(earned.ScaleTo(1.08f, 0.2f))
            .Then(earned.ScaleTo(1, 0.1f).Ease(Ease.SineInOut));
    }
}
