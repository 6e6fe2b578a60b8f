namespace Patio.Game;

/// <summary>
/// A field that belongs to the classic round. Levels of other modes find an unused one in its place and may do with it what
/// they like: see <see cref="RestingRound"/>.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public class OfRoundAttribute : Attribute;

/// <summary>
/// A field that tells of all rounds on a board: best scores, stars and jars, the plan of rounds to come. Other classic boards have
/// their own, as they have a round of their own.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class OfBoardAttribute : Attribute;

/// <summary>
/// A field of the classic round that an undo leaves alone: time that has passed, what was seen or used up meanwhile. All others
/// of the round are as they were before the move.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class OutlivesUndoAttribute : Attribute;

/// <summary>A field that tells of more than the round, and that an undo brings back all the same.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class UndoneAttribute : Attribute;

/// <summary>A field that begins at zero, or empty, with every classic round.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class PerRoundAttribute : OfRoundAttribute;

/// <inheritdoc cref="PerRoundAttribute"/>
[AttributeUsage(AttributeTargets.Field)]
public sealed class PerJourneyLevelAttribute : Attribute;

/// <inheritdoc cref="PerRoundAttribute"/>
[AttributeUsage(AttributeTargets.Field)]
public sealed class PerJigsawAttribute : Attribute;

/// <inheritdoc cref="PerRoundAttribute"/>
[AttributeUsage(AttributeTargets.Field)]
public sealed class PerDayAttribute : Attribute;
