using Patio.Game;
using ZaroRivi.Block;

namespace HotFixTag.Journey;

/// <summary>
/// What the level asks for, and how much of it is still to come: a score, or jewels of some kinds. The one place that counts it;
/// bars and dialogs read the record.
/// </summary>
public sealed class JourneyGoal(RecordData.HighFrequencyData high)
{
    /// <summary>In percent, where nothing is left of a goal.</summary>
    private const int beyondAnyGoal = 101;

    public bool IsScore => high.journeyNeedCollections.Count == 0;

    public bool IsMet => IsScore
        ? high.journeyNeedScore > 0 && high.currentJourneyScore >= high.journeyNeedScore
        : high.journeyNeedCollections.Values.Sum() <= 0;

    /// <summary>How much of it is reached, in percent. A score may go beyond.</summary>
    public int GetLevelProgress() => Share(high.currentJourneyScore, high.journeyNeedScore);

    private int Left => high.journeyNeedCollections.Values.Sum();

    /// <summary>
    /// How much is reached in percent of another goal, so many tenths lower, or higher below 0: scripts go by it. What the player
    /// must reach stays as it is.
    /// </summary>
    public int GetFuuuProgress(int fuuuTarget)
    {
        var (reached, goal, shifted) = Measure(fuuuTarget);
        if (goal < 1) return 0;
        return shifted < 1 ? beyondAnyGoal : (int)(reached * 100f / shifted);
    }

    /// <summary>How much is reached of the goal that scripts go by, as a share, as reports know it: 9999 where nothing is left of it.</summary>
    public float GetTargetGap(int fuuuTarget)
    {
        var (reached, goal, shifted) = Measure(fuuuTarget);
        if (goal < 1) return 0;
        return shifted < 1 ? 9999 : MathF.Round(reached / shifted, 2);
    }

    /// <summary>
    /// A level is entered. The score is set each time, as what a line is worth may have changed since; jewels that were
    /// collected stay.
    /// </summary>
    public void Set(LevelData level)
    {
        high.journeyNeedScore = level.IsScore ? (int)(level.ScoreGoal / 10f * GameConfig.ScoreBase) : 0;

        // New content may ask for points where the level that was begun asked for jewels: none would come any more.
        if (level.IsScore) high.journeyNeedCollections.Clear();
        if (level.IsScore || high.journeyNeedCollections.Count > 0) return;
        foreach (var ((kind, count), place) in level.Collections.Select(static (goal, place) => (goal, place)))
        {
            high.journeyNeedCollections[kind] = count;
            high.journeyJewelLimit[kind] = level.jewel_limit.ElementAtOrDefault(place);
            high.journeyJewelRate[kind] = level.jewel_rate.ElementAtOrDefault(place);
            high.journeyJewelAppearedCount[kind] = 0;
            high.journeyCollectionSum += count;
        }
    }

    /// <summary>A cell with that code was cleared.</summary>
    public void Collect(int code)
    {
        var kind = (eBlockAddition)(code - 100);
        if (!high.journeyNeedCollections.TryGetValue(kind, out var left) || left <= 0) return;
        high.journeyNeedCollections[kind] = left - 1;
        if (high.journeyFirstCollectBlock == 0) high.journeyFirstCollectBlock = high.journeyPlaceIdList.Count;
    }

    private (int Reached, int Goal, float Shifted) Measure(int fuuuTarget)
    {
        var (reached, goal) = IsScore ? (high.currentJourneyScore, high.journeyNeedScore) : (high.journeyCollectionSum - Left, high.journeyCollectionSum);
        return (reached, goal, (float)Math.Round((1 - fuuuTarget / 10f) * goal));
    }

    private int Share(int score, int goal) => IsScore
        ? goal > 0 ? (int)(score * 100f / goal) : 0
        : high.journeyCollectionSum > 0 ? (int)(100 - Left * 100f / high.journeyCollectionSum) : 0;
}
