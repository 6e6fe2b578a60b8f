/*
 * Plays 250 turns of random acts on a whole game and compares the scene with the record after
 * each. A turn does one to six acts, lets go of the pointer, waits until the animations are over
 * and then collects from Wrong whatever doesn't agree. The acts go through Do, which notes them,
 * so that a failure tells what led to it. Seeds make the choices repeatable, and all of them must
 * come from the one random field to stay so.
 */
using System.Numerics;
using Patio.Engine;
using ZaroRivi.Block;

namespace Patio.Game.Tests;

/// <summary>
/// A child at the mouse: half drags, taps on pieces that still move, a second finger, a window that is pulled about, moves taken back
/// and rounds begun anew at any moment, while tiles clear and come in each of the ways that the settings know.
/// </summary>
public sealed class ClumsyHandTests : IDisposable
{
    /// <summary>Looks that only settings bring, all at once.</summary>
    private const string looks = """
        {"settings": {"Application.Tiles.White": "true", "Application.Rotate.sparks": "true", "Application.Bonus.Progress": "true"},
         "topics": {"topic-bestscore": {"roundstart_hint_show_strategy": {"combo_score_effect": "bright"}}}}
        """;

    /// <summary>
    /// Across a picture 1080 wide, from its left edge; Slot moves them to coordinates around the
    /// centre. The last is the hold slot, so Slot(3) is 382, -633.
    /// </summary>
    private static readonly int[] slots = [163, 413, 663, 922];

    /// <summary>Clears, turns and stars go on for that long.</summary>
    private const double secondsToRest = 1.8;

    private readonly PlayedGame game = new();
    private readonly List<string> done = [];
    private Random random = new(0);

    private static RecordData.HighFrequencyData Record => RecordData.hData;

    private static ChessManager Bed => ChessManager.Instance;

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4, looks)]
    public void Whatever_a_hand_does_screen_and_record_agree_once_it_lets_go(int seed, string settings = "{}")
    {
        random = new(seed);
        game.Settings = settings;
        for (var turn = 0; turn < 250; turn++)
        {
            // Begins afresh at turns 0, 50, 100, 150 and 200, besides whenever a round is over, so
            // that no crowded board lasts for the whole test.
            if (turn % 50 == 0) BeginRound();
            done.Clear();
            for (var acts = random.Next(1, 7); acts > 0; acts--) Act();
            // Drag leaves the button down one time in four, and a held piece could not be at home.
            if (game.Stage.Pointer.IsDown) game.Release();
            PopupManger.Instance.recyclePopLayer(DudoZuza.PopupShop);
            game.Run(secondsToRest);
            game.RunUntil(static () => HotFixTag.TopProgress.Instance!.allProgressList.Count == 0);
            game.TakeReward();
            if (RoundRules.Current.Tray.IsOver) BeginRound();

            var wrong = Wrong().Distinct().ToList();
            Assert.True(wrong.Count == 0, $"Turn {turn}: {string.Join(", ", wrong)} after {string.Join(", ", done)}");
        }

        // Guards against a run that proves nothing: enough pieces must have been placed, held and
        // turned by the acts.
        Assert.True(Record.sumPlaceBlockCount > 100 && RecordData.lData.LtAddHoldCount > 2 && Record.sumRotateUserCount > 2);
    }

    private static IEnumerable<string> Wrong()
    {
        if (Bed.isDownTarget) yield return "a piece is held";
        for (var cell = 0; cell < 100; cell++)
        {
            // Cell 37 is column 3, row 7.
            var (x, y) = (cell / 10, cell % 10);
            var tile = Bed.chessObject[x, y];
            // A tile must exist exactly where the code isn't 0; either one without the other is
            // wrong.
            if (tile is null != (Record.chessData[x, y] == 0)) yield return $"tile {x} {y} isn't what the board holds";
            else if (tile is not null && !LiesStill(tile.Owner, Bed.Grid.Centre(x, y), 1)) yield return $"tile {x} {y} doesn't lie in its cell";
            if (tile is not null && !Shows(tile, Record.chessData[x, y])) yield return $"tile {x} {y} looks like {tile.blockTag} and is {Record.chessData[x, y]}";
            if (tile?.Art.Name is "lit" or "grey") yield return $"tile {x} {y} is {tile.Art.Name}";
        }

        // The loop above sees only tiles that chessObject knows. Counting the blocks in the layer
        // also finds those left behind in the scene.
        if (LayerManager.Instance.chessBoardLayer.GetAll<Block>().Count != Record.chessData.Cast<int>().Count(code => code != 0)) yield return "a tile is lost on the bed";
        if (HoldBottomStage.Instance!.backups.holdBlockOpacity.Active) yield return "the hold slot shines";

        var tray = RoundRules.Current.Tray;
        if (!HoldBottomStage.Instance.Shown().Select(piece => piece.Piece).SequenceEqual(tray.All)) yield return "other pieces are seen than lie in the tray";
        foreach (var piece in HoldBottomStage.Instance.Shown())
        {
            // The piece in the hold slot has index 2 and is saved apart. The others are saved one
            // place further on, as their indices begin at -1.
            var saved = piece.positionIndex == 2 ? Record.holdBottomBlock[0] : Record.bottomBlock[piece.positionIndex + 1];
            if (saved != piece.Piece.Entry.ToString()) yield return $"{piece.Piece.Entry} is saved as {saved}";
            // Shapes that are 5 wide or high rest at a smaller scale than the others.
            if (!LiesStill(piece.Owner, piece.initPosition, piece.Piece.Shape is { Width: < 5, Height: < 5 } ? 0.5f : 0.38f)) yield return $"{piece.Piece.Entry} isn't at home";
            if (!piece.blocks.All(tile => LiesStill(tile.Owner, tile.TouchStartPosition, 1))) yield return $"{piece.Piece.Entry} is in disorder";
            // Pairs tiles with cells by position, so both lists must keep the same order.
            if (!piece.blocks.Zip(piece.Piece.At(0, 0).Cells).All(static tile => Shows(tile.First, tile.Second.Code))) yield return $"{piece.Piece.Entry} carries something else";
            // Grey has to be the opposite of fitting; equal values mean that the colour was not
            // updated after the last change.
            if (piece.IsSetGray == tray.Fits(piece.Piece)) yield return $"{piece.Piece.Entry} has the wrong colour";
            if (piece.Piece.IsTurned && !BlockGroupRotate.Instance!.rotateSwitch) yield return $"{piece.Piece.Entry} is still turned";
        }
    }

    /// <summary>
    /// The star must show for the star's code and for no other. A tile without such a child counts
    /// as showing none.
    /// </summary>
    private static bool Shows(Block tile, int code) => tile.blockTag == code && tile.Owner.Find("gold-star") is { Active: true } == (code == (int)BlockType.Star);

    private static bool LiesStill(SceneObject thing, Vector2 place, float scale) =>
        Vector2.Distance(thing.Position, place) < 0.01f && Math.Abs(thing.Scale.X - scale) < 0.001f && thing.Rotation == 0;

    private void BeginRound()
    {
        (Record.rotateBlockGroupCount, Record.randomShowStarId) = (20, new() { [random.Next(-1, 2)] = 0 });
        game.Lay([8, 1, 28]);
        game.Run(1);
    }

    private void Act()
    {
        // The 22 numbers are weights: 0 to 5 place a piece well, which keeps the round going,
        // while a resize comes up once in 22.
        switch (random.Next(22))
        {
            case < 6: PlaceWell(); break;
            case < 9: Drag(Somewhere(), Somewhere()); break;
            case 9: Drag(Slot(random.Next(3)), Slot(3)); break;
            case 10 or 11: Drag(Slot(random.Next(4)), null); break;
            case 12: Do("touches with another finger", TouchAgain); break;
            case 13: Do("resizes", () => game.Stage.Resize(random.Next(360, 1200), random.Next(640, 1500))); break;
            case 14: Do("presses the rotate button", () => Drag(game.Find("rotate-button").WorldPosition, null)); break;
            case 16 or 17: Do("turns", Turn); break;
            case 15: Do("minimises", Minimise); break;
            case 18 or 19: Do("takes back", static () => Revoke.Instance!.revoke(true)); break;
            case 20: Do("begins anew", GameScene.Instance.ReplayGame); break;
            case 21: Do("changes the settings", ChangeSettings); break;
        }

        // Half of the acts are followed at once by the next, the others after up to 0.4 seconds,
        // so acts also land in the middle of an animation.
        if (random.Next(2) == 0) game.Run(random.NextDouble() * 0.4);
    }

    private void PlaceWell()
    {
        if (game.Pieces.FirstOrDefault(piece => RoundRules.Current.Tray.Fits(piece.Piece)) is not { } piece || game.Stage.Pointer.IsDown) return;
        var shape = piece.Piece.Shape;
        // Takes the place that completes the most lines, as random drops would seldom clear any.
        var (x, y) = Fits.Places(Record.chessData, shape).MaxBy(place => FullLines.Through(Record.chessData, shape.At(place.X, place.Y).Ascending).Count);
        Do($"places {shape.Id} on {x} {y}", () =>
        {
            game.Press(piece.Owner.WorldPosition);
            // The first tile lies off the middle of its piece. Taking that offset from the cell's
            // centre gives the point where the piece itself has to be.
            var target = LayerManager.Instance.chessBoardLayer.ToWorld(Bed.Grid.Centre(x, y)) - piece.blocks[0].TouchStartPosition;
            // The piece need not be where the pointer is, so each try moves the pointer by what
            // the piece still lacks. It stops early when the piece has let go of the pointer.
            for (var tries = 0; tries < 8 && piece.pointerId != BlockGroup.NoPointer; tries++) game.MoveTo(game.Stage.Pointer.Position + target - piece.Owner.WorldPosition, 0.03);
            game.Release();
        });
    }

    private void Drag(Vector2 from, Vector2? to) => Do(to is null ? $"taps {from}" : $"drags {from} to {to}", () =>
    {
        // A press left over from an earlier act is carried on instead of starting a second one.
        if (!game.Stage.Pointer.IsDown) game.Press(from);
        if (to is { } end) game.MoveTo(end, random.Next(3) * 0.1);
        if (random.Next(4) > 0) game.Release();
    });

    private void TouchAgain()
    {
        // The first finger may still hold a piece; the other id keeps the two apart.
        game.Stage.Pointer.Down(game.Stage.ToPixels(Somewhere()), id: 1);
        game.Step();
        game.Stage.Pointer.Up(game.Stage.ToPixels(Somewhere()), id: 1);
        game.Step();
    }

    private void Minimise()
    {
        game.Stage.Pause(true);
        game.Stage.Pause(false);
    }

    private void Turn()
    {
        if (game.Stage.Pointer.IsDown || game.Pieces.Count == 0) return;
        // Clicks on a piece turn it only while the switch is on, so it is turned on first and left
        // on.
        if (!BlockGroupRotate.Instance!.rotateSwitch) BlockGroupRotate.Instance.RotateClickEvent();
        var piece = game.Pieces[random.Next(game.Pieces.Count)];
        for (var clicks = random.Next(1, 4); clicks > 0; clicks--) game.Click(piece.Owner.WorldPosition);
        // Without the pause the piece is placed while it may still be turning.
        if (random.Next(2) == 0) game.Run(0.5);
        PlaceWell();
    }

    private void ChangeSettings()
    {
        // The upper bounds are exclusive: 0 to 5, 0 or 1, and 0 to 4.
        var ways = BlockGroupMoveData.Instance;
        (ways.BlockDestroyType, ways.BlockDestroyAnimationType, ways.ShowBlockGroupEntranceType) = (random.Next(6), random.Next(2), random.Next(5));
    }

    private void Do(string what, Action act)
    {
        done.Add(what);
        act();
    }

    /// <summary>
    /// Aims at a slot half of the time, since a point from the whole range would rarely hit a
    /// piece.
    /// </summary>
    private Vector2 Somewhere() => random.Next(2) == 0 ? Slot(random.Next(4)) : new(random.Next(-600, 600), random.Next(-1000, 1000));

    private static Vector2 Slot(int slot) => new(slots[slot] - 540, 960 - 1593);
}
