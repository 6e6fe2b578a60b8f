using HotFixTag.BaseDifficult;
using ZaroRivi;

namespace Patio.Game;

/// <summary>
/// Chooses the pieces of trays in three stages: a base model proposes, the round's plan may choose instead, and a repair
/// keeps the tray playable.
/// </summary>
public sealed class TrayOffer(RoundState round, ShapeTable shapes, Random random) : IPieceOffer
{
    private TrayRepair? repair;
    private BaseDifficultModes? facts;
    private int[]? easyTray;

    public HotFixTag.BaseDifficultData? Data { get; set; }

    /// <summary>None leaves every piece to the repair.</summary>
    public IBaseModel? Model { get; set; }

    public IOfferPlan? Plan { get; set; }

    /// <summary>May choose whole trays before anybody else is asked.</summary>
    public InterveneData? EasyMode { get; set; }

    /// <summary>The ids of the shapes that the model may deal at the moment. None allows every shape.</summary>
    public Func<IReadOnlyCollection<int>> AllowedIds { get; set; } = () => [];

    public TrayRules Rules { get; set; } = TrayRules.Classic;

    /// <summary>Shape ids, three for each tray of a test round.</summary>
    public IReadOnlyList<int> TestPieces { get; set; } = [];

    public int? TurnedFit { get; set; }

    IReadOnlyCollection<int> IPieceOffer.AllowedIds => AllowedIds();

    public void SetStepData() => Model?.SetStepData();

    public int GetBlockGroupID(int call)
    {
        if (call == -1 || repair is null || facts is null)
        {
            repair = new(round, shapes, Rules, random);
            facts = new(round, shapes, AllowedIds, repair.MustFit, random) { KnowsFits = Rules.KnowsFits };
            TurnedFit = null;
            easyTray = EasyMode?.CreateBlockGroupId();
            round.High.InterveneTag = easyTray is not null;
            if (easyTray is not null)
            {
                round.High.InterveneCount++;
                Plan?.StandBack();
            }
        }

        var proposal = easyTray is null ? Propose(call, facts) : easyTray[call + 1] - 1;
        var begins = Rules.BeginsFitting && round.High.journeyCreateBlockGroupStep == 1;
        var piece = repair.Settle(proposal, begins ? facts.DrawFitting : null);
        if (piece != proposal) round.Hooks.ClearHint();
        else if (TurnedFit is null && Plan is { ShowRotateGuide: true }) TurnedFit = call;
        return piece;
    }

    /// <summary>Who takes his last move back and makes it again mustn't get another draw: the same pieces meet the same replacements.</summary>
    public IReadOnlyList<int> Repair(IReadOnlyList<int> pieces)
    {
        TrayRepair repair = new(round, shapes, Rules, new(pieces.Aggregate(0, static (seed, piece) => seed * 100 + piece)));
        return [.. pieces.Select(piece => repair.Settle(piece))];
    }

    /// <summary>After the end of the list the round goes on with shapes that the model may deal.</summary>
    public int GetTestPiece(int slot)
    {
        if (GetAutoBlockId(slot) is >= 0 and var listed) return listed;
        var allowed = AllowedIds().ToArray();
        return allowed.Length > 0 ? allowed[random.Next(allowed.Length)] - 1 : random.Next(TrayRepair.Replacements);
    }

    /// <summary>−1 outside a test round and past the end of its list.</summary>
    public int GetAutoBlockId(int slot)
    {
        if (!round.High.IsAutoTestRound) return -1;
        var position = slot + 3 * (round.High.CreateBlockGroupStep - 1);
        return position >= 0 && position < TestPieces.Count ? TestPieces[position] - 1 : -1;
    }

    private int Propose(int call, BaseDifficultModes facts)
    {
        var proposal = Data?.Covers(round.Low.surverGameOverCout, round.Low.loginNumberDay) == false
            ? random.Next(TrayRepair.Replacements)
            : Model?.GetBlockGroupDataId(call) - 1 ?? -1;
        return Plan?.GetInterferenceGroupId(proposal, call, facts) ?? proposal;
    }
}
