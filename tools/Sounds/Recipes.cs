using static Patio.Sounds.Things;

namespace Patio.Sounds;

/// <summary>Every sound of the game: what happens in it, and how loud it is beside the placing of a tile.</summary>
public static partial class Recipes
{
    private const double C = 523.25, D = 587.33, E = 659.26, G = 783.99, A = 880;

    /// <summary>How hard a tile lands beside the glasses that answer it.</summary>
    private const double Landing = 1.6;

    /// <summary>No two of a set are equal: one rings longer, one has more of a high tone.</summary>
    private static readonly Body[] glasses =
    [
        Glass,
        Glass with { Modes = [new(1, 1, 1.1), new(2.26, 0.35, 0.7), new(4.1, 0.55, 0.3)] },
        Glass with { Modes = [new(1, 1, 0.85), new(2.4, 0.8, 0.5), new(4.45, 0.2, 0.3), new(6.9, 0.25, 0.2)] },
        Glass with { Unevenness = 0.008, Modes = [new(1, 1, 0.95), new(2.32, 0.5, 0.9), new(4.3, 0.3, 0.45)] },
    ];

    /// <summary>Each clear in a row climbs one of these.</summary>
    private static readonly double[] steps = [C, D, E, G, A, 2 * C, 2 * D];

    public static IEnumerable<Recipe> All() =>
    [
        new("lift", -8, Lift()),
        new("place", 0, Place()),
        new("return", -4, Return()),
        new("refuse", -4, Refuse()),
        new("hold", -3, Hold()),
        new("turn", -7, Turn()),
        .. steps.Select((_, step) => new Recipe($"clear-{step + 1}", 1, Clear(step))),
        .. "bcd".Select((letter, take) => new Recipe($"clear-1{letter}", 1, Clear(0, take + 1))),
        .. Enumerable.Range(2, 4).Select(lines => new Recipe($"combo-{lines}", 1.5 + lines / 2.0, Combo(lines))),
        new("crack", -8, Crack()),
        new("button", -8, Button()),
        new("popup", -7, Popup()),
        new("star", -4, Star()),
        new("best", 4, Best()),
        new("best-bell", -4, BestBell()),
        new("round-start", -5, RoundStart()),
        new("out-of-moves", -4, OutOfMoves()),
        new("round-over", -1, RoundOver()),
        new("round-over-best", 2, RoundOverBest()),
        new("count", -12, Count(), IsLoop: true),
        new("rotation-won", -5, RotationWon()),
        new("progress", -9, Progress()),
        new("box-open", -4, BoxOpen()),
        new("fly", -10, Fly()),
        new("jewel", -5, Jewel()),
        new("apple", -5, Apple()),
        new("bird", -7, Bird()),
        new("goal", -3, Goal()),
        new("countdown", -5, Countdown()),
        new("level-won", 2, LevelWon()),
        .. Music(),
        .. Moments(),
        .. Levels(),
        .. Story(),
    ];

    /// <summary>A tile is drawn off the stone.</summary>
    private static Sound Lift() => StoneFace.Rubbed(0.075, Stroke).InCourtyard();

    /// <summary>One edge of the tile touches the limestone, then its whole face, and the stone takes up the ring.</summary>
    private static Sound Place() => Tile.Damped(0.7).Struck(Touch.Porcelain).Times(0.4)
        .And(Tile.At(1390).Damped(0.55).Struck(Touch.Porcelain, 3), 0.012)
        .And(Limestone.Struck(Touch.Wood), 0.0135, 0.45)
        .InCourtyard();

    /// <summary>The tile slides back into the tray and comes to rest at its rim.</summary>
    private static Sound Return() => StoneFace.Rubbed(0.14, Stroke, 4000).Times(0.7)
        .And(Tile.At(1180).Damped(0.4).Struck(Touch.Wood), 0.13, 0.7)
        .And(Limestone.At(230).Struck(Touch.Wood), 0.13, 0.4)
        .InCourtyard();

    /// <summary>A knuckle on a flower pot: no room here.</summary>
    private static Sound Refuse() => ClayPot.Struck(Touch.Knuckle).InCourtyard();

    /// <summary>The tile is laid into its niche, on cloth.</summary>
    private static Sound Hold() => Tile.At(1180).Damped(0.6).Struck(Touch.Felt)
        .And(Limestone.At(300).Struck(Touch.Felt), 0.004, 0.4)
        .InCourtyard();

    /// <summary>The tile turns on the spot.</summary>
    private static Sound Turn() => StoneFace.At(760).Rubbed(0.09, Stroke)
        .And(Tile.At(1650).Damped(0.4).Struck(Touch.Wood), 0.085, 0.6)
        .InCourtyard();

    /// <summary>The tile lands as on any other move, a glass answers, and water runs over both.</summary>
    /// <param name="take">The first step is heard so often that it has several: other glasses of the same tone, and other water.</param>
    private static Sound Clear(int step, int take = 0) => Place().Times(Landing)
        .And(glasses[take].At(steps[step]).Struck(Touch.Wood, take + 1), 0.03 + 0.005 * take)
        .And(Water.Ripple(0.42 + 0.04 * take, 16 + 2 * step, take: step + 1 + 50 * take), 0.06, 0.3)
        .InCourtyard();

    /// <summary>A glass for every line, a third or so apart, the last and highest one the loudest, and more water.</summary>
    private static Sound Combo(int lines) => Place().Times(Landing)
        .And(Row(0.045, 0.35, [.. new[] { C, E, G, 2 * C, 2 * E }.Take(lines)]), 0.03)
        .And(Water.Ripple(0.5, 16 + 8 * lines, take: lines), 0.06, 0.3)
        .InCourtyard();

    /// <summary>A hand runs along a row of glasses.</summary>
    private static Sound Glasses(double apart, params double[] tones) => Row(apart, -0.12, tones);

    private static Sound Row(double apart, double swell, double[] tones) => tones
        .Select((tone, i) => Glass.At(tone).Struck(Touch.Wood, i + 1).Times(1 + swell * i))
        .Select((sound, i) => new Sound([]).And(sound, apart * i))
        .Aggregate((all, next) => all.And(next));

    /// <summary>A clay lid gives way and its shards settle.</summary>
    private static Sound Crack()
    {
        var chance = new Random(4);
        var crack = ClayPot.At(310).Damped(0.5).Struck(Touch.Wood);
        for (var i = 0; i < 9; i++)
        {
            var shard = ClayPot.At(chance.Between(500, 1100)).Damped(0.4).Struck(Touch.Wood, i);
            crack = crack.And(shard, 0.004 + 0.13 * Math.Pow(i / 9.0, 1.4) + chance.Between(0, 0.008), 0.7 * Math.Pow(0.78, i));
        }

        return crack.InCourtyard();
    }

    /// <summary>A fingertip on a cup.</summary>
    private static Sound Button() => Cup.Damped(0.6).Struck(Touch.Fingertip).InCourtyard(0.2);

    /// <summary>A cup is put on its saucer.</summary>
    private static Sound Popup() => Cup.At(E).Struck(Touch.Felt)
        .And(Cup.At(2 * C).Damped(1.6).Struck(Touch.Felt), 0.028, 0.7)
        .InCourtyard();

    /// <summary>One small bell.</summary>
    private static Sound Star() => Bell.Struck(Touch.Porcelain).InCourtyard();

    /// <summary>The whole row of glasses, up to the bell at its end.</summary>
    private static Sound Best() => Glasses(0.07, C, E, G, 2 * C)
        .And(Bell.At(2 * C).Struck(Touch.Felt), 0.28, 0.7)
        .And(Water.Ripple(0.6, 30, take: 7), 0.1, 0.25)
        .InCourtyard();

    /// <summary>Two bells that hang side by side.</summary>
    private static Sound BestBell() => Bell.At(G).Struck(Touch.Felt)
        .And(Bell.At(2 * C).Struck(Touch.Felt), 0.13)
        .InCourtyard();

    /// <summary>Three tiles are dealt into the tray.</summary>
    private static Sound RoundStart() => Tap(1180, 1).And(Tap(1320, 2), 0.1, 0.9).And(Tap(1480, 3), 0.19).InCourtyard();

    private static Sound Tap(double pitch, int take) => Tile.At(pitch).Damped(0.7).Struck(Touch.Wood, take)
        .And(Limestone.Struck(Touch.Wood, take), 0, 0.35);

    /// <summary>Two flower pots, the larger one last.</summary>
    private static Sound OutOfMoves() => ClayPot.At(G / 2).Struck(Touch.Knuckle)
        .And(ClayPot.At(E / 2).Struck(Touch.Knuckle, 2), 0.16, 0.9)
        .InCourtyard();

    /// <summary>A bowl is struck and sinks into the water, a fifth down; there it is touched once more.</summary>
    private static Sound RoundOver() => WaterBowl.At(G / 2).Damped(0.7).Struck(Touch.Felt)
        .Bent(time => 1 - Smooth((time - 0.18) / 0.42) / 3)
        .And(WaterBowl.At(C / 2).Damped(0.65).Struck(Touch.Felt, 2), 0.56, 0.5)
        .And(Water.Ripple(0.8, 24, 300, 1100, 5), 0.2, 0.25)
        .InCourtyard();

    /// <summary>The bowl that ends a round, but the glasses join in and a bell has the last word.</summary>
    private static Sound RoundOverBest() => WaterBowl.At(C / 2).Struck(Touch.Felt).Times(0.6)
        .And(Glasses(0.11, G, 2 * C, 2 * E), 0.12, 0.7)
        .And(Bell.At(2 * G).Struck(Touch.Felt), 0.48, 0.5)
        .And(Water.Ripple(0.9, 40, take: 9), 0.1, 0.22)
        .InCourtyard();

    /// <summary>Fingertips patter on a cup. The game loops it twice as fast, hence the half speed.</summary>
    private static Sound Count()
    {
        var patter = new Sound([]);
        for (var i = 0; i < 6; i++) patter = patter.And(Cup.At(i % 2 == 0 ? 1180 : 1320).Damped(0.5).Struck(Touch.Fingertip, i), i / 12.0, i % 3 == 0 ? 1 : 0.75);
        return patter.Bent(_ => 0.5).Looped(1);
    }

    /// <summary>A tile turns, and a bell says that it was free.</summary>
    private static Sound RotationWon() => Turn().And(Bell.At(G).Damped(0.7).Struck(Touch.Felt), 0.1, 0.5).InCourtyard(0.2);

    /// <summary>A pebble more in the cup.</summary>
    private static Sound Progress() => Cup.At(A).Struck(Touch.Wood).And(Tile.At(2 * A).Damped(0.3).Struck(Touch.Porcelain), 0.018, 0.4).InCourtyard();

    /// <summary>The lid is pushed off a stone box, and something in it rings.</summary>
    private static Sound BoxOpen() => StoneFace.At(430).Rubbed(0.2, Stroke).Times(0.8)
        .And(Limestone.Struck(Touch.Wood), 0.2, 0.5)
        .And(Glasses(0.06, G, 2 * C), 0.23, 0.5)
        .InCourtyard();

    /// <summary>A splash on its way, made at half speed like <see cref="Count"/>.</summary>
    private static Sound Fly() => Water.Ripple(0.25, 24, 900, 2600, 11).Bent(_ => 0.5);

    /// <summary>A cut stone is laid on the limestone.</summary>
    private static Sound Jewel() => Glass.At(2 * A).Damped(0.45).Struck(Touch.Porcelain)
        .And(Tile.At(1900).Damped(0.4).Struck(Touch.Porcelain), 0.022, 0.5)
        .InCourtyard();

    /// <summary>An apple drops into a clay bowl.</summary>
    private static Sound Apple() => ClayPot.At(E / 2).Struck(Touch.Knuckle).And(ClayPot.At(G / 2).Damped(0.6).Struck(Touch.Knuckle, 3), 0.07, 0.35).InCourtyard();

    /// <summary>The bird on the rim of the fountain: two quick notes of thin glass.</summary>
    private static Sound Bird() => Glasses(0.07, 2 * E, 2 * G).Bent(time => 0.94 + 0.06 * Smooth(time / 0.06)).InCourtyard();

    /// <summary>A glass and a bell agree.</summary>
    private static Sound Goal() => Glass.At(2 * C).Struck(Touch.Wood).And(Bell.At(2 * G).Struck(Touch.Felt), 0.09, 0.6).InCourtyard();

    /// <summary>One more drop falls into the bowl.</summary>
    private static Sound Countdown() => WaterBowl.At(C).Damped(0.25).Struck(Touch.Felt).And(Water.Ripple(0.05, 3, 900, 1500, 2), 0.01, 0.4).InCourtyard();

    /// <summary>Bowl, glasses and bells, each waiting for the one before.</summary>
    private static Sound LevelWon() => WaterBowl.At(C / 2).Damped(0.7).Struck(Touch.Felt).Times(0.6)
        .And(Glasses(0.1, C, G, 2 * C, 2 * D), 0.05, 0.8)
        .And(Bell.At(2 * E).Struck(Touch.Felt), 0.48, 0.6)
        .InCourtyard();

    /// <summary>A movement of the hand from rest to rest, quickest in the middle.</summary>
    private static double Stroke(double done) => Math.Sin(Math.PI * Math.Pow(done, 0.8));

    private static double Smooth(double done) => Math.Clamp(done, 0, 1) is var part ? part * part * (3 - 2 * part) : 0;
}
