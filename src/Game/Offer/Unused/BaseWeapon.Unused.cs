using BlockGroupDifficulty.ScriptDifficult;
using Patio.Game;

namespace BlockGroupDifficult.ScriptDifficulty;

public abstract partial class BaseWeapon
{
    /// <summary>
    /// Whether the weapon would find what it seeks. Some don't look before the board is cluttered enough. Those that do note in
    /// the record what they find, as if it were dealt.
    /// </summary>
    public bool CheckCanUse(RoundState round, ShapeTable shapes, DifficultyBaseData? weights, Random random)
    {
        var complexity = round.High.isInNormalGame ? round.High.classicCurrentComplexity : round.High.journeyCurrentComplexity;
        var least = this switch
        {
            AddEdgeMax => 600,
            GreyBlock or GreyBlockCanPut or GreyBlockTwo or GreyBlockOne => 350,
            ClearReduceEdge => 150,
            _ => 0,
        };
        return complexity >= least && OfferBlocks(round, shapes, weights, random).Success;
    }
}
