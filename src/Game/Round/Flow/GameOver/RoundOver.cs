using HotFixTag.EventSystem;
using HotFixTag.UserTag;
using IQ;
using ZaroRivi.BestScore;

namespace Patio.Game;

/// <summary>What counts when a classic round is over, and how it is praised.</summary>
public static class RoundOver
{
    private static RecordData.HighFrequencyData High => RecordData.hData;

    private static RecordData.LowFrequencyData Low => RecordData.lData;

    /// <summary>Counts the round and sends its reports.</summary>
    public static void Count()
    {
        Low.gameState = RoundStage.Over;
        Low.surverGameOverCout++;
        High.oneDayShowGameOverCount++;
        High.OneDayPlaceBlockGroupCount += High.placedBlock.Count;
        Low.sumGameOverrScore += High.score;

        var events = EventDataManger.Instance;
        events.clearBlockCount(High.eliminateNumber);
        events.placeBlockCount(High.placedBlock.Count);
        events.uplodeScore(High.score);
        events.gameTime(High.gameTime);
        events.roundOverData(replayGame: false);
        UserTagManager.Instance.AddCurrentRoundScore();
        events.LogRoundOverTopicEvent();
        events.Result_Page_Show();
        PlatformBridge.SetCustomUserProperty("classic_round_num", Low.surverGameOverCout);
        RoundRules.Current.BestScores.BeatBestScore();
    }

    /// <summary>Lets everybody know who learns from finished rounds.</summary>
    public static void Tell()
    {
        BonusTasks.CountRound(RoundState.Current);
        EventCenter.Broadcast(EventId.GameOverDialog);
    }

    /// <summary>Praise for it would be mockery.</summary>
    public static bool IsHardlyBegun(int score) => score < BestScoreManager.WorthBeating && !IQManager.IsRated;

    /// <summary>The name of the word for a round, as the page's drawing has it.</summary>
    /// <param name="best">The best score, this round included.</param>
    public static string WordFor(int score, int best, bool isRecord)
    {
        if (IsHardlyBegun(score)) return "no-room";
        if (isRecord) return "wonderful";

        // A first round is its own best.
        return score < best && score >= best * 0.8 ? "close" : "lovely";
    }
}
