namespace Patio.Game;

/// <summary>The rules of a special level: every piece must be placed, and then hardly anything may lie there.</summary>
public sealed class SpecialMode(RoundState round, SpecialStage stage) : Mode(round)
{
    public override PlayMode Kind => PlayMode.Bonus;

    /// <summary>The player's own tiles count like those that were there.</summary>
    public LevelGoal Goal { get; } = new(round, new() { blockIds = stage.blockIds });

    public override bool IsCounted => false;

    public override bool Refills => false;

    public override bool IsWon => Array.TrueForAll(Round.Tray, static piece => piece is null) && Goal.Left <= stage.blockCount;

    public override IReadOnlyList<Shape>? NextPieces() => stage.Shapes;
}
