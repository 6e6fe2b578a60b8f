namespace Patio.Game;

/// <summary>A field that begins at zero, or empty, with every classic round.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class PerRoundAttribute : Attribute;

/// <inheritdoc cref="PerRoundAttribute"/>
[AttributeUsage(AttributeTargets.Field)]
public sealed class PerJourneyLevelAttribute : Attribute;

/// <inheritdoc cref="PerRoundAttribute"/>
[AttributeUsage(AttributeTargets.Field)]
public sealed class PerJigsawAttribute : Attribute;

/// <inheritdoc cref="PerRoundAttribute"/>
[AttributeUsage(AttributeTargets.Field)]
public sealed class PerDayAttribute : Attribute;
