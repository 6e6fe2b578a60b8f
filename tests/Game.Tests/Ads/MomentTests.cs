/*
 * Plays the game through PlayedGame and watches what an ad does to it: the stage freezes, the ad
 * pays or is closed, and the game goes on. Ask waits for a rewarded ad, shows it and takes one
 * step, with the outcome added to answers. Begin restarts the game with a script for the ads.
 * Times in the tests are seconds of the played game, so the lengths of the runs decide whether an
 * ad is still open, has paid or is gone.
 */
using Patio.Engine;
using SkiaSharp;
using ZaroRivi;

namespace Patio.Game.Tests;

/// <summary>The whole game with its shipped ads, or with a script of the test.</summary>
public sealed class MomentTests : IDisposable
{
    private readonly PlayedGame game = new();
    private readonly List<bool> answers = [];

    public void Dispose() => game.Dispose();

    /// <summary>Whether one is ready is asked before the first ones are loaded by themselves.</summary>
    [Fact]
    public void The_first_one_takes_as_long_to_load_as_it_takes()
    {
        game.Ads = """{"rewarded": {"fill": true, "load": 0.2}}""";
        game.Start();
        game.RunUntil(PlatformBridge.isRewardVideoReady);

        var report = (System.Text.Json.Nodes.JsonNode)game.Events.First(static sent => sent.Name == "Reward_Video_Ad_Load_Finish").Fields!;
        // The script loads for 0.2 seconds, about 200 milliseconds in the report; the range leaves
        // room for the steps of the game.
        Assert.InRange(long.Parse((string)report["LoadTime"]!, null), 100, 1000);
    }

    [Fact]
    public void What_a_full_ring_has_paid_survives_even_if_the_program_dies_in_that_moment()
    {
        // Without free undo the button leads to a rewarded ad.
        game.Configure("""{"settings": {"Application.Undo.Free": "false"}}""");
        game.Lay([1, 7, 16]);
        game.RunUntil(PlatformBridge.isRewardVideoReady);
        game.Place(0, 4, 4);
        game.Click("undo-button");
        game.Run(2.8);
        // Still two pieces: the move is not taken back before the ad has paid.
        Assert.Equal(2, game.Pieces.Count);

        game.RunUntil(() => RecordData.hData.showSuccessRewardVideo == 1, 1);
        // The ad is still open at this point, so the payment is stored before it closes.
        Assert.True(game.Stage.IsFrozen);
        // Kill instead of Close, so that nothing can rely on a tidy end to be saved.
        game.Kill();
        game.Start();
        game.Run(0.5);

        // After the restart the payment is counted once, the placed piece is back in the tray, and
        // the board is empty.
        Assert.Equal((1, 3), (RecordData.hData.showSuccessRewardVideo, game.Pieces.Count));
        Assert.Equal(new int[10, 10], RecordData.hData.chessData);
    }

    [Fact]
    public void Who_leaves_during_the_moment_of_his_second_chance_finds_the_round_again()
    {
        // Once the small piece is placed, neither 19 fits on the crowded board, which brings up
        // the second chance.
        game.Lay([1, 19, 19], BoardPicture.Crowded, hold: 19, score: 1200);
        game.RunUntil(PlatformBridge.isRewardVideoReady);
        game.Place(0, 0, 0);
        game.RunUntil(() => PopupManger.Instance.IsExistDialog(DudoZuza.SecondChance) is not null);
        game.Run(1);
        game.Click("watch-button");
        game.Run(5);
        // Five seconds in, the ad is still open, so the game is closed in the middle of it.
        Assert.True(game.Stage.IsFrozen);
        game.Close();
        game.Start();

        Assert.Equal(RoundStage.Playing, RecordData.lData.gameState);
        // The piece placed before the offer has added to the 1200, so a higher score shows that
        // this round came back and not a new one.
        Assert.True(RecordData.hData.score > 1200);
    }

    [Fact]
    public void Nobody_sees_the_offer_once_more_that_has_led_to_it()
    {
        game.Lay([1, 19, 19], BoardPicture.Crowded, hold: 19, score: 1200);
        game.RunUntil(PlatformBridge.isRewardVideoReady);
        game.Place(0, 0, 0);
        game.RunUntil(() => Offer() is not null);
        game.Run(1);
        game.Click("watch-button");
        // Two waits in a row: first until the ad is fully visible, then until it begins to fade.
        // The offer below could show through from then on.
        game.RunUntil(() => game.Stage.Overlay.GetAll<Moment>().Single().Owner.Get<Group>()!.Alpha == 1);
        game.RunUntil(() => game.Stage.Overlay.GetAll<Moment>().Single().Owner.Get<Group>()!.Alpha < 1);

        Assert.Equal(0, Offer()!.Get<Group>()!.Alpha);
        // Ends when the offer is gone or becomes visible. In the second case it still exists, and
        // the assertion after it fails.
        game.RunUntil(() => Offer() is not { } offer || offer.Get<Group>()!.Alpha > 0);
        Assert.Null(Offer());

        static SceneObject? Offer() => PopupManger.Instance.IsExistDialog(DudoZuza.SecondChance);
    }

    [Fact]
    public void It_closes_by_itself_after_it_has_paid_and_the_next_one_is_there_at_once()
    {
        Ask("classic_proactively_add");
        var first = Drawn();
        game.RunUntil(() => !game.Stage.IsFrozen);
        game.Run(0.5);
        Assert.Equal([true], answers);
        Assert.Empty(game.Stage.Overlay.Children);
        // Freezing and going on again must not be taken for a return to the window.
        Assert.DoesNotContain("ES App_Open_BackTo", game.Reports);

        Ask("undo");
        // The ad that follows shows another scene than the first.
        Assert.NotEqual(first, Drawn());
    }

    [Fact]
    public void Who_leaves_one_can_begin_another_at_once()
    {
        Ask("undo");
        game.Run(1);
        game.Stage.Keyboard.Press(Keys.Escape);
        // A twentieth of a second is enough for the game to run again and the next ad to be ready.
        game.Run(0.05);
        Assert.Equal((false, true), (game.Stage.IsFrozen, PlatformBridge.isRewardVideoReady()));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Closed_early_it_pays_nothing(bool byKey)
    {
        Ask("journey_revive_endgame");
        // Seven seconds is before the payment, so closing now has to answer false.
        game.Run(7);
        if (byKey) game.Stage.Keyboard.Press(Keys.Escape);
        else game.Click("close-button");
        game.Step();
        Assert.False(game.Stage.IsFrozen);
        // Waits on, so that a late payment or a second answer would show up in the list.
        game.Run(3);

        Assert.Equal([false], answers);
        Assert.Equal(0, RecordData.hData.showSuccessRewardVideo);
    }

    [Fact]
    public void Dusk_answers_the_press_while_the_pictures_are_still_painted()
    {
        // Forgotten drawings have to be painted anew, which keeps the scene unseen for a while.
        Drawings.Forget();
        Ask("undo");
        using (var window = SKSurface.Create(new SKImageInfo(540, 960))) Painter.Draw(game.Stage, window.Canvas);
        game.Run(0.2);
        // The dusk around the scene is fully there while the scene itself still waits.
        Assert.Equal((1, Arrival.Unseen), Seen());

        // Once the game is drawn into a picture, the scene becomes visible too.
        using (game.Picture()) game.Run(0.3);
        Assert.Equal((1, 1), Seen());

        (float Moment, float Scene) Seen()
        {
            // The sounds sit on the scene; its parent carries the alpha of the whole moment.
            var scene = game.Stage.Overlay.GetAll<ClipSounds>().Single().Owner;
            return (scene.Parent!.Get<Group>()!.Alpha, scene.Get<Group>()!.Alpha);
        }
    }

    [Fact]
    public void The_game_stands_still_below_it()
    {
        game.RunUntil(PlatformBridge.isRewardVideoReady);
        var called = 0;
        // Two ways to wait for a second, one on an object and one on the game's clock. Both must
        // stop under the ad.
        var moved = game.Find("cat").Timer(1).OnDone(() => called++);
        game.Stage.Game.After(1, () => called++);
        Ask("undo");
        var (frame, tray) = (game.Stage.Game.Frame, game.Pieces.Select(piece => piece.Owner.WorldPosition).ToArray());

        game.Drag(tray[0], default, 0.5);
        // Twice as long as both timers need, so either would have fired if its time went on.
        game.Run(2);
        Assert.Equal((frame, 0), (game.Stage.Game.Frame, called));
        Assert.True(((SilentOutput)game.Stage.Speaker).IsHeld);
        Assert.Equal(tray, game.Pieces.Select(piece => piece.Owner.WorldPosition));

        // Nothing of the span shows up in the time that follows.
        game.Click("close-button");
        // 0.9 seconds after closing neither has fired, and 0.2 later both have: their second is
        // counted without the time under the ad.
        game.Run(0.9);
        Assert.Equal(0, called);
        game.Run(0.2);
        Assert.Equal(2, called);
        Assert.True(moved.IsOver);
    }

    [Fact]
    public void A_script_with_interstitials_shows_one_and_the_game_goes_on_behind_it()
    {
        Begin("""{"interstitial": {"fill": true, "seconds": 30}}""");
        // Set after the restart; a round's end is refused in earlier sessions.
        RecordData.lData.sessionCount = 3;
        var told = false;
        HotFixTag.EventSystem.EventCenter.AddListener(HotFixTag.EventSystem.EventId.CloeInterstital, () => told = true);

        Assert.True(PlatformBridge.Ads!.ShowInterstitialAds("roundover", "round_over"));
        // 20 of the 30 seconds, so it is still open. The wait of up to 15 more reaches past its
        // end.
        game.Run(20);
        Assert.True(game.Stage.IsFrozen);
        Assert.False(told);
        game.RunUntil(() => !game.Stage.IsFrozen, 15);
        // The event is allowed to come a little after the stage goes on.
        game.Run(0.6);
        Assert.True(told);
        Assert.Equal(1, RecordData.hData.showInterstitialAdsCount);
    }

    [Fact]
    public void An_interstitial_comes_before_the_result_of_a_round_and_not_again_until_its_pause_is_over()
    {
        // Without a second chance the round goes straight to its end, and the pause between two
        // ads is 60 seconds.
        game.Settings = """{"settings": {"Application.SecondChance.Switch": "false"}, "topics": {"topic-inter-ads": {"coolingtime": 60}}}""";
        Begin("""{"interstitial": {"fill": true, "seconds": 30}}""");
        RecordData.lData.sessionCount = 3;
        EndRound();
        game.RunUntil(() => game.Stage.IsFrozen, 5);
        Assert.False(HasResult());
        game.RunUntil(() => !game.Stage.IsFrozen, 35);
        game.RunUntil(() => HasResult(), 1);

        PlayAgain();
        // 40 seconds lie within the pause of 60, so the result comes without an ad. The 20 of the
        // next round take the sum past it.
        game.Run(40);
        EndRound();
        game.RunUntil(() => HasResult(), 5);
        Assert.False(game.Stage.IsFrozen);

        PlayAgain();
        game.Run(20);
        EndRound();
        game.RunUntil(() => game.Stage.IsFrozen, 5);

        // The dialog may exist before its content is shown, so the content is what counts as a
        // result.
        static bool HasResult() => PopupManger.Instance.IsExistDialog(DudoZuza.GameOverDialog)?.Get<GameOverDialogIcons>()!._Content.Active == true;

        static void EndRound() => GameScene.Instance.Screen.NothingFits();

        void PlayAgain()
        {
            // Gives the result a second before its button is clicked.
            game.Run(1);
            game.Click("replay-button");
            game.RunUntil(() => PopupManger.Instance.GetShowLayerCount() == 0);
        }
    }

    [Fact]
    public void A_script_with_banners_keeps_a_strip_free_that_covers_nothing()
    {
        Begin("""{"banner": {"fill": true}}""");
        game.Run(0.5);
        var tray = game.Pieces[0].Owner;
        var strip = game.Stage.Overlay.Children[0];
        // World heights grow upwards and pixels downwards, so adding half the height gives the
        // upper edge of the strip.
        var edge = game.Stage.ToPixels(strip.WorldPosition + new System.Numerics.Vector2(0, strip.Size.Y / 2)).Y;

        Assert.Equal(game.Stage.PixelSize.Y, game.Stage.ToPixels(strip.WorldPosition - new System.Numerics.Vector2(0, strip.Size.Y / 2)).Y, 1f);
        // The canvas ends where the strip begins, so the two do not overlap.
        Assert.Equal(edge, game.Stage.ToPixels(new(0, -game.Stage.CanvasSize.Y / 2)).Y, 1f);

        // The hand still finds what it sees.
        game.Press(tray.WorldPosition);
        game.MoveTo(default);
        Assert.NotNull(game.Stage.Pointer.Dragged);
        game.Release();

        PlatformBridge.Ads!.HindBanner();
        // Without a banner the canvas has its designed height again.
        Assert.Equal(Stage.Design.Y, game.Stage.CanvasSize.Y, 1f);
    }

    [Fact]
    public void Home_and_map_keep_the_strip_away_and_levels_have_it_again()
    {
        Begin("""{"banner": {"fill": true}}""");
        game.StandAt(3);
        game.Run(1);
        Assert.True(HasStrip());

        PopupManger.Instance.show(DudoZuza.JourneyPopupHome);
        game.Run(0.5);
        Assert.False(HasStrip());
        game.Click("journey-card");
        game.Run(2);
        Assert.NotNull(PopupManger.Instance.IsExistDialog(DudoZuza.JourneyPopupMain));
        Assert.False(HasStrip());
        game.Click("play-button");
        game.Run(2);
        Assert.Equal((true, true), (GameScene.Instance.IsJourney, HasStrip()));

        // A strip may remain in the overlay while it is hidden, so being active is what counts.
        bool HasStrip() => game.Stage.Overlay.Children.Any(static strip => strip.Active);
    }

    /// <summary>
    /// A script that cannot be read, or holds null where an object belongs, still leaves ads
    /// available; a readable one with fill false does not.
    /// </summary>
    [Theory]
    [InlineData("""{"rewarded": {"fill": false}}""", 0)]
    [InlineData("""{"rewarded": {"fill": true, "showError": "broken"}}""", 1)]
    [InlineData("""{"rewarded": """, 1)]
    [InlineData("""{"rewarded": null}""", 1)]
    [InlineData("""{"rewarded": {"fill": false, "networks": [null]}}""", 1)]
    public void A_script_can_hold_them_back(string script, int available)
    {
        Begin(script);
        Assert.Equal(available > 0, PlatformBridge.isRewardVideoReady());
        PlatformBridge.showRewardVideoAd("undo", answers.Add);
        game.Run(1);
        // A show error answers false within the second. The other rows have no answer yet, as no
        // ad came or it is still running.
        Assert.Equal(script.Contains("broken") ? [false] : [], answers);
    }

    private void Begin(string script)
    {
        // The script is set before the restart, so that the new start reads it.
        game.Ads = script;
        game.Close();
        game.Start();
        game.Run(1.5);
    }

    private void Ask(string tag)
    {
        game.RunUntil(PlatformBridge.isRewardVideoReady, 2);
        PlatformBridge.showRewardVideoAd(tag, answers.Add);
        // One step brings the ad onto the stage, where the tests look for it.
        game.Step();
    }

    private string Drawn() => game.Stage.Overlay.GetAll<ClipSounds>().Single().Owner.Name;
}
