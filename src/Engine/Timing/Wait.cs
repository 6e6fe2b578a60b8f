namespace Patio.Engine;

/// <summary>What a routine waits for before it goes on.</summary>
public readonly record struct Wait
{
    internal enum Kind { Frame, FrameEnd, Seconds, RealSeconds, Condition, Operation }

    internal Kind For { get; private init; }

    internal double Duration { get; private init; }

    internal object? Subject { get; private init; }

    /// <summary>The next frame, not this one.</summary>
    public static Wait NextFrame => default;

    /// <summary>After everything else of this frame has run.</summary>
    public static Wait EndOfFrame => new() { For = Kind.FrameEnd };

    /// <summary>Game time. Zero seconds still mean a later frame.</summary>
    /// <param name="seconds">How long, unless it is cut short.</param>
    /// <param name="isHurried">Cuts it short once it is true: somebody doesn't want to see this to its end.</param>
    public static Wait Seconds(double seconds, Func<bool>? isHurried = null) => new() { For = Kind.Seconds, Duration = seconds, Subject = isHurried };

    /// <summary>Time that a changed speed of the game does not touch.</summary>
    public static Wait RealSeconds(double seconds) => new() { For = Kind.RealSeconds, Duration = seconds };

    public static Wait Until(Func<bool> condition) => new() { For = Kind.Condition, Subject = condition };

    public static implicit operator Wait(Routine other) => new() { For = Kind.Operation, Subject = other };

    public static implicit operator Wait(Motion motion) => new() { For = Kind.Operation, Subject = motion };

    public static implicit operator Wait(Task task) => new() { For = Kind.Operation, Subject = task };
}
