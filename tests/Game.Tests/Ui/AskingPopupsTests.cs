/*
 * Plays through the popups for rating, consent and a survey, and through the menus and rounds that
 * bring them up. Each test first creates its own PlayedGame, some with settings as JSON, because
 * the rest is reached through static instances. It then opens a popup directly or by playing, runs
 * game time, clicks nodes by name and reads the saved data or the popup manager. Where an answer
 * leaves the game, a Browser set as PlatformBridge.Native records it.
 */
using System.Text.Json.Nodes;
using HotFixTag.EventSystem;
using Patio.Engine;

namespace Patio.Game.Tests;

/// <summary>Popups that want something from the player: stars, his consent, his opinion.</summary>
public sealed class AskingPopupsTests
{
    private const string Store = """{"settings": {"Application.StorePage": "https://patio.example/store", "Application.Rate.first": "1"}}""";

    [Theory]
    [InlineData(1, false)]
    [InlineData(4, false)]
    [InlineData(5, true)]
    public void Stars_are_kept_and_five_lead_to_the_store(int stars, bool toStore)
    {
        using var game = new PlayedGame(Store);
        var browser = new Browser();
        PlatformBridge.Native = browser;
        Open(game, DudoZuza.RateUs);
        var goneOn = 0;
        // Counts from after the popup has opened, so the 1 expected at the end comes from the
        // answer.
        EventCenter.AddListener(EventId.BestScoreTargetDialog, () => goneOn++);

        game.Click("grey-btn");
        game.Run(0.1);
        Assert.Equal("Choose your stars first.", game.Find("toast-text").Get<Label>()!.Text);

        // Calling rate directly, past the buttons, with no star chosen gives another text than the
        // grey button does.
        PopupManger.Instance.IsExistDialog(DudoZuza.RateUs)!.Get<RateUs>()!.rate();
        game.Run(0.1);
        Assert.Equal("How many stars would you give it?", game.Find("toast-text").Get<Label>()!.Text);

        // Who changes his mind counts with his last choice.
        game.Click("star-2");
        // Star names count from 0. For one star, star-2 is clicked first and then star-0, so the
        // choice must also be able to shrink to a single lit star.
        game.Click($"star-{stars - 1}");
        Assert.Equal(stars, game.Find("stars").Children.Count(static star => star.Find("lit")!.Active));
        game.Click("green-btn");
        game.Run(1);

        Assert.Equal(stars, DataStorage.getLData().rateUsStar);
        // One and four stars are saved but open no page; only five opens one.
        Assert.Equal(toStore ? 1 : 0, browser.Pages.Count);
        Assert.Equal((0, false, 1), (PopupManger.Instance.GetShowLayerCount(), PopupManger.Instance.ShowRateUs, goneOn));
    }

    [Theory]
    [InlineData(Store, true)]
    [InlineData("""{"settings": {"Application.StorePage": "", "Application.Rate.first": "1"}}""", false)]
    public void Nobody_is_asked_for_stars_without_a_store(string settings, bool isAsked)
    {
        using var game = new PlayedGame(settings);
        for (var round = 0; round < 2; round++)
        {
            // Each round gets eight seconds for a request to come up. Without that time, its
            // absence in the case with the empty store page would prove nothing.
            GameScene.Instance.ReplayGame();
            game.Run(8);
        }

        Assert.Equal(isAsked, PopupManger.Instance.IsExistDialog(DudoZuza.RateUs) is not null);
        // Two rounds are played, but the request is counted once.
        Assert.Equal(isAsked ? 1 : 0, RecordData.lData.rateAppearTime);
    }

    [Fact]
    public void A_request_that_he_never_saw_comes_with_his_next_round()
    {
        using var game = new PlayedGame(Store);
        GameScene.Instance.ReplayGame();
        // No time runs between the two rounds, so the request is pending but not yet on screen
        // when the daily challenge starts.
        GameScene.Instance.ReplayGame();
        Assert.True(PopupManger.Instance.ShowRateUs);
        DailyChallengeManager.Instance.PlayToday();
        game.Run(1);
        // The challenge drops the pending request without counting it as shown, which leaves it
        // free to come later.
        Assert.Equal((false, 0), (PopupManger.Instance.ShowRateUs, RecordData.lData.rateAppearTime));

        GameScene.Instance.ChangeNormalGame();
        GameScene.Instance.ReplayGame();
        game.RunUntil(() => PopupManger.Instance.IsExistDialog(DudoZuza.RateUs) is not null);
        Assert.Equal(1, RecordData.lData.rateAppearTime);
    }

    [Fact]
    public void Consent_is_asked_for_and_passed_on_when_it_is_given()
    {
        using var game = new PlayedGame();
        var browser = new Browser();
        PlatformBridge.Native = browser;

        NativeCall.Instance!.ShowGDPRLayer();
        game.Run(0.6);
        game.Click("close-button");
        game.Run(1);
        // Closing passes on nothing at all, not even a false. That is why the list holds a single
        // true after the second asking.
        Assert.Empty(browser.Answers);

        NativeCall.Instance.ShowGDPRLayer();
        game.Run(0.6);
        game.Click("agree-button");
        game.Run(1);
        Assert.Equal([true], browser.Answers);
        Assert.Equal(0, PopupManger.Instance.GetShowLayerCount());
    }

    [Theory]
    [InlineData("optional")]
    [InlineData("forced")]
    public void Consent_is_not_asked_for_over_what_the_home_screen_points_to(string guide)
    {
        // Insert at 1 puts the topics right behind the opening brace of the settings, and the
        // trailing comma joins them to what follows. Three dollar signs keep the JSON braces
        // literal, and only the triple braces are filled in.
        using var game = new PlayedGame(ConsentTests.Settings("https://reports.example")
            .Insert(1, $$$""" "topics": {"topic-journey-strategy": {"journey_guide_type": "{{{guide}}}"}}, """));
        (RecordData.hData.sumCount, RecordData.lData.surverGameOverCout) = (2, 2);
        // Rounds are already counted, so the question is due and only the guide can hold it back.
        PopupManger.Instance.show(DudoZuza.JourneyPopupHome);
        game.Run(2);
        Assert.Equal((true, false), (game.Find("journey-guide").Active, PopupManger.Instance.IsExistDialog(DudoZuza.GDPR) is not null));

        // The next time nothing else is new.
        RecordData.hData.firstShowOrClickBonus = true;
        PopupManger.Instance.show(DudoZuza.JourneyPopupHome);
        game.Run(2);
        Assert.NotNull(PopupManger.Instance.IsExistDialog(DudoZuza.GDPR));
    }

    [Fact]
    public void Consent_is_asked_for_at_home_after_a_round_and_taken_back_from_the_menu()
    {
        using var game = new PlayedGame(ConsentTests.Settings("https://reports.example"));
        GoHome();
        Assert.False(IsAsked());

        // One finished round is enough to make the question due; with none, the visit above
        // brought nothing.
        RecordData.lData.surverGameOverCout = 1;
        GoHome();
        Assert.True(IsAsked());
        Assert.True(game.Find("read-button").Active);
        game.Click("close-button");
        game.Run(1);
        // The round count is untouched, so it is the earlier closing that keeps the question away.
        GoHome();
        Assert.False(IsAsked());

        OpenFromMenu();
        game.Click("agree-button");
        game.Run(1);
        Assert.True(Consent.IsGiven);

        // Opened from the menu, closing counts as a no: the consent given just before is gone
        // afterwards.
        OpenFromMenu();
        game.Click("close-button");
        game.Run(1);
        Assert.False(Consent.IsGiven);

        bool IsAsked() => PopupManger.Instance.IsExistDialog(DudoZuza.GDPR) is not null;

        void GoHome()
        {
            PopupManger.Instance.show(DudoZuza.JourneyPopupHome);
            // Ten seconds leave a late popup time to appear, so that a false from IsAsked means
            // something.
            game.Run(10);
        }

        void OpenFromMenu()
        {
            Open(game, DudoZuza.PopupMenu);
            game.Click("consent-row");
            game.Run(1);
            Assert.True(IsAsked());
        }
    }

    /// <summary>
    /// The row needs a privacy page and no report host. The third case has both, and there the row
    /// stays hidden.
    /// </summary>
    [Theory]
    [InlineData("""{}""", false)]
    [InlineData("""{"Application.PrivacyPage": "https://patio.example/privacy"}""", true)]
    [InlineData("""{"Application.PrivacyPage": "https://patio.example/privacy", "Application.AdEvents.Host": "https://reports.example"}""", false)]
    public void A_menu_leads_to_the_privacy_page_where_no_question_does(string settings, bool leads)
    {
        using var game = new PlayedGame($$"""{"settings": {{settings}}}""");
        foreach (var menu in (DudoZuza[])[DudoZuza.PopupMenu, DudoZuza.PuzzlePopupMenu])
        {
            Open(game, menu);
            // The row is looked up inside the dialog itself, because the first menu has not been
            // closed when the second opens.
            Assert.Equal(leads, PopupManger.Instance.IsExistDialog(menu)!.Find("privacy-row")!.Active);
        }
    }

    [Fact]
    public void A_survey_sends_what_was_ticked_and_comes_once()
    {
        using var game = new PlayedGame("""
            {"settings": {"Application.Survey": {"roundCount": 3, "issues": [
                {"chooseType": 0, "model": 1, "title": "Who is best?", "texts": ["The cat", "The lemon"]},
                {"chooseType": 1, "model": 0, "title": "What do you like?", "texts": ["settings_music", "Rain", "Tiles", "Stars"]}]}}}
            """);
        // Matches the roundCount of 3 in the settings, so that judgeShow lets the survey come.
        RecordData.hData.sumCount = 3;
        PopupManger.Instance.judgeShow(DudoZuza.PopupSurvey);
        game.RunUntil(() => PopupManger.Instance.IsExistDialog(DudoZuza.PopupSurvey) is not null);
        game.Run(0.6);
        game.Click("ok-button");
        game.Run(0.2);
        // Nothing is ticked yet, so this click must not turn the page.
        game.Click("next-button");
        Assert.Equal("1/2", game.Find("page-num").Get<Label>()!.Text);

        Tick("The cat");
        // The first question takes one answer: this tick replaces the cat.
        Tick("The lemon");
        game.Click("next-button");
        game.Run(0.2);
        // The settings hold the key settings_music, but the label shows its text, Music.
        Tick("Music");
        Tick("Tiles");
        game.Click("next-button");
        game.Run(1);

        var report = game.Events.Last(static report => report.Name == "Survey");
        // Keys are question and answer, both counted from 1. The lemon gives 1-2, Music 2-1 and
        // Tiles 2-3; there is no 1-1, since the cat was replaced.
        Assert.Equal(["1-2", "2-1", "2-3"], ((JsonObject)report.Fields!).Select(static field => field.Key));
        Assert.Equal(0, PopupManger.Instance.GetShowLayerCount());

        // The round is begun anew without a point, and keeps its number.
        PopupManger.Instance.judgeShow(DudoZuza.PopupSurvey);
        game.Run(30);
        Assert.Equal(0, PopupManger.Instance.GetShowLayerCount());

        // Finds the answer by its shown text and clicks the place of the label's parent. Single
        // throws if the text is missing or appears twice.
        void Tick(string answer) => game.Click(game.Find("issue").GetAll<Label>().Single(label => label.Text == answer).Owner.Parent!.WorldPosition);
    }

    [Fact]
    public void A_survey_without_questions_only_goes()
    {
        using var game = new PlayedGame();
        // No survey is set here, so show opens the popup directly and the ok button alone must
        // close it.
        Open(game, DudoZuza.PopupSurvey);
        game.Click("ok-button");
        game.Run(1);
        Assert.Equal(0, PopupManger.Instance.GetShowLayerCount());
    }

    private static void Open(PlayedGame game, DudoZuza id)
    {
        PopupManger.Instance.show(id);
        // Gives the popup time to come up before the caller clicks in it.
        game.Run(0.6);
    }

    /// <summary>
    /// Stands in for the desktop and only notes what it is asked. Neither override calls its base,
    /// so no page opens during a test.
    /// </summary>
    private sealed class Browser() : DesktopSide([])
    {
        public List<string> Pages { get; } = [];

        public List<bool> Answers { get; } = [];

        public override void OpenPage(string address) => Pages.Add(address);

        public override void SetGranted(bool granted) => Answers.Add(granted);
    }
}
