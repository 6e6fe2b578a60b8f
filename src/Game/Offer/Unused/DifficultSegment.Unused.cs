namespace Patio.Game;

public sealed partial class DifficultSegment
{
    /// <summary>They differ by no more than what calculating with them may have lost.</summary>
    public static bool Approximately(float a, float b) => Math.Abs(b - a) < Math.Max(0.000001f * Math.Max(Math.Abs(a), Math.Abs(b)), 8 * float.Epsilon);
}
