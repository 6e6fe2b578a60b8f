/*
 * Plays a whole round up to a last move after which nothing has room, lets the player act a
 * measured time later, and checks which popups are open and how often the end was counted.
 * PlayTheLastMove prepares the board and the record and stops right after the release, so the
 * seconds that a test runs begin at the last move. Open tells what the player sees at that moment.
 * The counter is read before time goes on and compared as a difference, since one game may see
 * several ends.
 */
using Patio.Engine;

namespace Patio.Game.Tests;

/// <summary>What a player does in the moment in which his round ends, and what he finds when he looks at it again.</summary>
public sealed class EndOfRoundTests : IDisposable
{
    private readonly PlayedGame game = new();

    private static PopupManger Popups => PopupManger.Instance;

    /// <summary>
    /// A popup that is destroyed or already leaving does not count, while a layer without a
    /// BasePopup does. The query runs anew at each use, so it shows the present state.
    /// </summary>
    private static IEnumerable<DudoZuza> Open =>
        PopupManger.ShowLayer.Where(static entry => !entry.Value.IsDestroyed && entry.Value.Get<BasePopup>() is not { IsLeaving: true }).Select(static entry => entry.Key);

    public void Dispose() => game.Dispose();

    /// <param name="seconds">From his last move.</param>
    /// <param name="isNewTray">It was the last piece of a tray, and the next one has no room. That is found out a little later.</param>
    [Theory]
    [InlineData("home-button", 0.05, true)]
    [InlineData("home-button", 0.2, true)]
    [InlineData("home-button", 0.2, false)]
    [InlineData("menu-button", 0.05, true)]
    [InlineData("menu-button", 1, false)]
    [InlineData("Escape", 0.2, true)]
    [InlineData("Escape", 0.05, false)]
    [InlineData("close", 0.05, false)]
    [InlineData("close", 0.2, true)]
    [InlineData("close", 0.6, false)]
    [InlineData("close", 1.2, true)]
    [InlineData("kill", 1.1, false)]
    [InlineData("kill", 1.5, false)]
    public void Whatever_he_does_he_sees_the_end_of_his_round_once(string act, double seconds, bool isNewTray)
    {
        // Both endings are played one after the other in the same game: without a chance the
        // result page comes, with one the second chance stands before it.
        foreach (var hasChance in (bool[])[false, true])
        {
            PlayTheLastMove(isNewTray, hasChance);
            var counted = RecordData.lData.surverGameOverCout;
            game.Run(seconds);
            switch (act)
            {
                case "Escape": game.Stage.Keyboard.Press(Keys.Escape); break;
                case "close": game.Close(); break;
                case "kill": game.Kill(); break;
                default: game.Click(act); break;
            }

            if (act is "close" or "kill") game.Start();
            game.Run(1);
            // The home page or the menu may cover the end. It has to stand alone, and only after
            // the way back to the round is the end expected.
            if (Open.Contains(DudoZuza.JourneyPopupHome) || Open.Contains(DudoZuza.PopupMenu))
            {
                game.Run(3);
                Assert.Single(Open);
                game.Click(Open.Contains(DudoZuza.PopupMenu) ? "continue-button" : "classic-button");
            }

            game.Run(5);
            Assert.Equal([hasChance ? DudoZuza.SecondChance : DudoZuza.GameOverDialog], Open);
            // Closed and started once more, a round with a pending second chance must offer it
            // again and count 0 ends. Without a chance the end must stay at 1 and not be counted a
            // second time.
            game.Close();
            game.Start();
            game.Run(5);
            Assert.Equal((hasChance, hasChance ? 0 : 1), (Open.Contains(DudoZuza.SecondChance), RecordData.lData.surverGameOverCout - counted));
        }
    }

    [Theory]
    [InlineData(540, 960)]
    [InlineData(1366, 768)]
    public void Only_who_reaches_for_the_next_piece_waits_until_he_can_have_seen_it(int width, int height)
    {
        game.Stage.Resize(width, height);
        PlayTheLastMove(isNewTray: false, hasChance: false);
        game.Run(0.1);
        // Reaching for a remaining piece 0.1 s after the move brings up the cover that holds back
        // clicks. The home button then goes to the result without the rest of the wait.
        game.Drag(game.Pieces[0].Owner.WorldPosition, default, 0.1);
        game.Run(0.1);
        Assert.Equal([DudoZuza.PreventClickPopup], Open);

        game.Click("home-button");
        game.Run(0.1);
        Assert.Equal([DudoZuza.GameOverDialog], Open);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_press_does_not_go_to_the_second_chance_that_has_just_come(bool isHurried)
    {
        PlayTheLastMove(isNewTray: false, hasChance: true);
        game.Run(0.5);
        if (isHurried) game.Click("home-button");
        game.RunUntil(static () => Open.Contains(DudoZuza.SecondChance), isHurried ? 0.1 : 5);
        // The first click comes 0.25 s after the popup and must do nothing. The second comes at
        // about 0.85 s (0.25 + 0.1 + 0.5) and is taken.
        game.Run(0.25);
        game.Click("end-button");
        game.Run(0.1);
        Assert.Equal([DudoZuza.SecondChance], Open);

        game.Run(0.5);
        game.Click("end-button");
        game.Run(0.1);
        Assert.Equal([DudoZuza.GameOverDialog], Open);
    }

    [Fact]
    public void A_piece_that_he_holds_goes_home_and_not_into_the_hold_slot()
    {
        PlayTheLastMove(isNewTray: true, hasChance: false, hold: 0);
        game.Run(0.1);
        var piece = game.Pieces[0];
        game.Press(piece.Owner.WorldPosition);
        game.MoveTo(HoldBottomStage.Instance!.backups.Dish.WorldPosition, 0.1);
        // Without this check the test could pass with a piece that was never picked up.
        Assert.NotEqual(BlockGroup.NoPointer, piece.pointerId);
        game.RunUntil(() => Open.Contains(DudoZuza.PreventClickPopup), 0.5);
        // The pointer is still down here, so the piece has to fly home without a release. The
        // release that follows must not drop it into the slot, although the pointer is over it.
        game.Run(0.6);
        Assert.Equal(piece.initPosition, piece.Owner.Position);

        game.Release();
        Assert.Equal((3, null), (RoundRules.Current.Tray.Pieces.Count, RecordData.hData.holdBottomBlock[0]));
    }

    /// <param name="seconds">From the next start: before the end is told again, and while it is.</param>
    [Theory]
    [InlineData(0.3)]
    [InlineData(1.4)]
    public void Who_closed_the_window_after_his_last_move_can_still_take_it_back(double seconds)
    {
        PlayTheLastMove(isNewTray: false, hasChance: false);
        var counted = RecordData.lData.surverGameOverCout;
        game.Run(0.5);
        game.Close();
        game.Start();
        game.Run(seconds);
        game.Click("undo-button");
        game.Run(5);
        Assert.Equal((1200, 3, 0), (RecordData.hData.score, game.Pieces.Count(static piece => piece.positionIndex < 2), Open.Count()));

        // The same move ends the round again. Both ends together may count only once.
        game.Place(0, 0, 0);
        game.Run(5);
        Assert.Equal((1, 1), (Open.Count(), RecordData.lData.surverGameOverCout - counted));
    }

    private void PlayTheLastMove(bool isNewTray, bool hasChance, int hold = 19)
    {
        // With 1, 0, 0 the placed piece is the last of its tray, and a new one is dealt. With 1,
        // 19, 19 two pieces without room are left, so no deal is needed to know the end.
        game.Lay(isNewTray ? [1, 0, 0] : [1, 19, 19], BoardPicture.Crowded, hold, score: 1200);
        game.RunUntil(PlatformBridge.isRewardVideoReady);
        // Both flags get the same value: false leaves the chance open, true marks it as used.
        RecordData.lData.secondChanceShow = RecordData.lData.secondChanceShowSuccess = !hasChance;
        // The next tray consists of piece 19 too, so a new tray brings no way out.
        RoundState.Current.Classic.Offer = new FixedOffer(19);
        DataStorage.Write();
        game.Hover(0, 0, 0);
        game.Release();
    }
}
