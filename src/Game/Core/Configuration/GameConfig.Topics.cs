/*
 * Lists the ids that tie a setting to the code that asks for it. They are plain text matched
 * against the settings, so an id changed here but not in the shipped file no longer finds its
 * entry there. As constants they are compiled into the code that uses them and are left alone by
 * the reset of GameConfig.
 */
namespace Patio.Game;

// Ids of the A/B topics through which settings arrive. The shipped settings file uses them too.
public static partial class GameConfig
{
    /// <summary>
    /// Each value is "topic-" and the constant's name without _TOPIC_ID, in small letters and with
    /// hyphens: EASYMODE_DIFF_TOPIC_ID gives "topic-easymode-diff". Keep to that, and keep the ids
    /// distinct, so that two topics don't read one entry.
    /// </summary>
    public const string ELIMINATEEFFECT_TOPIC_ID = "topic-eliminateeffect";
    public const string BUNDLE_TOPIC_ID = "topic-bundle";
    public const string THENEWSCORE_TOPIC_ID = "topic-thenewscore";
    public const string EASYMODE_DIFF_TOPIC_ID = "topic-easymode-diff";
    public const string INTER_ADS_TOPIC_ID = "topic-inter-ads";
    public const string REWARD_ADS_CLASSIC_TOPIC_ID = "topic-reward-ads-classic";
    public const string LT_TOPROUND_PUZZLE_ROUND_DESIGN_TOPIC_ID = "topic-lt-topround-puzzle-round-design";
    public const string NINE_ROUND_DESIGN_TOPIC_ID = "topic-nine-round-design";
    public const string BONUSGAME_DESIGN_TOPIC_ID = "topic-bonusgame-design";
    public const string BONUSGAME_POPUP_TOPIC_ID = "topic-bonusgame-popup";
    /// <summary>
    /// Not to be mixed up with "topic-hintblock" below, which is a topic of its own.
    /// </summary>
    public const string HINT_DESIGN_TOPIC_ID = "topic-hint-design";
    /// <summary>
    /// Names without the ending _TOPIC_ID follow the same rule, with nothing to drop.
    /// </summary>
    public const string TOP_PROGRESS_STAR = "topic-top-progress-star";
    public const string WATERFALL_CUSTOMIZATION = "topic-waterfall-customization";
    public const string SHAKE_CONTROL = "topic-shake-control";
    public const string BESTSCORE_TOPIC_ID = "topic-bestscore";
    public const string JOURNEY_LEVEL_DESIGN = "topic-journey-level-design";
    public const string JOURNEY_STRATEGY = "topic-journey-strategy";
    public const string AUDIO_MUSIC_DESIGN = "topic-audio-music-design";
    public const string HOMEPAGE_EXPERIENCE = "topic-homepage-experience";
    public const string GAME_UI = "topic-game-ui";
    public const string HINTBLOCK_TOPIC_ID = "topic-hintblock";
    public const string TRAFFIC_CONTROL = "topic-traffic-control";
    public const string MINIGAME_TOPIC_ID = "topic-minigame";
    public const string ROTATE_TOPIC_ID = "topic-rotate";
    public const string AUDIENCE_ABILITY_GRADE_STRATEGY = "topic-audience-ability-grade-strategy";
    public const string CLASSIC_LV_DIFFICULTY = "topic-classic-lv-difficulty";
    public const string CLASSIC_SCRIPT_LIB = "topic-classic-script-lib";
    public const string INTER_LV_DIFFICULTY_STRATEGY = "topic-inter-lv-difficulty-strategy";
    public const string JOURNEY_LV_DIFFICULTY = "topic-journey-lv-difficulty";
    /// <summary>
    /// Says "macro" where its neighbours say "difficulty", so don't derive it from them.
    /// </summary>
    public const string JOURNEY_INTER_LV_MACRO_STRATEGY = "topic-journey-inter-lv-macro-strategy";
    public const string JOURNEY_SINGLE_LV_DIFFICULTY_STRATEGY = "topic-journey-single-lv-difficulty-strategy";
    public const string JOURNEY_SCRIPT_LIB = "topic-journey-script-lib";
}
