using HotFixTag.Bonus;
using HotFixTag.EventSystem;

namespace Patio.Game;

/// <summary>What records, tasks and reports count of each clear, and how it is praised.</summary>
public sealed class ClearCounts(RoundState round)
{
    /// <summary>So many lines at once are a combo, for bonus tasks, rewards and offers.</summary>
    public const int LinesOfCombo = 3;

    /// <summary>So many have a word.</summary>
    private const int linesOfWord = 2;

    private RecordData.HighFrequencyData High => round.High;

    /// <summary>What the cleared cells brought in.</summary>
    public void Gathered(int lines, int stars)
    {
        round.Mode.TellGathered(stars);
        var sinceLast = High.placedBlock.Count - High.currentEliminatePlace;
        if (sinceLast > High.currentEliminateinterval)
        {
            High.currentEliminateinterval = sinceLast;
            High.currentEliminatePlace = High.placedBlock.Count;
        }

        High.firstEliminateStep = true;
        High.firstComboStep |= lines >= linesOfWord;
    }

    public void Count(int lines)
    {
        EventDataManger.Instance.eliminateClearCount(lines);
        if (High.eliminateNumber == 0) High.PlaceBlockFirstClear = High.placedBlock.Count;
        if (lines >= linesOfWord && !High.AFRoundoverFirstcombo)
        {
            High.AFRoundoverFirstcombo = true;
            EventDataManger.Instance.roundover_firstcombo();
        }

        High.sumClearCount++;
        EventCenter.Broadcast(EventId.Clear);
        round.Mode.CountCleared(lines);
        BonusTasks.Count(BonusUnlockType.ClassicJourneyTotalClearLine, lines);
        if (lines >= LinesOfCombo)
        {
            EventCenter.Broadcast(EventId.Combo);
            BonusTasks.Count(BonusUnlockType.TotalComboCount);
            BonusTasks.Count(BonusUnlockType.RoundComboCount);
        }

        BonusTasks.Count(BonusUnlockType.SumContinueClearCount, High.ContinuedClearCount);
    }

    /// <summary>A newcomer sees what a clear looks like. Nothing of it counts.</summary>
    public static Praise PraiseInLesson(int lines) => lines switch { 0 => Praise.None, < linesOfWord => Praise.Score, _ => Praise.Combo };

    /// <summary>
    /// Chooses the praise and counts it. The score is settled by then: a combo raises only what later moves are worth.
    /// Where there are no effects, a clear that would have a word has no points either.
    /// </summary>
    public Praise PraiseFor(int lines)
    {
        if (lines >= LinesOfCombo) round.Mode.CreditOffer();
        var limits = round.Hooks.PraiseLimits();
        var streak = High.ContinuedClearCount;
        var isStreak = lines > 0 && streak >= 2 && streak >= limits.Streak;
        High.stepClearCount = isStreak ? 0 : lines;
        if (lines == 0) return Praise.None;
        if (!isStreak && lines < Math.Max(linesOfWord, limits.Combo)) return Praise.Score;
        if (!round.Mode.HasEffects) return Praise.None;

        if (isStreak) High.StreakShowNum++;
        else CountCombo(lines);
        if (isStreak ? streak > limits.StreakShake : lines >= limits.ComboShake) EventCenter.Broadcast(EventId.ChessShake);
        return isStreak ? Praise.Streak : Praise.Combo;
    }

    /// <summary>
    /// Stars raise what moves are worth, but only later ones: so they count when the score is settled. They count before they
    /// have flown anywhere, or a round that is left at once would lose them.
    /// </summary>
    public void CountStars(int stars)
    {
        for (; stars > 0; stars--)
        {
            High.starGetCount++;
            BonusTasks.Count(BonusUnlockType.TotalGetStarCount);
            PlatformBridge.LogTopicEvent(GameConfig.TOP_PROGRESS_STAR, "star_collection");
        }
    }

    private void CountCombo(int lines)
    {
        High.ComboShowNum++;
        High.roundComboCount++;
        round.Low.leftComboCount++;
        if (lines >= LinesOfCombo)
        {
            round.Low.lastComboRotate++;
            High.roundCombo3Count++;
        }

        switch (lines)
        {
            case 2:
                High.goodNumber++;
                break;
            case 3:
                High.awesomeNumber++;
                High.CurrentRoundCombo3Id.Add(High.placedBlock.Count);
                break;
            case 4:
                High.excellentNumber++;
                High.CurrentRoundCombo4Id.Add(High.placedBlock.Count);
                break;
            default:
                High.fantasticNumber++;
                if (lines == 5) High.CurrentRoundCombo5Id.Add(High.placedBlock.Count);
                break;
        }

        DataStorage.setLdata();
        EventDataManger.Instance.SendLTComboEvent(round.Low.leftComboCount);
        EventDataManger.Instance.SendRoundComboEvent(High.roundComboCount);
    }
}
