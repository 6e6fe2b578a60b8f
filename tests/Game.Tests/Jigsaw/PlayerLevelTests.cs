/*
 * Plays whole scenes with different settings to check how player levels and jigsaw invitations
 * show up around a round. Each test builds its own PlayedGame from a settings text, then writes
 * the player's state into the static RecordData, and only then plays or opens popups. EndRound
 * brings a round to its result screen, from where the level animation, the unlock popup, the
 * picture list or an invitation follow. Waiting is done in game time with Run and RunUntil, and
 * Open tells which popup is showing.
 */
using HotFixTag.Bonus;
using Patio.Engine;
using PuzzleGame;
using SkiaSharp;
using ZaroRivi.ImportPopup;
using ZaroRivi.Level;

namespace Patio.Game.Tests;

/// <summary>What settings bring around the jigsaw: levels of the player, and invitations.</summary>
public sealed class PlayerLevelTests : IDisposable
{
    /// <summary>
    /// Tests splice further settings into this text by matching its opening characters or cutting
    /// its last brace, so its beginning, spacing and end must stay as they are.
    /// </summary>
    private const string Levels = """{"settings": {"Application.PlayerLevel.Switch": "true", "Application.JigsawInvitation.Switch": "true"}}""";
    private const string Invitations = """{"settings": {"Application.JigsawInvitation.Switch": "true"}}""";

    /// <summary>
    /// Left unset until the test body runs, because the settings differ per test; each test has to
    /// assign it, or Dispose fails on null.
    /// </summary>
    private PlayedGame game = null!;

    /// <summary>
    /// Read anew on each access, so a test that starts the game again does not hold on to an
    /// earlier record.
    /// </summary>
    private static RecordData.HighFrequencyData High => RecordData.hData;

    private static RecordData.LowFrequencyData Low => RecordData.lData;

    public void Dispose() => game.Dispose();

    /// <summary>
    /// With neither switch set, the round pays no experience, the bar stays hidden, and no popup
    /// opens even well after the next round was begun.
    /// </summary>
    [Fact]
    public void As_shipped_nothing_of_it_is_there()
    {
        game = new();
        EndRound();
        game.Run(3);
        Assert.False(game.Find("player-level").Active);
        game.Click("replay-button");
        game.Run(6);

        Assert.Equal(0, PopupManger.Instance.GetShowLayerCount());
        Assert.Equal((1, 0), (Low.currentLevel, Low.currentEmpiricalValue));
        Assert.Empty(Low.ImportPopupData);
    }

    [Fact]
    public void A_round_brings_a_level_and_the_level_brings_pictures()
    {
        game = new(Levels);
        (Low.currentEmpiricalValue, High.PuzzleUnlockLevelID, High.PuzzleCurrentLevelID) = (140, 2, 2);
        // Pictures count from 0, so 0 to 2 are the three that level 1 opens. With all of them
        // laid, the next one to play is 3, which level 2 opens.
        High.PuzzlePassLevelIds.AddRange([0, 1, 2]);
        EndRound();
        game.RunUntil(() => Open(DudoZuza.PopupLevelUpAnimation) is not null);
        Assert.Equal("2", game.Find("player-level").Find("level-number")!.Get<Label>()!.Text);
        game.RunUntil(() => Open(DudoZuza.PuzzleLevelUnlockPopup) is not null);
        game.Run(1);
        Assert.Equal("Level 2", Open(DudoZuza.PuzzleLevelUnlockPopup)!.Find("title")!.Get<Label>()!.Text);

        // Clicked by position and not by name, so that the button meant is the one inside this
        // popup.
        game.Click(Open(DudoZuza.PuzzleLevelUnlockPopup)!.Find("play-button")!.WorldPosition);
        game.RunUntil(() => game.Stage.Scenes.ActiveName == "puzzleScene");
        game.Run(1);

        Assert.Equal((3, 3), (High.PuzzleUnlockLevelID, High.PuzzleCurrentLevelID));
        var pictures = Open(DudoZuza.PuzzleLevelList)!.Find("content")!.Children;
        // Entries 3 to 5 carry no label because level 2 has opened them; 6 to 8 wait for level 3,
        // and 9 is the first to wait for level 4.
        Assert.Equal([null, null, null, "Level 3", "Level 3", "Level 3", "Level 4"], pictures.Skip(3).Take(7).Select(picture => picture.Find("opens-at")?.Get<Label>()!.Text));
    }

    [Theory]
    [InlineData(1, true)]
    [InlineData(2, false)]
    public void The_list_explains_what_is_locked_to_who_has_laid_all_that_the_first_level_opens(int level, bool isExplained)
    {
        game = new(Levels);
        Low.currentLevel = level;
        // Lays all that is open at this level: pictures 0 to 2 at level 1, 0 to 5 at level 2. The
        // ids below point to the last of them, 2 or 5.
        High.PuzzlePassLevelIds.AddRange(Enumerable.Range(0, 3 * level));
        High.PuzzleUnlockLevelID = High.PuzzleCurrentLevelID = 3 * level - 1;
        GameConfig.ShowListTag = true;
        JigsawScreen.Open();
        game.RunUntil(() => Open(DudoZuza.PuzzleLevelList) is not null);
        game.Run(2);
        // The stored flag and the guide on the stage must agree: both are there at level 1 and
        // both are missing at level 2.
        Assert.Equal((isExplained, isExplained), (Low.showLevelListGuide, game.Stage.GetAll<GuideManager>().Count > 0));
    }

    [Fact]
    public void Home_leads_to_the_list_too_where_levels_open_the_pictures()
    {
        game = new(Levels);
        High.firstShowOrClickBonus = true; // so the home screen points to nothing
        PopupManger.Instance.show(DudoZuza.JourneyPopupHome);
        game.Run(1);
        game.Click("jigsaw-button");
        game.RunUntil(() => game.Stage.Scenes.ActiveName == "puzzleScene");
        game.Run(1);
        Assert.NotNull(Open(DudoZuza.PuzzleLevelList));
    }

    [Theory]
    [InlineData(Levels, true)]
    [InlineData("{}", false)]
    public void The_page_of_three_modes_shows_how_far_the_next_level_is(string settings, bool isThere)
    {
        game = new(settings);
        (Low.currentLevel, Low.currentEmpiricalValue, Low.dailyChallengeGuideStep) = (2, 125, 2);
        PopupManger.Instance.show(DudoZuza.PuzzleHome);
        game.Run(1);
        // The bar is found with either settings text; without the switch it is merely inactive,
        // which is why the next check reads ActiveInTree instead of expecting null.
        var bar = Open(DudoZuza.PuzzleHome)!.Find("player-level")!;
        Assert.Equal(isThere, bar.ActiveInTree);
        // Half full at 125 experience, as level 2 needs 250 in the table the game ships with.
        if (isThere) Assert.Equal(("2", 0.5f), (bar.Find("level-number")!.Get<Label>()!.Text, bar.Find("level-water")!.Get<Picture>()!.Fill));
    }

    /// <summary>Who has reached some already, without levels, keeps them.</summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(7, true)]
    public void Where_the_first_level_opens_no_picture_the_home_screen_leads_to_none(int reached, bool isThere)
    {
        // Replaces just the level table, with one whose first level opens 0 pictures, and returns
        // null for other paths. It has to be laid before the game is built, so that the game reads
        // this table.
        ContentFiles.Lay(static path => path == "tables/LevelConfigurationData.json"
            ? new(default, static () => new MemoryStream("""{"allData": [{"level": 1, "empiricalValue": 150, "unlockLevel": 0}, {"level": 2, "empiricalValue": 150, "unlockLevel": 3}]}"""u8.ToArray()))
            : null);
        try
        {
            game = new(Levels);
            High.PuzzleUnlockLevelID = reached;
            PopupManger.Instance.show(DudoZuza.JourneyPopupHome);
            game.Run(1);
            Assert.Equal(isThere, game.Find("jigsaw-button").ActiveInTree);
        }
        finally
        {
            // The replacement is static and would outlive this test, so it is taken away even when
            // an assertion fails.
            ContentFiles.Lay(null);
        }
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(140, false)]
    public void The_hand_that_shows_a_newcomer_the_next_round_waits_for_his_first_new_level(int experience, bool hasHand)
    {
        // Puts the page setting first inside the settings object. If the constant no longer began
        // with exactly this text, Replace would change nothing and the test would run on the
        // default page without notice.
        game = new(Levels.Replace("{\"settings\": {", "{\"settings\": {\"Application.GameOver.Page\": \"plain\", "));
        Low.currentEmpiricalValue = experience;
        EndRound();
        game.RunUntil(() => game.Find("replay-button").Active);
        // From 0 experience the round brings no level, so the hand may come at once; from 140 it
        // does, and the state is checked while the animation is open.
        if (hasHand) game.Run(4);
        else game.RunUntil(() => Open(DudoZuza.PopupLevelUpAnimation) is not null);
        // While the level animation runs, levelProgressGuide is set and the hand is still missing.
        // Without a new level it is the other way round.
        Assert.Equal((hasHand, !hasHand), (HasHand(), Low.levelProgressGuide));
        // The hand follows later, and the check below makes sure that the animation has gone by
        // then.
        if (!hasHand) game.RunUntil(HasHand);
        Assert.Null(Open(DudoZuza.PopupLevelUpAnimation));

        static bool HasHand() => PopupManger.Instance.IsExistDialog(DudoZuza.GameOverDialog)!.GetAll<GuideHand>().Count > 0;
    }

    [Theory]
    [InlineData("", false)]
    [InlineData("", true)]
    [InlineData("plain", false)]
    [InlineData("board", false)]
    public void The_bar_lies_in_front_of_any_result_and_over_no_button(string page, bool isNine)
    {
        game = new(Levels.Replace("{\"settings\": {", $"{{\"settings\": {{\"Application.GameOver.Page\": \"{page}\", "));
        Low.sprite9GuidanceLevel = 1;
        if (isNine) GameScene.Instance.ChangeGameModel(GameConfig.NineModel);
        game.Run(1);
        // Shows the result twice in the same game, first with 5000 points below a best of 9000,
        // then as a record, since the bar must lie in front of a different object in each case.
        foreach (var isRecord in new[] { false, true })
        {
            (High.score, High.bestScore, High.newHightScore, Low.breakBestType) = (5000, isRecord ? 5000 : 9000, isRecord, isRecord ? 0 : 5);
            PopupManger.Instance.show(DudoZuza.GameOverDialog);
            var result = Open(DudoZuza.GameOverDialog)!;
            // The result can hold more than one bar, so the wait is for one that is active in the
            // tree.
            game.RunUntil(() => result.GetAll<LevelProgress>().Any(static bar => bar.Owner.ActiveInTree));
            game.Run(1);
            Assert.Equal(isRecord, result.Find("new-record")!.Active);
            // One upright and one wide window, because the layout may differ between them.
            foreach (var (width, height) in new[] { (540, 960), (1366, 768) })
            {
                game.Stage.Resize(width, height);
                game.Run(0.1);
                // Looked up again after each resize instead of being kept, so that it is the bar
                // seen in this layout. Single also fails if two were active at once.
                var bar = result.GetAll<LevelProgress>().Single(static bar => bar.Owner.ActiveInTree).Owner;
                Assert.True(bar.SiblingIndex > result.Find(isRecord ? "new-record" : "content")!.SiblingIndex);
                // Compares only the plate of the bar, not its full bounds, with the active
                // buttons. Rectangles that merely touch at an edge do not count as covered.
                var covered = result.GetAll<Button>().Where(button => button.Owner.ActiveInTree && Seen(button.Owner).IntersectsWith(Seen(bar.Find("level-plate")!)));
                Assert.Empty(covered.Select(static button => button.Owner.Name));
            }
        }

        // Turns an object's own bounds into a rectangle on the canvas, so that objects with
        // different parents can be compared.
        static SKRect Seen(SceneObject thing) => new Box(thing.ToWorld(thing.Bounds.Min), thing.ToWorld(thing.Bounds.Max)).OnCanvas;
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_new_level_comes_out_of_the_bar_that_is_seen(bool isRecord)
    {
        game = new(Levels.Replace("{\"settings\": {", "{\"settings\": {\"Application.GameOver.Page\": \"board\", "));
        game.Stage.Resize(1366, 768);
        (Low.currentEmpiricalValue, High.score, High.bestScore, High.newHightScore) = (140, 5000, isRecord ? 5000 : 9000, isRecord);
        PopupManger.Instance.show(DudoZuza.GameOverDialog);
        game.RunUntil(() => Open(DudoZuza.PopupLevelUpAnimation) is not null);
        // A single step only, so that the new level is measured near its starting point, before it
        // can travel far.
        game.Step();
        var bar = Open(DudoZuza.GameOverDialog)!.GetAll<LevelProgress>().Single(static bar => bar.Owner.ActiveInTree).Owner;
        // The wide window and both kinds of result are used because the number must start at the
        // active bar; one starting at a hidden bar elsewhere would be more than 100 away.
        Assert.InRange(System.Numerics.Vector2.Distance(bar.Find("level-tile")!.WorldPosition, Open(DudoZuza.PopupLevelUpAnimation)!.Find("level")!.WorldPosition), 0, 100);
    }

    [Fact]
    public void Who_does_not_wait_for_his_new_level_sees_it_before_the_next_round()
    {
        game = new(Levels);
        Low.currentEmpiricalValue = 140;
        EndRound();
        // Clicks at once instead of waiting for the animation, which must then come up before the
        // new round can be played.
        game.Click("replay-button");
        game.Run(1);

        Assert.NotNull(Open(DudoZuza.PopupLevelUpAnimation));
        game.Click("skip");
        game.RunUntil(() => Open(DudoZuza.PuzzleLevelUnlockPopup) is not null);
        game.Run(1);
        game.Click(Open(DudoZuza.PuzzleLevelUnlockPopup)!.Find("close-button")!.WorldPosition);
        game.Run(1);
        game.Place(0, 4, 4);
        // Two pieces left after one was placed shows that the new round has begun and takes input
        // again once the popups are closed.
        Assert.Equal(2, game.Pieces.Count);
    }

    [Fact]
    public void A_bonus_level_waits_until_the_new_level_was_seen()
    {
        // Cuts the last closing brace so that topics can stand beside settings; the final brace of
        // the added text closes the whole object again.
        game = new(Levels[..^1] + """, "topics": {"topic-bonusgame-popup": {"popup": {"level_end": ["bonus"]}}}}""");
        Low.currentEmpiricalValue = 140;
        (High.sumCount, High.journeyCurrentMap, High.isShowedFirstGuideDialog) = (2, 1, true);
        game.Run(1);
        var task = BonusManager.Instance.Day.UnderwayItemData[1];
        // Counts the full number the task asks for in one go, so that a bonus is due when the
        // round ends.
        BonusTasks.Count(task.UnlockType, task._BonusUnlockData.num);
        EndRound();
        game.RunUntil(() => Open(DudoZuza.PuzzleLevelUnlockPopup) is not null);
        // The unlock popup stays open all this time, and the bonus must not come up over it.
        // Closing the popup is what lets it through.
        game.Run(6);
        Assert.Null(Open(DudoZuza.PopupBonusDialog));

        game.Click(Open(DudoZuza.PuzzleLevelUnlockPopup)!.Find("close-button")!.WorldPosition);
        game.RunUntil(() => Open(DudoZuza.PopupBonusDialog) is not null);
    }

    [Fact]
    public void After_a_round_the_jigsaw_invites()
    {
        game = new(Invitations);
        EndRound();

        // He has seen one at the start of the game.
        Low.ImportPopupData[ImportPopupConfig.ImportPopupType.Popup_PuzzleGuie] = new();
        // The fresh entry above sets the count back to zero, so the 1 expected below can come only
        // from the invitation after this click.
        game.Click("replay-button");
        game.Run(1.5);
        Assert.NotNull(Open(DudoZuza.ChangeModel));
        Assert.Equal(1, Low.ImportPopupData.Single().Value.SumPopupCount);

        game.Click(Open(DudoZuza.ChangeModel)!.Find("play-button")!.WorldPosition);
        game.RunUntil(() => game.Stage.Scenes.ActiveName == "puzzleScene");
        // Entering by the invitation is reported as a click on it, and not as the ordinary way in.
        Assert.Contains("ES import_click", game.Reports);
        Assert.DoesNotContain("ES interface", game.Reports);
    }

    [Fact]
    public void The_first_start_of_the_second_day_invites_again()
    {
        game = new(Invitations);
        game.RunUntil(() => Open(DudoZuza.ChangeModel) is not null);
        // A second start on the same day, after the first has already invited, must stay quiet.
        game.Start();
        game.Run(4);
        Assert.Null(Open(DudoZuza.ChangeModel));

        // Moves the stored login back by a day, so that the next start counts as a new day. It is
        // saved before Start so that the restarted game meets the changed date.
        Low.LoginDay = Low.LoginDay.AddDays(-1);
        DataStorage.setLdata();
        game.Start();
        game.RunUntil(() => Open(DudoZuza.ChangeModel) is not null);
    }

    /// <summary>
    /// Gives null while the popup is not showing, which lets the same call serve for waiting, for
    /// finding objects inside it, and for checking that it is absent.
    /// </summary>
    private static SceneObject? Open(DudoZuza popup) => PopupManger.Instance.IsExistDialog(popup);

    /// <summary>Up to the moment in which the result has counted up.</summary>
    private void EndRound()
    {
        // The crowded board and these pieces are chosen so that the one placement below ends the
        // round.
        game.Lay([1, 19, 19], BoardPicture.Crowded, hold: 19, score: 1290);
        (Low.secondChanceShow, High.bestScore) = (true, 90000);
        game.Place(0, 0, 0);
        // Waits for the button as well as the dialog, because callers click it straight away and
        // it appears only later.
        game.RunUntil(() => Open(DudoZuza.GameOverDialog) is not null && game.Find("replay-button").ActiveInTree);
    }
}
