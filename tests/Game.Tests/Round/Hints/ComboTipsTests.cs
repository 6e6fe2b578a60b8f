/*
 * Checks the lights that show where several lines can be cleared: when they appear, when they go
 * out, and that their glow comes to rest.
 */
using Patio.Engine;
using ZaroRivi;

namespace Patio.Game.Tests;

public sealed class ComboTipsTests
{
    /// <summary>
    /// Fills the three gaps of threeOpenRows, which lie one above another in the last column, and
    /// so clears three lines at once.
    /// </summary>
    private const int Upright = 5;

    private static readonly string threeOpenRows = string.Join('\n', Enumerable.Repeat("..........", 7).Concat(Enumerable.Repeat("#########.", 3)));

    private const string atOnce = """{"topics": {"topic-hint-design": {"hint_idletime": {"hint_idletime": 0}}}}""";

    [Theory]
    [InlineData(atOnce, 3)]
    [InlineData("{}", 0)]
    public void A_new_tray_shows_where_three_lines_clear_only_if_the_settings_want_no_wait(string settings, int lit)
    {
        using var game = new PlayedGame(settings);
        game.Lay([1, 1, Upright], threeOpenRows);
        game.Run(1);
        Assert.Equal(lit, Lit());

        game.Place(slot: 0, x: 0, y: 8);
        game.Run(0.5);
        // The gaps are still open after this drop, yet the lights go out, since they belonged to
        // the tray as it was dealt.
        Assert.Equal(0, Lit());

        int Lit() => game.Stage.GetAll<VudeHintTips>().Count;
    }

    [Fact]
    public void A_hint_that_nobody_follows_still_shines_but_comes_to_rest()
    {
        using var game = new PlayedGame(atOnce);
        game.Lay([1, 1, Upright], threeOpenRows);
        game.Run(70);
        var light = game.Stage.GetAll<VudeHintTips>()[0].Get<Group>()!;
        var seen = light.Alpha;
        Assert.InRange(seen, 0.4f, 1);

        // After 70 seconds the glow must hold still for 240 steps; a pulse that merely passed the
        // same value would be caught.
        for (var frames = 240; frames > 0; frames--)
        {
            game.Step();
            Assert.Equal(seen, light.Alpha);
        }
    }
}
