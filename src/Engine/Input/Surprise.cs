using System.Numerics;

namespace Patio.Engine;

/// <summary>
/// Something has opened by itself. What is pressed there in its first moment was meant for what lay there before, unless the
/// hand set out for it only after it could be seen.
/// </summary>
/// <param name="opened">With all that lies in it.</param>
/// <param name="hand">Where the pointer was then.</param>
/// <param name="since">When.</param>
/// <param name="isQuestion">A press has brought it.</param>
internal sealed class Surprise(SceneObject opened, Vector2 hand, double since, bool isQuestion)
{
    /// <summary>Until it is painted, somebody has seen it, and his hand sets out.</summary>
    private const double SecondsToSetOut = 0.22;

    /// <summary>From there to the press, even for a finger that lies on the key already.</summary>
    private const double SecondsToPress = 0.1;

    /// <summary>Until every hand has arrived or stopped that was on its way before.</summary>
    private const double SecondsToStop = 0.5;

    /// <summary>Canvas units by which the second half of a double click may miss the first one, even in the smallest window.</summary>
    private const float Slip = 70;

    private double setOut = double.PositiveInfinity;

    /// <summary>The pointer is there now. A hand that only trembles, or slips between two clicks, hasn't set out.</summary>
    public void Follow(Vector2 pointer, double now)
    {
        if (Vector2.Distance(pointer, hand) >= (isQuestion ? Slip : Pointer.Tremble)) setOut = Math.Min(setOut, now);
    }

    /// <summary>Who presses that target now can't mean it.</summary>
    public bool Covers(SceneObject? target, double now, bool isKey = false)
    {
        if (now - since >= SecondsToStop || target?.IsWithin(opened) != true) return false;

        // Whoever has gone on from the button to the answer knows the question.
        if (isQuestion) return now - since < Pointer.SecondsOfDoubleClick && (isKey || double.IsInfinity(setOut));
        var began = now - SecondsToPress;
        if (!isKey) began = Math.Min(began, setOut);
        return began - since < SecondsToSetOut;
    }
}
