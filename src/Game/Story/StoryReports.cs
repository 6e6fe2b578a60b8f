using Patio.Game;
using Tools;

namespace MiniGame;

/// <summary>What is told of the story, and the counters that belong to it.</summary>
public static class StoryReports
{
    private const string topic = GameConfig.MINIGAME_TOPIC_ID;

    private static RecordData.HighFrequencyData High => RecordData.hData;

    private static DateTime Now => Surroundings.Now;

    /// <summary>Every event of the story names its variant of the settings.</summary>
    public static void Log(string name, Dictionary<string, object?> fields)
    {
        fields["Mini_Game_Strategy_Case"] = MiniGameStrategyManager.Current.MiniGameCase;
        PlatformBridge.logESEvent(name, fields);
    }

    /// <summary>The player comes to the place.</summary>
    public static void Entered()
    {
        High.isInMiniGame = true;
        if (TimeTools.DiffDays(High.PreIntoStoryTime, Now) >= 2)
        {
            High.sum_story_active_days++;
            High.PreIntoStoryTime = Now;
        }

        PlatformBridge.LogTopicEvent(topic, "story_scene_view");
        if (High.IntoNewStoryTime == default) (High.IntoNewStoryTime, High.IntoNewStoryCount) = (Now, High.sumCount);
        if (High.like_minigame_quick_judge == 0) High.like_minigame_quick_judge = 1;
    }

    /// <summary>He sees what there is to mend, in each place once.</summary>
    public static void Begun()
    {
        if (!High.new_story_start) return;
        High.new_story_start = false;
        PlatformBridge.LogTopicEvent(topic, "new_story_start");
    }

    /// <summary>The player's stars are enough for a thing, with all that has to be mended before it. Told of each once.</summary>
    public static void StarsCount(int stars)
    {
        if (!MainStorySceneActions.IsThere) return;
        foreach (var scene in DataManager.Instance.SceneMetas)
        {
            for (var index = scene.GetUnFinishIndex(); index < scene.ActionCount; index++)
            {
                var item = scene.Item(index);
                if (!item.IsPaid) stars -= item.StarCount;
                if (stars < 0) return;
                if (item.ID <= High.curStarSatisfyID) continue;
                High.curStarSatisfyID = item.ID;
                Log("Stories_Jigsaw_Puzzle_Unlock", new() { ["StoryId"] = scene.Id, ["JigsawId"] = item.ID });
            }
        }
    }

    /// <summary>A picture is opened, for each thing once.</summary>
    public static void PictureOpened(SceneData scene, SceneActionData item)
    {
        High.Jigsaw_TimeSpent = Now;
        if (!High.jigsaw_start) return;
        High.jigsaw_start = false;
        PlatformBridge.LogTopicEvent(topic, "jigsaw_start");
        var since = High.IntoStoryPreItemFinishTime == default ? High.IntoNewStoryTime : High.IntoStoryPreItemFinishTime;
        Log("Stories_Jigsaw_Puzzle_Start", new() { ["StoryId"] = scene.Id, ["JigsawId"] = item.JigsawId, ["WaitDay"] = TimeTools.DiffDays(since, Now) });
    }

    /// <summary>A thing is mended.</summary>
    public static void Mended(SceneData scene, SceneActionData item)
    {
        High.isShowStarAnim = true;
        if (High.jigsaw_1_complete)
        {
            High.jigsaw_1_complete = false;
            PlatformBridge.LogTopicEvent(topic, "jigsaw_1_complete");
            PlatformBridge.logAFEvent("story_jigsaw_1_complete", null, true);
        }

        if (High is { jigsaw_2_complete: true, sum_story_jigsaw_num: 1 })
        {
            High.jigsaw_2_complete = false;
            PlatformBridge.logAFEvent("story_jigsaw_2_complete", null, false);
        }

        if (High.sum_story_jigsaw_num == 2) PlatformBridge.logAFEvent("story_jigsaw_3_complete", null, false);
        PlatformBridge.LogTopicEvent(topic, "jigsaw_complete");
        PlatformBridge.LogAppEvent("jigsaw_complete");
        High.sum_story_jigsaw_num++;
        High.jigsaw_start = true;
        Log("Stories_Jigsaw_Puzzle_Complete", new()
        {
            ["StoryId"] = scene.Id,
            ["traffic_control_case"] = ZaroRivi.TrafficControl.GetTrafficControlCase(),
            ["JigsawId"] = item.JigsawId,
            ["TimeSpent"] = TimeTools.DiffSeconds(High.Jigsaw_TimeSpent, Now),
        });
        High.IntoStoryPreItemFinishTime = Now;
        High.like_minigame_quick_judge = High.sum_story_jigsaw_num > 2 ? 3 : 2;
        DataStorage.setHdata();
    }

    /// <summary>All of a place is mended: the next one begins anew.</summary>
    public static void Finished(SceneData scene)
    {
        if (High.story_1_complete)
        {
            High.story_1_complete = false;
            PlatformBridge.LogTopicEvent(topic, "story_1_complete");
            PlatformBridge.logAFEvent("story_1_complete", null, true);
        }

        PlatformBridge.LogTopicEvent(topic, "story_complete");
        Log("New_Story_Complete", new()
        {
            ["StoryId"] = scene.Id,
            ["IntervalDay"] = TimeTools.DiffDays(High.IntoNewStoryTime, Now),
            ["sum_story_jigsaw_num1"] = High.sum_story_jigsaw_num,
        });
        (High.new_story_start, High.IntoNewStoryTime) = (true, default);
        DataStorage.setHdata();
    }

    /// <summary>Shows an interstitial if the story's own plan has one for that moment.</summary>
    /// <param name="place">Finds the switch of the moment.</param>
    /// <param name="placement">The moment as ads know it.</param>
    public static void OfferInterstitial(Func<MiniGameAdStrategy.Show_place, string> place, string placement)
    {
        var strategy = MiniGameStrategyManager.Current;
        if (place(strategy.MiniGameAdStrategy.interstitial.show_place) != "on" || !strategy.IsShowInterstitial())
            PlatformBridge.logESEvent("Should_Not_Show_Interstitial_Ad", new Dictionary<string, object?> { ["Entrance"] = "story" });
        else if (PlatformBridge.isInterstitialReady()) PlatformBridge.Ads?.ShowMiniGameInterstitialAds(placement, placement);
    }
}
