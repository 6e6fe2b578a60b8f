namespace Patio.Game;

/// <summary>How often the player may be asked for stars: a few times at all, with rounds in between, and never again after an answer.</summary>
public static class StarRequests
{
    /// <summary>Counts a round and tells whether it is time.</summary>
    public static bool IsDue(RecordData.LowFrequencyData player, bool mayAsk)
    {
        var settings = EventDataManger.Instance;
        if (player.rateUsStar != 0 || player.rateAppearTime >= settings.getGradeCount()) return false;
        player.rateAddCount++;
        var wanted = player.rateAppearTime == 0 ? settings.getFirstGradeCount() : settings.getSecondGradeCount();
        return mayAsk && player.rateAddCount >= wanted;
    }

    public static void NoteSeen(RecordData.LowFrequencyData player) => (player.rateAppearTime, player.rateAddCount) = (player.rateAppearTime + 1, -1);
}
