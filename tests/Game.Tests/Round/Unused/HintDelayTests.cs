/*
 * Checks how long a hint waits and how often it comes. The first test feeds moves into the
 * settings and reads the delay; the second starts the same hint in two trays and counts the lit
 * cells.
 */
using ZaroRivi;

namespace Patio.Game.Tests;

public sealed class HintDelayTests : IDisposable
{
    private readonly Player player = new();

    public void Dispose() => player.Dispose();

    /// <summary>Who rarely needs a hint waits longer for it, and who always follows one gets none.</summary>
    [Theory]
    [InlineData(0, 10, 10, 2)]
    [InlineData(1, 9, 9, 0)]
    [InlineData(1, 12, 4, 1)]
    [InlineData(1, 12, 8, 0.5)]
    [InlineData(1, 12, 10, -1)]
    [InlineData(1, 12, 0, 0)]
    public void The_wait_goes_by_the_latest_ten_moves(int seen, int moves, int followed, float seconds)
    {
        var settings = VudeHintTopicData.Rescue()!;
        RecordData.lData.ShowHintSumCount[VudeHintType.RescueGrey] = seen;

        // The followed moves come last. Of 12 moves with 10 followed, the two others fall out of
        // the latest ten, which gives -1, no hint. Nine moves are too few to judge and give 0.
        for (var move = 0; move < moves; move++) settings.setRecordHitPutData(move >= moves - followed ? 1 : 0);

        Assert.Equal(seconds, settings.GetDelayTime());
    }

    [Fact]
    public void A_hint_for_every_other_tray_waits_for_the_next_one_and_lights_the_tool_that_it_needs()
    {
        using PlayedGame game = new();
        game.Lay([4, 1, 1]);
        var hints = game.Stage.GetAll<ViruVadiRederez>().Single();
        // The tray holds shape 4, and index 4 is shape 5, its turned side, so the hint needs the
        // tool.
        Hint turned = new(VudeHintType.FlipperFit, RoundRules.Current.Tray.Pieces[0], new(ShapeTable.Current.At(4), 0, 9));
        VudeHintTopicData settings = new(Json.Parse("""{"type": "whiteline", "frequency": 2, "firstshow": 2}"""), turned.Kind);

        hints.StartHint(turned, settings);
        game.Run(4);
        Assert.Equal((0, false), Seen());

        // Stands for the next tray: with a first show and a frequency of 2, the hint is due now.
        RecordData.hData.CreateBlockGroupStep++;
        hints.StartHint(turned, settings);
        game.Run(4);
        Assert.Equal((turned.Spot.Cells.Count, true), Seen());

        // Any move ends the hint, even one with another piece, and puts out the tool's light.
        game.Place(1, 5, 5);
        Assert.Equal((0, false), Seen());

        (int, bool) Seen() => (game.Stage.GetAll<VudeHintTips>().Count, BlockGroupRotate.Instance!.rotateBgLight.Active);
    }
}
