using Patio.Engine;

namespace ZaroRivi.Block;

/// <summary>The other look of plain tiles. In the hand they light up where they would clear, as those on the board do.</summary>
public sealed class WhiteBlock : MainBlock
{
    public override void ShowClearState()
    {
        base.ShowClearState();
        ShowLight1Sprite();
    }

    /// <summary>Coloured ones belong to levels.</summary>
    protected override Art GlazeOf(int code) => code == 1 ? Art.Drawing.Art("white-a") : base.GlazeOf(code);
}
