/*
 * Plays a round until the board is full and checks the offer that then appears: how it outlasts a
 * restart, waits behind the home screen and gives way to the last page or to a round that goes on.
 * The constructor brings each test up to the offer, and IsOffered asks the popup manager whether
 * it stands. From there a test ends the round, watches the video or presses Escape, and reads the
 * outcome from RecordData. Close and Start together play a restart.
 */
using Patio.Engine;
using ZaroRivi.Block;

namespace Patio.Game.Tests;

/// <summary>The offer that stands between a full board and the end of the round.</summary>
public sealed class SecondChanceTests : IDisposable
{
    private readonly PlayedGame game = new();

    public SecondChanceTests()
    {
        // Piece 1 still fits on this board. Even after it has cleared the lowest row there is no
        // room for a 19, neither from the tray nor from the hold slot, so the round is stuck.
        game.Lay([1, 19, 19], BoardPicture.Crowded, hold: 19, score: 1200);
        game.RunUntil(PlatformBridge.isRewardVideoReady);
        game.Place(0, 0, 0);
        game.RunUntil(IsOffered);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void It_is_there_however_often_the_window_is_closed()
    {
        for (var times = 0; times < 3; times++)
        {
            game.Run(3);
            game.Close();
            game.Start();

            // Somebody clicks as soon as he sees anything.
            for (var clicks = 0; clicks < 8; clicks++)
            {
                // The eight clicks go to the middle of the window and cover the first two seconds
                // after the start; none of them may end the round.
                game.Click(default(System.Numerics.Vector2));
                game.Run(0.25);
            }

            game.RunUntil(IsOffered);
        }

        Assert.Equal(RoundStage.Playing, RecordData.lData.gameState);
    }

    [Fact]
    public void It_waits_until_the_player_is_back_from_the_home_screen()
    {
        game.Close();
        game.Start();
        // The home screen is opened directly after the start, before the offer has come. Ten
        // seconds must not bring the offer, but leaving by the classic button does.
        PopupManger.Instance.show(DudoZuza.JourneyPopupHome);
        game.Run(10);
        Assert.Null(PopupManger.Instance.IsExistDialog(DudoZuza.SecondChance));

        game.Click("classic-button");
        game.RunUntil(IsOffered, 4);
    }

    /// <summary>The dusk of the offer goes over into that of the last page.</summary>
    [Fact]
    public void No_light_comes_between_the_offer_and_the_last_page()
    {
        game.Run(1);
        // Fetched while it stands, because the fading object is still needed after the click; once
        // destroyed, it counts as alpha 0.
        var offer = PopupManger.Instance.IsExistDialog(DudoZuza.SecondChance)!;
        game.Click("end-button");
        for (var frame = 0; frame < 60; frame++, game.Step())
        {
            var (old, next) = (offer.IsDestroyed ? 0 : offer.Get<Group>()!.Alpha, game.Find("evening").Get<Group>()?.Alpha ?? 1);
            // Each dusk is taken to let 1 − 0.8 × alpha of the light through. One full and one
            // absent give 0.2, which passes; both at a half give 0.6 × 0.6 = 0.36, which does not.
            Assert.True((1 - 0.8f * old) * (1 - 0.8f * next) < 0.3f, $"{frame}: {old} and {next}");
        }
    }

    [Fact]
    public void The_player_has_all_the_time_and_can_end_the_round_at_once()
    {
        game.Run(0.3);
        Assert.True(game.Find("end-button").ActiveInTree);
        Assert.False(game.Find("countdown").ActiveInTree);
        game.Run(60);
        Assert.Equal((true, RoundStage.Playing), (IsOffered(), RecordData.lData.gameState));

        List<string> heard = [];
        ((SilentOutput)game.Stage.Speaker).Played += sound => heard.Add(sound.Clip.Name);
        game.Click("end-button");
        game.Run(1);
        Assert.NotNull(PopupManger.Instance.IsExistDialog(DudoZuza.GameOverDialog));
        // Single with a value wants this sound exactly once and lets others be heard besides.
        Assert.Single(heard, "out-of-moves");
    }

    [Fact]
    public void One_slip_of_the_hand_does_not_end_the_round()
    {
        game.Run(1);
        game.Click("watch-button");
        game.Run(1);
        game.Click("close-button");
        // Escape follows the close button without a pause. Together they count as one wish to
        // leave, so the video goes on and the stage stays frozen.
        game.Stage.Keyboard.Press(Keys.Escape);
        game.Run(1);
        Assert.True(game.Stage.IsFrozen);

        // He can say so, or watch it to its end all the same.
        List<string> heard = [];
        ((SilentOutput)game.Stage.Speaker).Played += sound => heard.Add(sound.Clip.Name);
        game.RunUntil(() => !game.Stage.IsFrozen);
        game.Run(3);
        Assert.Equal((RoundStage.Playing, true), (RecordData.lData.gameState, RecordData.lData.secondChanceShowSuccess));
        Assert.Equal(0, PopupManger.Instance.GetShowLayerCount());
        Assert.Contains("second-chance", heard);
    }

    [Fact]
    public void What_was_paid_for_comes_though_the_offer_is_gone()
    {
        game.Run(1);
        game.Click("watch-button");
        PopupManger.Instance.JumpScene();
        game.RunUntil(() => !game.Stage.IsFrozen);
        game.Run(3);

        Assert.Equal((RoundStage.Playing, true), (RecordData.lData.gameState, RecordData.lData.secondChanceShowSuccess));
        // Each cell filled in the record needs its tile on the board, so both counts must agree
        // after the reward has changed them.
        Assert.Equal(RecordData.ChessData.Cast<int>().Count(static code => code != 0), ChessManager.Instance.chessObject.Cast<object?>().Count(static tile => tile is not null));
    }

    [Fact]
    public void Who_says_twice_that_he_wants_to_leave_ends_the_round()
    {
        game.Run(1);
        game.Click("watch-button");
        game.Run(1);
        game.Stage.Keyboard.Press(Keys.Escape);
        // The 0.7 seconds make the second Escape a wish of its own, unlike a key pressed together
        // with the close button.
        game.Run(0.7);
        game.Stage.Keyboard.Press(Keys.Escape);
        game.Run(2);

        Assert.Equal(RoundStage.Over, RecordData.lData.gameState);
        Assert.NotNull(PopupManger.Instance.IsExistDialog(DudoZuza.GameOverDialog));
    }

    [Fact]
    public void Escape_asks_first_and_ends_the_round_when_it_is_pressed_again()
    {
        game.Run(1);
        game.Stage.Keyboard.Press(Keys.Escape);
        game.Run(1);
        Assert.Equal((RoundStage.Playing, true), (RecordData.lData.gameState, game.Find("question-text").ActiveInTree));

        game.Stage.Keyboard.Press(Keys.Escape);
        game.Run(1);
        Assert.Equal((RoundStage.Over, false), (RecordData.lData.gameState, IsOffered()));
    }

    /// <param name="kind">0 brings pieces, all others free a corner.</param>
    [Theory]
    [InlineData(0, "Three new pieces that fit", 0)]
    [InlineData(1, "The lit tiles make room", 15)]
    public void It_promises_what_comes(int kind, string promise, int freed)
    {
        // Three dollar signs make three braces the mark of a value, so the two closing braces at
        // the end of the JSON stay text.
        game.Settings = $$$"""{"settings": {"Application.GameConfig.SecondChanceType": "{{{kind}}}"}}""";
        game.Close();
        game.Start();
        game.RunUntil(IsOffered);
        Assert.Equal(promise, game.Find("note").Get<Label>()!.Text);
        Assert.Equal(freed, game.Find("corner-cells").GetAll<Block>().Count(static tile => tile.Art.Name == "lit"));
    }

    [Fact]
    public void The_music_stays_silent_when_it_gives_way_to_a_silent_page()
    {
        game.Settings = """{"settings": {"Application.GameOver.Page": "board"}}""";
        game.Close();
        game.Start();
        game.RunUntil(IsOffered);
        game.Run(1);
        game.Click("end-button");
        game.Run(4);
        var music = AudioManager.Instance.Owner.GetAll<AudioSource>()[1];
        Assert.False(music.IsPlaying);

        game.Click("replay-button");
        game.Run(2);
        Assert.True(music.IsPlaying);
    }

    private static bool IsOffered() => PopupManger.Instance.IsExistDialog(DudoZuza.SecondChance) is not null;
}
