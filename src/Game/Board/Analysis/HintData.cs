namespace HotFixTag.BaseDifficult;

/// <summary>A shape and where it should go.</summary>
/// <param name="GroupId">The shape's id, −1 for none.</param>
public readonly record struct HintData(int GroupId, int X, int Y);
