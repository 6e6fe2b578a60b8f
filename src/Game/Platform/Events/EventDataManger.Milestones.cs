/*
 * Sends lifetime and round milestones, nearly all to AF. Many methods are bare names, and there
 * the caller decides when the threshold in the name is reached. The others check a count
 * themselves, and two of them remember what was told: SendRoundAllInningTime by a step counter in
 * High, SendFirstOneComboEvent by a list in Low. Those two may be called again and again without
 * repeating an event.
 */
namespace Patio.Game;

/// <summary>Moments of a player's whole life with the game, most of them told only once.</summary>
public sealed partial class EventDataManger
{
    /// <summary>
    /// In seconds: 16 steps of 300 end at 4800, which is 80 minutes.
    /// </summary>
    private const int PlayTimeStep = 300;
    private const int PlayTimeSteps = 16;

    public void roundover_placeblock_100() => Fire("roundover_placeblock_100", AF);

    public void roundover_placeblock_200() => Fire("roundover_placeblock_200", AF);

    public void roundover_placeblock_400() => Fire("roundover_placeblock_400", AF);

    public void roundover_placeblock_700() => Fire("roundover_placeblock_700", AF);

    public void roundover_placeblock_1200() => Fire("roundover_placeblock_1200", AF);

    public void roundover_inningtime_lt_600() => Fire("roundover_inningtime_lt_600", AF);

    public void roundover_inningtime_lt_1100() => Fire("roundover_inningtime_lt_1100", AF);

    public void roundover_inningtime_lt_2300() => Fire("roundover_inningtime_lt_2300", AF);

    public void roundover_inningtime_lt_3400() => Fire("roundover_inningtime_lt_3400", AF);

    public void roundover_inningtime_lt_5800() => Fire("roundover_inningtime_lt_5800", AF);

    public void roundover_bestscore(int count) => Fire($"roundover_bestscore_{count}th", AF);

    public void roundover_firstcombo() => Fire("roundover_firstcombo", AF);

    public void AFRoundOverGetRotate() => Fire("roundover_getrotate", AF);

    public void AFRoundOverUseRotate() => Fire("roundover_userotate", AF);

    public void LeftTimeUseRotateCount(int count)
    {
        // Has no lower bound: 5 is the last count that is sent, but 0 would be sent too.
        if (count <= 5) Fire($"UseRotateCount_{count}", AF);
    }

    public void LeftTimeUseHintCount(int count)
    {
        if (count <= 5) Fire($"UseHintCount_{count}", AF);
    }

    public void LogAFDailyChallengeSuccess()
    {
        // The pattern checks the range and names the count at once: three days give
        // "dailychallenge_3st", six give nothing.
        if (Low.successDailyChallenge.Count is >= 1 and <= 5 and var days) Fire($"dailychallenge_{days}st", AF);
    }

    public void AFBonusRound() => Fire("bonusround", AF);

    /// <summary>Every five minutes of play up to 80, one at a time, looked at each hundred seconds.</summary>
    public void SendRoundAllInningTime()
    {
        // With two steps told, next is 900: at 899 seconds nothing happens, at 900 the event goes
        // out and the counter becomes 3. A player who is several steps behind catches up by one
        // step a call.
        var next = (High.round_all_record_time + 1) * PlayTimeStep;
        var seconds = (int)High.round_all_inningtime;
        // The fraction was cut off above, so a call anywhere within the second 900 to 901 passes
        // the test for whole hundreds.
        if (seconds % 100 != 0 || High.round_all_record_time >= PlayTimeSteps || seconds < next) return;
        Fire($"round_all_inningtime_lt_{next}", AF);
        High.round_all_record_time++;
    }

    public void SendLTComboEvent(int count)
    {
        // Ten counts here, but not in the two methods for a round below.
        if (count is 2 or 3 or 5 or 10) Fire($"combo{count}_lifetime", AF);
    }

    public void SendRoundComboEvent(int count)
    {
        if (count is not (2 or 3 or 5)) return;
        // The first 2-combo of a lifetime therefore sends "combo2_round_lifetime" and then
        // "combo2_round"; later ones send just the second.
        SendFirstOneComboEvent(count);
        Fire($"combo{count}_round", AF);
    }

    public void SendFirstOneComboEvent(int count)
    {
        if (count is not (2 or 3 or 5) || Low.comboSendTag.Contains(count)) return;
        // The tag is set before the event goes out, so if sending throws, the combo still counts
        // as told and isn't repeated.
        Low.comboSendTag.Add(count);
        DataStorage.setLdata();
        Fire($"combo{count}_round_lifetime", AF);
    }

    /// <summary>How many clears in a row a streak had when it ended; one is no streak.</summary>
    public void SendContinueClear(int count)
    {
        // Streaks of 2, 3 and 4 have names of their own and longer ones share the last: 7 gives
        // "streak5".
        if (count != 1) Fire($"streak{(count is >= 2 and <= 4 ? count : 5)}", App);
    }

    public void LogSetLeftSpace(int count) => PlatformBridge.LogTopicEvent(GameConfig.EASYMODE_DIFF_TOPIC_ID, "set_leftspace", count);
}
