using HotFixTag;

namespace Patio.Game.Benchmarks;

/// <summary>The turns that a player earns with stars. He spends them only where a round would end without them.</summary>
public sealed class Turns
{
    private readonly RoundState state;
    private readonly TopProgressData plan;
    private readonly StarRewards rewards;
    private readonly Gifts gifts;

    public Turns(ScriptedRound round, Gifts gifts)
    {
        this.gifts = gifts;
        state = round.State;
        plan = new(state, static (key, builtIn) => PlatformBridge.GetStringToTestNow(GameConfig.TOP_PROGRESS_STAR, key, builtIn));
        rewards = new(state, plan);
        TurnPrice price = new(state, RotateStrategyManager.Current);
        round.Hooks.StarIsDue = plan.CreateStarBlock;
        round.Hooks.StarsCleared += Gather;
        round.Hooks.CanTurn = () => state.High.rotateBlockGroupCount > 0;
        round.Hooks.ChargeTurn = _ => price.PayForPlaced();
    }

    /// <summary>How a piece could be placed, each a quarter further: as it lies, and if there are turns left, turned.</summary>
    public IReadOnlyList<Shape> Ways(TrayPiece piece)
    {
        if (state.High.rotateBlockGroupCount == 0) return [piece.Shape];
        var family = ShapeTable.Current.Family(piece.Shape).ToList();
        var first = family.IndexOf(piece.Shape);
        return [.. family[first..], .. family[..first]];
    }

    /// <summary>Turns one of the pieces so that it fits. False if no turn helps, or none is left.</summary>
    public bool MakeFit(IEnumerable<TrayPiece> pieces)
    {
        foreach (var piece in pieces)
        {
            var ways = Ways(piece);
            for (var quarters = 1; quarters < ways.Count; quarters++)
            {
                if (!Fits.Anywhere(state.Board, ways[quarters])) continue;
                piece.Turn(ways[quarters], quarters);
                return true;
            }
        }

        return false;
    }

    private void Gather(int stars)
    {
        rewards.Gather(stars);
        while (rewards.AreDue) rewards.Collect(rewards.IsWelcome || !plan.HasPanel ? 1 : gifts.Draw());
    }
}
