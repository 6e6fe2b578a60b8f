using HotFixTag;
using HotFixTag.BaseDifficult;
using static HotFixTag.BaseDifficult.InterferenceData;

namespace Patio.Game;

/// <summary>
/// The offer's plan chooses some trays for a purpose: pieces that go together, a combo, a rough board. This counts how often
/// the player did what they were meant for.
/// </summary>
/// <param name="kind">Which way of the plan chose the tray that lies there; none for most trays.</param>
/// <param name="entry">Its settings, with what it knows of the board at that time.</param>
public sealed class PlanSuccess(RoundState round, Func<InterferenceType> kind, Func<InterferenceBaseData?> entry)
{
    /// <summary>The open edge of the board when the tray was dealt; 0 for the first tray of a round.</summary>
    private int edge;
    private int lines;

    private RecordData.HighFrequencyData High => round.High;

    private bool IsClassic => round.Mode.Kind == PlayMode.Classic;

    public void RoundBegins() => (edge, lines) = (0, 0);

    /// <summary>The next tray comes, and its predecessor's purpose is met or missed. A classic tray rests while a level is played.</summary>
    public void TrayEnds()
    {
        if (!High.isInNormalGame) return;
        var now = Edges.Inner(round.Board);
        if (kind() == InterferenceType.fit_block_2 && (now < edge || lines > 0)) High.Fit2EffectiveNum++;
        if (entry() is InterferenceEntropyProduction rough && rough.CurBoardOutEdge < Edges.Outer(round.Board)) High.AddComplexityEffectiveNum++;
        (edge, lines) = (now, 0);
    }

    /// <summary>A piece lands. The first three that come to lie where they were meant to are counted apart.</summary>
    public void PieceLands(int id, int x, int y)
    {
        if (!IsClassic) return;
        if (entry() is InterferenceFitBlock snug && snug.IsMeant(id, x, y)) High.FitEffectiveNum++;
        if (kind() != InterferenceType.fit_block_2) return;
        foreach (var meant in High.Fit2GroupDatas.Where(meant => meant.BlockID == id && meant.Position == new SecondData<int, int>(x, y)))
        {
            switch (High.Fit2PutTag++)
            {
                case 0: High.Fit2PreciseFirstNum++; return;
                case 1: High.Fit2PreciseSecondNum++; return;
                case 2: High.Fit2PreciseThirdNum++; return;
            }
        }
    }

    public void LinesCleared(int count)
    {
        if (!IsClassic) return;
        if (count > 2 && kind() == InterferenceType.combo_chance) High.ComboEffectiveNum++;
        lines += count;
    }
}
