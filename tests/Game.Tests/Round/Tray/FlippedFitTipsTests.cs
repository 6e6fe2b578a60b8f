/*
 * Checks the guide hands that appear when the tray holds a piece with room only after a turn. The
 * settings let the plan offer nothing but such a tray; each test opens holes in a crowded board
 * and places the lone piece, which brings that tray. One test follows the hand from the tool to
 * the piece and on to the drop, the other looks for a second hand once the later guide is there.
 */
using System.Numerics;

namespace Patio.Game.Tests;

public sealed class FlippedFitTipsTests : IDisposable
{
    /// <summary>An upright line of three has room, and nothing else that the plan may offer. Its turn is a lying one.</summary>
    private const string upright = """{"fit_set":"5","rate":1,"step":[0,9999],"block_num":1,"rotate_switch":"true"}""";

    private readonly PlayedGame game = new($$"""
        {"topics": {"topic-rotate": {"rotate_strategy": {"use_mode": "select", "rotate_mode": "clockwise_90"} },
        "topic-lt-topround-puzzle-round-design": {"micro_strategy": {}, "weapons_priority": {"weapons_priority": ["flipped_fit"]},
        "level_round_design": {"chapter": [{"range": [1, 99], "config": "a"}], "cycle_insert": []},
        "level_round": {"configs": [{"name": "a", "levelContent": {"levelbasemode": {}, "controlplan": {"flipped_fit": [{{upright}}]} } }]} } } }
        """);

    /// <summary>
    /// The zero vector means no hand, but also two or more, since the pattern matches a list of
    /// exactly one.
    /// </summary>
    private static Vector2 Hand => LayerManager.Instance.EffectLayer.GetAll<GuideHand>() is [var hand] ? hand.Owner.WorldPosition : default;

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_paw_leads_to_the_tool_and_then_to_the_piece_that_fits_after_a_turn()
    {
        RecordData.hData.rotateBlockGroupCount = 3;
        RecordData.lData.GameRotateGuide = true;
        // Both holes are in the second column, where an upright line can then stand. Replace
        // changes nothing, and gives no error, if the picture lacks such a row.
        game.Lay([1, 0, 0], BoardPicture.Crowded.Replace("####.#####", "#.##.#####").Replace("########.#", "#.######.#"));
        game.Place(0, 4, 8);
        game.Run(1.5);
        var button = BlockGroupRotate.Instance!.rotateButton.Owner.WorldPosition;
        Assert.InRange(Vector2.Distance(Hand, button), 0, 60);

        game.Click("rotate-button");
        game.Run(0.6);
        var piece = game.Pieces.Single(piece => piece.Piece == RoundRules.Current.Tray.ToTurn);
        Assert.Equal(4, piece.BlockId);
        Assert.InRange(Vector2.Distance(Hand, piece.Owner.WorldPosition), 0, 60);

        game.Click(piece.Owner.WorldPosition);
        game.Run(0.5);
        Assert.Equal(default, Hand);
        // The turn alone is not counted; the number rises when the turned piece lies on the board.
        Assert.Equal(0, RecordData.hData.userotate_flippedfit);
        var (x, y) = Fits.Places(RecordData.hData.chessData, piece.Piece.Shape).First();
        // positionIndex is -1 for the first slot, where Place counts from 0.
        game.Place(piece.positionIndex + 1, x, y);
        Assert.Equal(1, RecordData.hData.userotate_flippedfit);
    }

    /// <summary>The guide keeps its distance from what the player saw last. By then the tray's own paw is there.</summary>
    [Fact]
    public void The_first_guide_to_the_tool_has_the_only_paw()
    {
        RecordData.hData.rotateBlockGroupCount = 3;
        game.Lay([1, 0, 0], BoardPicture.Crowded.Replace("####.#####", "#.##.#####").Replace("########.#", "#.######.#"));
        PopupManger.Instance.Gate.Ask(new(OpeningRank.Reward, static () => { }));
        game.Place(0, 4, 8);
        game.Run(1.5);
        Assert.NotEqual(default, Hand);

        game.Run(8);
        var guide = game.Stage.GetAll<GuideManager>().Single();
        // The whole stage is searched here, not just the effect layer, so a paw left over from the
        // tray would show up as a second entry.
        Assert.Equal([guide.Hand], game.Stage.GetAll<GuideHand>().Where(static hand => hand.Owner.ActiveInTree));
    }
}
