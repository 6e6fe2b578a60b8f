/*
 * Reports what the player sees and taps outside the board, and which remote settings are in force.
 * Taps are mostly bare names sent with Fire; events that carry values go through Events and fall
 * away, arguments included, while that is null. The two topic reports call the getters of this
 * class again and pass JSON settings through Inner, so that they nest in the event instead of
 * appearing as quoted text.
 */
using System.Text.Json.Nodes;

namespace Patio.Game;

/// <summary>Screens, buttons and popups.</summary>
public sealed partial class EventDataManger
{
    public void ColdStart() => Fire("LoadingSceneOnEnable", ES);

    public void PuzzleModeSwitchData() => Events?.Log("PuzzleModeSwitch", new { Switch = GameConfig.PuzzleModeSwitch ? "true" : "false" });

    /// <summary>
    /// The getters run when the event is built, so it shows the settings as they are now, which may
    /// differ from those a running round has already read.
    /// </summary>
    public void LogThenewscoreTopic() => Events?.Log("thenewscore", new
    {
        buff_combo = Inner(GetTheNewScoreBuffCombo()),
        buff_continuous = Inner(GetTheNewScoreBuffContinuous()),
        buff_lt_round = Inner(GetTheNewScoreBuffLTRound()),
        buff_lt_set = Inner(GetTheNewScoreBuffLtSet()),
        buff_roundset = Inner(GetTheNewScoreBuffRoundSet()),
        buff_stars = Inner(GetTheNewScoreBuffStars()),
        score_base = GetTheNewScoreScoreBase(),
    });

    /// <summary>
    /// The moment goes in as its getter returns it, while the two settings around it are parsed by
    /// Inner first.
    /// </summary>
    public void LogJigsawImportTopic() => Events?.Log("jigsaw_import", new
    {
        coolingtime = Inner(GetPuzzleGuideCoolingTime()),
        moment = GetPuzzleGuideMoment(),
        popup_plan = Inner(GetPuzzleGuidePopupPlan()),
    });

    /// <summary>An error that the game lives with.</summary>
    public void ExceptionEvent(string name, string value) => Events?.Log("ExceptionEvent", new { ExceptionName = name, Value = value });

    /// <summary>
    /// The event is named after the topic: a TopicName of "abc" gives "abcMD5".
    /// </summary>
    public void LogEsTopicMD5Data(string topicData, string MD5, string TopicName) =>
        Events?.Log(TopicName + "MD5", new { topicData = Inner(topicData), MD5 = Inner(MD5) });

    public void rateData(int stars, int RateTimes) => Events?.Log("Rate", new { RateStars = stars, RateTimes });

    /// <summary>One field for each answer that was chosen.</summary>
    public void SurveyEsData(IEnumerable<string> strs) => Events?.Log("Survey", strs.Distinct().ToDictionary(answer => answer, _ => 0));

    public void firstStartGuidacne() => Fire("FTUE_Start", Flurry);

    /// <summary>
    /// The count isn't passed on, since Fire hands a channel nothing but the name.
    /// </summary>
    public void touchSkip(int count) => Fire("FTUE_skip", Flurry);

    public void logEsGuidance(int count) => Events?.Log("GuidnceCourse", new { GuidanceCount = count });

    public void finish_tutorial() => Fire("finish_tutorial", App, AF, FB);

    /// <summary>
    /// Goes to ES as well, unlike the replay and sound events of the same screen.
    /// </summary>
    public void setting_click() => Fire("setting_click", App, AF, ES, FB);

    public void setting_replay_click() => Fire("setting_replay_click", App, AF, FB);

    public void setting_sound() => Fire("setting_sound", App, AF, FB);

    public void touchAudio(int count) => Fire("click_sound", Flurry);

    public void ChestGet() => Fire("ChestGet", ES);

    public void ChestClick(bool obtain) => Events?.Log("ChestClick", new { Get = obtain });

    public void RotateGet() => Fire("RotateGet", ES);

    public void RotateClick() => Fire("RotateClick", ES);

    public void Last_rotate_used() => Fire("Last_rotate_used", ES);

    /// <summary>
    /// The name sent here begins with "gemepage", the AF event below with "gamepage"; reports match
    /// on the exact text, so neither can be changed alone.
    /// </summary>
    public void ClickGameShopButton() => ClickShopButton("gemepage_store_click");

    public void AFGamePageStoreClick() => Fire("gamepage_store_click", AF);

    public void ClickMenuShopButton() => ClickShopButton("setting_store_click");

    public void ClickGameOverShopButton() => ClickShopButton("roundover_store_click");

    public void store_page_show() => Fire("store_page_show", FB);

    public void BonusCompleteTopicEvent(int type) => Events?.Log("Bonuscomplete", new { State = type });

    /// <summary>
    /// ES learns which button was tapped, App just that the shop opened, under one name for all
    /// three buttons.
    /// </summary>
    private static void ClickShopButton(string name)
    {
        Fire(name, ES);
        Fire("storepage_show", App);
    }

    /// <summary>A setting that is JSON itself stands in the event as such; one that isn't stands there as text.</summary>
    private static JsonNode? Inner(string json)
    {
        try
        {
            // Text such as {"a":1} becomes an object with a field a.
            return Json.Parse(json);
        }
        catch (System.Text.Json.JsonException)
        {
            // The string turns into a text node by implicit conversion. Just JsonException is
            // caught, so any other failure reaches the caller.
            return json;
        }
    }
}
