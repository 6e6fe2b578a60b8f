namespace Patio.Game;

/// <summary>What something that waits to open belongs to. When that is left, nobody wants to see it any more.</summary>
public enum OpeningScope
{
    Game,
    Mode,
    Round,
}
