/*
 * Clicks at random on the buttons that can appear around the end of a round, and then checks that
 * popups, tray, state and counter agree. Each round is laid out anew in the same game, so whatever
 * one round leaves behind can disturb the next. Click and Press note what was really done in a
 * list, which goes into the failure message together with what Wrong finds. A separate test opens
 * a list by hand just before the result.
 */
using HotFixTag.EventSystem;
using Patio.Engine;
using ZaroRivi;

namespace Patio.Game.Tests;

/// <summary>Somebody clicks on everything while his round ends, in any step and twice at once.</summary>
public sealed class HastyEndTests : IDisposable
{
    private static readonly string[] buttons =
    [
        "cover", "skip", "replay-button", "end-button", "watch-button", "undo-button", "restart-button", "restart-question", "menu-button",
        "continue-button", "close-button",
    ];

    private readonly PlayedGame game = new();
    private readonly List<string> done = [];

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Whatever_is_clicked_a_round_ends_once_and_the_next_one_is_free(int seed)
    {
        // The fixed seed makes a failing run repeatable, with the same rounds, waits and buttons.
        Random random = new(seed);
        for (var round = 0; round < 8; round++)
        {
            done.Clear();
            game.Lay([1, 19, 19], BoardPicture.Crowded, hold: 19, score: 1200);
            RecordData.lData.secondChanceShow = random.Next(2) == 0;
            game.RunUntil(PlatformBridge.isRewardVideoReady);
            var (counted, ends) = (RecordData.lData.surverGameOverCout, 0);
            // The variable is new in each round, so a listener from an earlier round adds to its
            // own count and not to this one.
            EventCenter.AddListener(EventId.Round_over, () => ends++);
            game.Hover(0, 0, 0);
            game.Release();
            for (var click = random.Next(3, 12); click > 0; click--)
            {
                // One time in three the wait is 0 to 99 steps, otherwise 0 to 3. With 0 steps two
                // clicks fall into the same step, which is the hardest case for anything that
                // opens or closes.
                for (var steps = random.Next(3) == 0 ? random.Next(100) : random.Next(4); steps > 0; steps--) game.Step();
                Click(buttons[random.Next(buttons.Length)]);
                if (random.Next(3) == 0) Press(random.Next(2) == 0 ? Keys.Enter : Keys.Escape);
                if (random.Next(3) == 0) Click(buttons[random.Next(buttons.Length)]);
            }

            // A moment in the courtyard comes to its end, too.
            for (var second = 0; second < 60 && game.Stage.IsFrozen; second++) game.Run(1);
            game.Run(4);
            var wrong = Wrong().ToList();
            // Only too many counted ends are wrong here. An end that was told but taken back, as
            // by an undo, may leave the counter lower than the number of events.
            if (RecordData.lData.surverGameOverCout - counted > ends) wrong.Add($"{ends} rounds count as {RecordData.lData.surverGameOverCout - counted}");
            Assert.True(wrong.Count == 0, $"Round {round}: {string.Join(", ", wrong)} after {string.Join(", ", done)}");
        }
    }

    [Fact]
    public void A_list_that_was_opened_at_the_last_moment_does_not_lie_over_the_result()
    {
        game.Lay([1, 19, 19], BoardPicture.Crowded, hold: 19, score: 1200);
        RecordData.lData.secondChanceShow = true;
        game.Place(0, 0, 0);
        // The list is opened after the last move and before the result, so the result has to clear
        // it away when it comes.
        PopupManger.Instance.show(DudoZuza.PopupBonusEntrance);
        game.RunUntil(() => game.Stage.GetAll<GameOverDialogIcons>().Count > 0);
        game.Run(2);

        Assert.Null(PopupManger.Instance.IsExistDialog(DudoZuza.PopupBonusEntrance));
    }

    /// <summary>
    /// Yields one sentence for each broken rule, so a failure names them all at once; an empty
    /// sequence means that everything agrees.
    /// </summary>
    private IEnumerable<string> Wrong()
    {
        var (page, chance, look) = (game.Stage.GetAll<GameOverDialogIcons>().Count, game.Stage.GetAll<SecondChance>().Count, game.Stage.GetAll<LastLook>().Count);
        if (page + chance > 1 || look > 0) yield return $"{page} last pages, {chance} second chances and {look} last looks";
        var tray = RoundRules.Current.Tray;
        // The comparison with 0 binds first: a tray is over exactly if a result page or a second
        // chance is shown. One page with a tray that is not over is reported, and so is an ended
        // tray without a page.
        if (tray.IsOver != page + chance > 0) yield return $"over is {tray.IsOver}, with {page + chance} pages";
        // While only the second chance is open, the state must not be Over yet.
        if (page > 0 != (RecordData.lData.gameState == RoundStage.Over)) yield return $"state is {RecordData.lData.gameState}, with {page} last pages";
        if (!tray.IsOver && tray.Pieces.Count == 0) yield return "no pieces";
    }

    /// <summary>Press and release come together, as from a touchpad.</summary>
    private void Click(string name)
    {
        // A button that is missing or hidden is passed over and not noted, so the message lists
        // only clicks that reached the stage.
        if (game.Stage.Find(name) is not { ActiveInTree: true } button) return;
        done.Add($"{name} at {game.Stage.Game.Seconds:F2}");
        var pixel = game.Stage.ToPixels(button.WorldPosition);
        game.Stage.Pointer.Down(pixel);
        game.Stage.Pointer.Up(pixel);
    }

    private void Press(Keys key)
    {
        done.Add($"{key}");
        game.Stage.Keyboard.Press(key);
    }
}
