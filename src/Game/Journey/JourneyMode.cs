using HotFixTag.EventSystem;
using ZaroRivi.BestScore;
using ZaroRivi.TopUi;

namespace Patio.Game;

/// <summary>The rules of a Journey level. It counts in fields of its own, since it is taken up again as it was left.</summary>
public sealed class JourneyMode(RoundState round) : Mode(round)
{
    public override PlayMode Kind => PlayMode.Journey;

    public override Scoring Scoring => Scoring.Level;

    public override bool HasStreaks => BestScoreTopicData.GetJourneyEffectSwitch();

    public override bool HasHoldSlot => GameUITopicData.if_holder_exist_journey;

    public override bool IsWon => High.journeyNeedScore > 0 && High.currentJourneyScore >= High.journeyNeedScore;

    /// <summary>What the goals have gathered in this move; the report takes it away.</summary>
    public JourneyHarvest Harvest { get; } = new();

    public override Cargo? CargoOf(TrayPiece piece, Random random) =>
        High.journeyRandomShowCollectionId.GetValueOrDefault(piece.Position) is [var cell, var code] && cell < piece.Shape.Offsets.Count
            ? new(cell, code)
            : null;

    public override void Unload(int position) => High.journeyRandomShowCollectionId.Remove(position);

    public override void Reload(int from, int to)
    {
        if (High.journeyRandomShowCollectionId.Remove(from, out var item)) High.journeyRandomShowCollectionId[to] = item;
    }

    public override void CountTray() => High.journeyCreateBlockGroupStep++;

    public override void CountDealt(int id) => DealtCounts.Count(High, id, isJourney: true);

    public override void CountHeld() => High.journeyAddHoldNumber++;

    public override void CountPlaced(Placement move)
    {
        High.journeyPlaceCount++;
        High.journeyPlaceIdList.Add(move.Id);
        Round.Hooks.SetPage(2);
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

    public override void CreditOffer() => High.Combo3Success_Journey |= High.WeaponTypeJourney is 4 or 6;

    public override void CountTurn() => High.journeyRotateUserCount++;

    public override void CountEscape() => High.journeyAlmostDieTimesNumber++;

    public override void NoteTray(float complexity) => High.journeyStepBeforeDieComplexity = complexity;

    public override void NoteMove(float complexity)
    {
        High.journeyCurrentComplexity = complexity;
        High.JourneyTopComplexity = Math.Max(High.JourneyTopComplexity, (int)complexity);
        if (GameConfig.ComplexityEnable) High.journeyComplexitys.Add((int)complexity);
    }

    public override void CountTime(float seconds)
    {
        High.journeyGameTime += seconds;
        High.round_all_inningtime += seconds;
        EventDataManger.Instance.SendRoundAllInningTime();
    }
}
