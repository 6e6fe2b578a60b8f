using HotFixTag.EventSystem;
using HotFixTag.Journey;
using Tools;
using ZaroRivi.BestScore;
using ZaroRivi.TopUi;
using static BlockGroupDifficulty.ScriptDifficult.WeaponType;

namespace Patio.Game;

/// <summary>The rules of a Journey level. It counts in fields of its own, since it is taken up again as it was left.</summary>
/// <param name="level">The level that is played; none in tests that need no goal.</param>
public sealed class JourneyMode(RoundState round, JourneyGoal goal, Jewels jewels, LevelData? level) : Mode(round)
{
    private const int places = 3;

    /// <summary>While a second chance deals its tray: the ids that it has found, three or fewer.</summary>
    private int[]? rescue;

    public override PlayMode Kind => PlayMode.Journey;

    public override Scoring Scoring => Scoring.Level;

    public override bool HasStreaks => HasEffects;

    public override bool ShowsPoints => level is not { IsScore: false };

    public override bool HasEffects => BestScoreTopicData.GetJourneyEffectSwitch();

    public override bool HasHoldSlot => GameUITopicData.if_holder_exist_journey;

    /// <summary>A won board stays until the next level is entered. Taken up again meanwhile, it must not win that one, too.</summary>
    public override bool IsWon => goal.IsMet && High.lastJourneyLevel == High.journeyLevel;

    /// <summary>What the goals have gathered in this move; the report takes it away.</summary>
    public JourneyHarvest Harvest { get; } = new();

    /// <summary>Nothing fits: the tray and a held piece give way to pieces that go well together on this board.</summary>
    /// <param name="isModest">They don't win the level by themselves.</param>
    public void Rescue(Tray tray, bool isModest)
    {
        foreach (var piece in tray.All) jewels.ThrowAway(piece.Position);
        if (tray.Held is not null) tray.ReleaseHeld();
        rescue = isModest ? Tool.GetModestList(places) : Tool.GetFit2List(places);
        High.reviveCountRound++;
        var offer = Offer;
        Offer = offer.ForRescue;
        tray.Deal();
        (Offer, rescue) = (offer, null);
    }

    /// <summary>The offer adds only what a second chance lacks: a whole tray would count among those that it has planned.</summary>
    public override IReadOnlyList<Shape>? NextPieces()
    {
        if (rescue is not { } found) return null;
        Shape[] pieces = [.. Enumerable.Range(0, places).Select(piece => ShapeTable.Current.At(piece < found.Length ? found[piece] - 1 : Offer.GetBlockGroupID(piece - 1)))];
        ArrayTools.outOfOrderListRandom(pieces);
        return pieces;
    }

    /// <summary>The level may begin with pieces of its own.</summary>
    public override Shape? InPlaceOfOffer()
    {
        if (level?.block_init.ElementAtOrDefault(High.currentJourneyBlockCount) is not (> 0 and var id)) return null;
        High.currentJourneyBlockCount++;
        return ShapeTable.Current.At(id - 1);
    }

    /// <summary>Only jewel levels have jewels.</summary>
    public override void LoadTray()
    {
        if (level is { IsScore: false }) jewels.Load(level.jewel_frequency);
    }

    public override Cargo? CargoOf(Shape shape, int position, Random random) => jewels.Of(shape, position);

    public override void Unload(int position) => High.journeyRandomShowCollectionId.Remove(position);

    public override void Reload(int from, int to)
    {
        if (High.journeyRandomShowCollectionId.Remove(from, out var item)) High.journeyRandomShowCollectionId[to] = item;
    }

    public override void CountTray() => High.journeyCreateBlockGroupStep++;

    public override void CountDealt(int id) => DealtCounts.Count(High, id, isJourney: true);

    public override void CountHeld() => High.journeyAddHoldNumber++;

    public override int Placed => High.journeyPlaceCount;

    public override void CountPlaced(Placement move)
    {
        High.journeyPlaceCount++;
        High.journeyPlaceIdList.Add(move.Id);

        // Of points each piece brings some.
        if (goal.IsScore) High.journeyFirstCollectBlock = 1;
        Round.Hooks.SetPage(Whereabouts.JourneyLevel);
    }

    public override void CountCleared(int lines)
    {
        High.ClearFlag_Journey = true;
        High.journeyEliminateNumber += lines;
        switch (lines)
        {
            case 2: High.journeyCombo2Number++; break;
            case 3: High.journeyCombo3Number++; break;
            case 4: High.journeyCombo4Number++; break;
        }

        if (High.journeyFirstClearTime == 0) High.journeyFirstClearTime = High.journeyPlaceCount;
    }

    public override void TellGathered(int stars)
    {
        var harvest = Harvest.Take();
        High.journeyEliminateGoalSequence.Add(harvest?.Count ?? 0);
        if (harvest is { } gathered) EventCenter.Broadcast(gathered.Event, gathered.Count);
    }

    public override void CreditOffer() => High.Combo3Success_Journey |= High.WeaponTypeJourney is (int)Combo or (int)ConduciveCombo;

    public override void CountTurn() => High.journeyRotateUserCount++;

    public override void CountEscape() => High.journeyAlmostDieTimesNumber++;

    public override void NoteTray(float complexity) => High.journeyStepBeforeDieComplexity = complexity;

    public override void NoteMove(float complexity)
    {
        High.journeyCurrentComplexity = complexity;
        High.JourneyTopComplexity = Math.Max(High.JourneyTopComplexity, (int)complexity);
        if (GameConfig.ComplexityEnable) High.journeyComplexitys.Add((int)complexity);
    }

    public override void Describe(Dictionary<string, object?> report)
    {
        (report["Feature"], report["Progress"]) = ("Journey", goal.GetLevelProgress() * 0.01f);
        report["JourneyLevelID"] = level?.level_id ?? 0;
        report["journey_level_design_case"] = PlatformBridge.GetDoubleToTestNow(GameConfig.JOURNEY_LEVEL_DESIGN, "case", 1);
    }

    public override void CountTime(float seconds)
    {
        High.journeyGameTime += seconds;
        High.round_all_inningtime += seconds;
        EventDataManger.Instance.SendRoundAllInningTime();
    }
}
