using HotFixTag;
using Patio.Game;

namespace ZaroRivi.BestScore;

public static partial class BestScoreTopicData
{
    public static int GetVibrateScreenOpen() => Read(static data => LitJsonTool.GetIntValue(data, "vibrate_screen"));

    /// <summary>The keys of what the best scores are called, from the one of all time to the day's.</summary>
    public static string[] GetBestScoreText() =>
        PlatformBridge.GetStringToTestNow(GameConfig.BESTSCORE_TOPIC_ID, "bestscore_text", "LTScore,YScore,MScore,WScore,DScore").Split(',');
}
