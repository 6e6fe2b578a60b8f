using static Patio.Sounds.Things;

namespace Patio.Sounds;

/// <summary>Levels, jars, pictures, and the help that a player may take.</summary>
public static partial class Recipes
{
    private static IEnumerable<Recipe> Levels() =>
    [
        new("undo", -5, Undo()),
        new("second-chance", -1, SecondChance()),
        new("hint", -7, Hint()),
        new("jar-shake", -8, JarShake()),
        new("jar-open", -4, JarOpen()),
        new("jar-gift", -5, JarGift()),
        new("counted", -7, Counted()),
        new("medal", 1, Medal()),
        new("level-lost", -4, LevelLost()),
        new("day-won", -5, DayWon()),
        new("snap", -2, Snap()),
        new("picture-done", 1, PictureDone()),
    ];

    /// <summary>A clear, backwards: the water gathers, and the tiles are back in their bed one after the other.</summary>
    private static Sound Undo() => Water.Ripple(0.3, 18, take: 31).Reversed().Times(0.55)
        .And(Tap(1480, 1), 0.2, 0.6).And(Tap(1320, 2), 0.26, 0.7).And(Tap(1180, 3), 0.32)
        .InCourtyard();

    /// <summary>The water bowl rises a fifth out of the water, where the end of a round lets it sink.</summary>
    private static Sound SecondChance() => WaterBowl.At(C / 2).Damped(0.6).Struck(Touch.Felt)
        .Bent(time => 1 + Smooth((time - 0.08) / 0.3) / 2).Times(0.6)
        .And(Glasses(0.09, G, 2 * C, 2 * E), 0.38, 0.6)
        .And(Water.Ripple(0.7, 34, take: 32), 0.1, 0.25)
        .InCourtyard();

    /// <summary>A fingernail touches the glass beside the right place, twice.</summary>
    private static Sound Hint() => Glass.At(G).Damped(0.4).Struck(Touch.Felt)
        .And(Glass.At(2 * D).Damped(0.6).Struck(Touch.Felt, 2), 0.11)
        .InCourtyard();

    /// <summary>Something in the jar wants out: the lid rattles on its rim.</summary>
    private static Sound JarShake()
    {
        var chance = new Random(33);
        var rattle = new Sound([]);
        for (var i = 0; i < 9; i++)
            rattle = rattle.And(ClayPot.At(i % 2 == 0 ? 690 : 820).Damped(0.4).Struck(Touch.Wood, i), 0.045 * i + chance.Between(0, 0.01), 0.4 + 0.6 * Math.Sin(Math.PI * (i + 1) / 10));
        return rattle.InCourtyard();
    }

    /// <summary>The lid leaves the jar, which hums after it, and lands on the stone.</summary>
    private static Sound JarOpen() => ClayPot.At(G / 2).Damped(1.6).Struck(Touch.Knuckle).Bent(time => 0.8 + 0.2 * Smooth(time / 0.05))
        .And(Glass.At(G).Damped(0.5).Struck(Touch.Felt), 0.03, 0.9)
        .And(Tap(980, 4), 0.25, 0.5).And(Tap(1040, 5), 0.33, 0.25)
        .InCourtyard();

    /// <summary>What was in the jar rises into the light.</summary>
    private static Sound JarGift() => Glasses(0.06, C, G, 2 * C).Times(0.7)
        .And(Bell.At(G).Damped(0.8).Struck(Touch.Felt), 0.2, 0.6)
        .InCourtyard();

    /// <summary>One more bead falls to the others in a saucer.</summary>
    private static Sound Counted() => Cup.At(2 * C).Damped(1.5).Struck(Touch.Porcelain)
        .And(Tile.At(2 * E).Damped(0.5).Struck(Touch.Porcelain), 0.03, 0.35)
        .InCourtyard();

    /// <summary>The medal is laid into its bed of stone, and every bell of the house is glad.</summary>
    private static Sound Medal() => Place().Times(0.4)
        .And(WaterBowl.At(C / 2).Damped(0.6).Struck(Touch.Felt), 0.02, 0.2)
        .And(Bell.At(C).Struck(Touch.Felt), 0.1, 0.5).And(Bell.At(E).Struck(Touch.Felt, 2), 0.24, 0.5).And(Bell.At(G).Struck(Touch.Felt, 3), 0.38, 0.6)
        .InCourtyard();

    /// <summary>Two strings of the lute, the second one lower: well, tomorrow.</summary>
    private static Sound LevelLost() => Gut.At(E).Damped(0.4).Struck(Touch.Felt)
        .And(Gut.At(C).Damped(0.5).Struck(Touch.Felt, 2), 0.26)
        .And(Gut.At(C / 2).Damped(0.4).Struck(Touch.Felt, 3), 0.28, 0.5)
        .And(Belly.Struck(Touch.Fingertip), 0.26, 0.3)
        .InCourtyard();

    /// <summary>A tile finds its day in the calendar, and a glass beside it takes note.</summary>
    private static Sound DayWon() => Tap(1320, 6).And(Glass.At(2 * C).Damped(0.6).Struck(Touch.Felt), 0.07, 0.6).InCourtyard();

    /// <summary>Two edges of porcelain meet and sit.</summary>
    private static Sound Snap() => Tile.At(1900).Damped(0.3).Struck(Touch.Porcelain).Times(0.7)
        .And(Tile.At(1560).Damped(0.5).Struck(Touch.Porcelain, 2), 0.022)
        .And(Limestone.Struck(Touch.Wood), 0.022, 0.4)
        .InCourtyard(0.25);

    /// <summary>Light runs over the glaze from left to right, and touches a glass at every column of the picture.</summary>
    private static Sound PictureDone() => Glasses(0.11, C, D, E, G, A, 2 * C, 2 * D, 2 * E).Times(0.7)
        .And(WaterBowl.At(C / 2).Damped(0.6).Struck(Touch.Felt), 0, 0.7)
        .And(Bell.At(2 * C).Struck(Touch.Felt), 0.92, 0.7)
        .InCourtyard();
}
