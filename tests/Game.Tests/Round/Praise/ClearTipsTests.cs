/*
 * Checks the words after a large clear and that the ornament in the top bar comes to rest, with
 * both switched on in the settings. Time is run until a word changes, and Words shows what can be
 * read at that moment.
 */
using System.Numerics;
using Patio.Engine;

namespace Patio.Game.Tests;

public sealed class ClearTipsTests : IDisposable
{
    /// <summary>
    /// The first line is the top row, so the three rows at the bottom lack only column 9. A bar of
    /// three with its anchor at (9, 2) clears them together.
    /// </summary>
    private static readonly string threeOpenRows = string.Join('\n', Enumerable.Repeat("..........", 7).Concat(Enumerable.Repeat("#########.", 3)));

    private readonly PlayedGame game = new("""{"settings": {"Application.Praise.ClearTips": "true", "Application.TopBar.Ornament": "dynamic"}}""");

    private string Words => string.Join(" + ", game.Stage.GetAll<PraiseWord>().Where(static word => word.Owner.ActiveInTree).Select(static word => word.Owner.Find("words")!.Get<Label>()!.Text));

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_combo_has_a_second_word_after_the_first_one()
    {
        game.Lay([5, 1, 1], threeOpenRows);
        game.Place(slot: 0, x: 9, y: 2);
        game.RunUntil(() => Words == "Combo ×3", atMost: 2);
        var place = Place();
        game.RunUntil(() => Words == "Awesome!", atMost: 4);
        Assert.Equal(place, Place());
        game.Run(3);
        Assert.Equal("", Words);

        Vector2 Place() => game.Stage.GetAll<PraiseWord>().Single(static word => word.Owner.ActiveInTree).Owner.Position;
    }

    [Fact]
    public void A_round_that_is_over_wants_no_second_word()
    {
        game.Lay([5, 1, 1], threeOpenRows);
        game.Place(slot: 0, x: 9, y: 2);
        game.RunUntil(() => Words == "Combo ×3", atMost: 2);
        // The round is ended while the first word is still showing: the board is filled and the
        // tray tested again. The next change must then be to nothing.
        for (var cell = 0; cell < 100; cell++) RoundState.Current.Board[cell / 10, cell % 10] = 1;
        RoundRules.Current.Tray.TestLater(0);
        game.RunUntil(() => Words != "Combo ×3");
        Assert.Equal("", Words);
    }

    [Fact]
    public void The_ornament_rests_as_soon_as_nobody_is_there()
    {
        ScoreManager.Instance.setBestScore(500);
        game.Lay([5, 1, 1]);
        var crown = game.Find("best-crown");
        // The crown must have moved once, or its rest would prove nothing.
        game.RunUntil(() => crown.Rotation != 0, atMost: 11);
        game.Run(15);
        Assert.True(game.ComesToRest());
    }
}
