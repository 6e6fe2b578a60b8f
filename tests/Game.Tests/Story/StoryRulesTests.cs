/*
 * Checks the rules of the story mostly without its screens: prices and thanks, the conditions that
 * open it, the order of its places, the taking in of stars and the timing of invitations. A test
 * that needs settings of its own calls Use, which replaces the player, and then reads the result
 * through static managers and RecordData. DataManager.Init comes after the settings or tables are
 * changed, as it builds the places from them. Tests that lay other content files put the usual
 * ones back in a finally block.
 */
using MiniGame;
using Patio.Engine;

namespace Patio.Game.Tests;

/// <summary>What the story costs and gives, and when it opens.</summary>
public sealed class StoryRulesTests : IDisposable
{
    /// <summary>
    /// Not readonly, since Use puts another player in its place. Dispose ends the one that is
    /// current.
    /// </summary>
    private Player player = new();

    private static RecordData.HighFrequencyData High => RecordData.hData;

    public void Dispose() => player.Dispose();

    [Fact]
    public void Prices_are_multiplied_and_rounded_and_what_the_settings_lack_is_as_in_the_table()
    {
        Use("""{"unlock_need_stars_multiplier": 1.5, "stars_consuming_strategy": {"stars_consuming_strategy": {"initial_stars_num": 4, "unlock_need_stars": [[10, 5, 0]], "reward_rotate_num": [7]}}}""");
        DataManager.Instance.Init();

        var (first, second) = (DataManager.Instance.SceneMetas[0], DataManager.Instance.SceneMetas[1]);
        // The settings name three prices: 10 and 5 times 1.5 are 15 and 7.5, which is rounded up
        // to 8, and 0 stays 0. The other three come from the table and aren't multiplied.
        Assert.Equal([15, 8, 0, 10, 10, 10], Enumerable.Range(0, 6).Select(index => first.Item(index).StarCount));
        // Only the first place has its thanks in the settings, 7. The second keeps the 3 of the
        // table.
        Assert.Equal((7, 3, 4), (first.SceneRawMeta.Reward, second.SceneRawMeta.Reward, StarDataControl.GetStarCount()));
    }

    [Theory]
    [InlineData("no")]
    [InlineData("""{"stars_consuming_strategy": {"unlock_need_stars": [[-5]]}}""")]
    public void Settings_that_make_no_sense_give_way_to_what_is_built_in(string stars)
    {
        // With two dollar signs single braces are plain text and only double ones insert. The word
        // no goes in as a JSON string where an object is expected; the other case has the right
        // shape but a negative price.
        Use($$"""{"unlock_condition": "{", "new_story_pop_up_strategy": "[", "ad_strategy": "?", "unlock_need_stars_multiplier": -1, "stars_consuming_strategy": {{(stars == "no" ? "\"no\"" : stars)}} }""");
        var strategy = MiniGameStrategyManager.Current;

        Assert.Equal((0, 100, 20, 2, 60, 3), (strategy.ClassicRoundCount, strategy.BestScore, strategy.PlaceBlocks, strategy.MaxPopTimes, strategy.Interval, StarDataControl.GetStarCount()));
        Assert.Equal([2, 3, 4, 4], strategy.StarsConsumingStrategy.reward_rotate_num);
    }

    /// <summary>The shipped condition is the eleventh round.</summary>
    [Theory]
    [InlineData(10, 5000, 500, false)]
    [InlineData(11, 0, 0, true)]
    public void It_opens_when_all_conditions_are_met(int round, int best, int pieces, bool isOpen)
    {
        Use("""{"unlock_condition": {"classic_round_count": 11, "classic_bestscore": 0, "classic_place_blocks": 0}}""");
        (High.sumCount, High.bestScore, High.sumPlaceBlockCount) = (round, best, pieces);

        // In the first case best score and pieces are high, but ten rounds are fewer than eleven,
        // and one unmet condition keeps the story closed.
        Assert.Equal(isOpen, MiniGameStrategyManager.Current.IsMiniGameOpen);
    }

    [Fact]
    public void Stars_count_from_the_moment_at_which_it_opens()
    {
        (High.sumCount, High.bestScore, High.sumPlaceBlockCount, High.getStarNum) = (20, 5000, 500, 90);
        StarDataControl.Open();
        High.getStarNum += 6;
        StarDataControl.TakeIn();
        StarDataControl.TakeIn();
        // The 3 stars of the beginning and the 6 won after Open make 9; the 90 from before are
        // dropped. The first TakeIn empties getStarNum, so the second adds nothing. ViewStarCount
        // still has the old 3.
        Assert.Equal((9, 3, 0), (StarDataControl.GetStarCount(), StarDataControl.ViewStarCount, High.getStarNum));
    }

    [Fact]
    public void What_was_begun_goes_first_and_a_place_stays_until_its_thanks_are_taken()
    {
        MainStoryRepository.SaveSceneItemFinish(18); // in the pottery
        DataManager.Instance.Init();
        var story = DataManager.Instance;
        Assert.Equal([104, 101, 102, 103], story.SceneMetas.Select(static scene => scene.Id));

        var place = story.GetCurrentScene()!;
        for (var index = 0; index < place.ActionCount; index++) place.FinishItem(index);
        story.OnSceneClose();
        // With all six things done GetUnFinishIndex gives 6, one past the last index, and
        // HasEnoughStars is false as there is nothing to pay for.
        Assert.Equal((104, 6, false), (story.GetCurrentScene()!.Id, place.GetUnFinishIndex(), place.HasEnoughStars()));

        // The argument is the number of turns granted. It waits in GetRotateCountAnim, and only
        // this call moves the story on to place 101.
        story.TakeGift(3);
        Assert.Equal((101, 3), (story.GetCurrentScene()!.Id, High.GetRotateCountAnim));
    }

    [Fact]
    public void A_place_without_files_costs_only_itself()
    {
        const string table = "tables/StoryResources.json";
        // Takes the resource entry from one place, which must then be missing from the list: 102.
        var text = ContentFiles.Get(table).ReadText().Replace("\"SceneResourceUrl\": \"story\", \"SceneIcon\": \"small-kitchen\"", "\"SceneIcon\": \"small-kitchen\"", StringComparison.Ordinal);
        ContentFiles.Lay(path => path == table ? new(default, () => new MemoryStream(System.Text.Encoding.UTF8.GetBytes(text))) : null);
        try
        {
            DataManager.Instance.Init();
            Assert.Equal([101, 103, 104], DataManager.Instance.SceneMetas.Select(static scene => scene.Id));
        }
        finally
        {
            ContentFiles.Lay(null);
        }
    }

    /// <summary>Nobody is paid for mending something, nor pays for the thanks, which a moment can double.</summary>
    [Fact]
    public void Tables_and_settings_cannot_turn_prices_and_thanks_around()
    {
        const string table = "tables/StorySceneJigsaw.json";
        var text = ContentFiles.Get(table).ReadText().Replace("\"StarCount\": 10", "\"StarCount\": -10", StringComparison.Ordinal);
        ContentFiles.Lay(path => path == table ? new(default, () => new MemoryStream(System.Text.Encoding.UTF8.GetBytes(text))) : null);
        try
        {
            // The empty list of prices leaves those of the table in force, which were turned
            // negative above.
            Use("""{"stars_consuming_strategy": {"stars_consuming_strategy": {"unlock_need_stars": [], "reward_rotate_num": [2000000000]}}}""");
            DataManager.Instance.Init();
            var place = DataManager.Instance.SceneMetas[0];
            // A price of -10 becomes 0. Twice 2000000000 wouldn't fit into an int, so the reward
            // is held at 1000.
            Assert.Equal((0, 1000), (place.Item(2).StarCount, place.SceneRawMeta.Reward));
        }
        finally
        {
            ContentFiles.Lay(null);
        }
    }

    [Fact]
    public void An_invitation_comes_at_once_and_then_as_seldom_as_the_settings_want()
    {
        Use("""{"new_story_pop_up_strategy": {"max_show_times": 2, "pop_up_interval_min": 60}}""");
        var strategy = MiniGameStrategyManager.Current;
        Assert.True(strategy.IsShowNewStoryPopUp());
        strategy.NoteInvited();
        Assert.False(strategy.IsShowNewStoryPopUp());

        // Sets the end of the interval into the past instead of waiting for it.
        High.nextPopTime = Surroundings.Now.AddSeconds(-1);
        Assert.True(strategy.IsShowNewStoryPopUp());
        strategy.NoteInvited();
        // The default time has long passed, so only the two invitations already noted can forbid a
        // third.
        High.nextPopTime = default;
        Assert.False(strategy.IsShowNewStoryPopUp());
    }

    /// <summary>
    /// The last v with digits right behind it counts, so v12 wins over v2. Without one, or with a
    /// number too large for an int, the version is 1.
    /// </summary>
    [Theory]
    [InlineData("https://files.example/v2/story/v12/", 12)]
    [InlineData("https://files.example/v", 1)]
    [InlineData("https://files.example/v/3", 1)]
    [InlineData("12", 1)]
    [InlineData("v99999999999", 1)]
    public void An_address_tells_its_version(string address, int version) => Assert.Equal(version, SceneData.FetchVersion(address));

    [Fact]
    public void As_shipped_only_the_first_place_invites()
    {
        DataManager.Instance.Init();
        var place = DataManager.ShownPlace;
        Assert.True(MiniGameStrategyManager.Current.IsShowNewStoryPopUp());
        MiniGameStrategyManager.Current.NoteInvited();
        for (var index = 0; index < place.ActionCount; index++) place.FinishItem(index);
        DataManager.Instance.TakeGift(0);
        Assert.False(MiniGameStrategyManager.Current.IsShowNewStoryPopUp());
    }

    /// <summary>
    /// Starts over with a player whose story is switched on and whose topic is the given JSON. The
    /// old player goes first, because both would work on the same static state. What a test wrote
    /// to the record before this call is not to be relied on.
    /// </summary>
    private void Use(string topic)
    {
        player.Dispose();
        player = new($$$"""{"settings": {"Application.Story.Switch": "true"}, "topics": {"topic-minigame": {{{topic}}}}}""");
    }
}
