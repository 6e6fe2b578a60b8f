using static Patio.Sounds.Things;

namespace Patio.Sounds;

/// <summary>What is heard while the player watches the cat: small sounds, some way off, each of a single thing.</summary>
public static partial class Recipes
{
    private static IEnumerable<Recipe> Moments() =>
    [
        new("lap", -10, Water.Ripple(0.05, 5, 700, 2000, 21).InCourtyard()),
        new("drop", -10, Water.Drop(2 * C).And(Water.Drop(3.1 * C), 0.035, 0.3).InCourtyard(0.9)),
        new("drop-on-leaf", -10, Leaf.Struck(Touch.Fingertip).And(Water.Drop(1900), 0.004, 0.15).InCourtyard()),
        new("drop-on-stone", -9, Limestone.At(620).Damped(0.5).Struck(Touch.Knuckle).And(Water.Ripple(0.03, 4, 1400, 3000, 22), 0.002, 0.35).InCourtyard()),
        new("drop-on-fur", -9, Fruit.At(260).Damped(0.6).Struck(Touch.Fingertip).And(Water.Ripple(0.04, 3, 900, 1500, 23), 0.004, 0.15).InCourtyard()),
        new("lemon", -6, Fruit.Struck(Touch.Fingertip).And(Limestone.Damped(0.6).Struck(Touch.Felt), 0, 0.3).InCourtyard()),
        new("pat", -8, Pat()),
        new("lantern", -8, Lantern()),
        new("yawn", -12, Yawn()),
    ];

    /// <summary>A paw meets a lemon, and the lemon rolls off over the stone.</summary>
    private static Sound Pat() => Fruit.At(210).Struck(Touch.Fingertip)
        .And(StoneFace.At(380).Rubbed(0.5, done => Math.Pow(1 - done, 1.5) * Smooth(done / 0.1), 1500), 0.03, 0.5)
        .InCourtyard();

    /// <summary>A flame takes hold of the wick, and the glass around it warms.</summary>
    private static Sound Lantern() => Mouth.At(420).Rubbed(0.22, Stroke, 20000).Times(0.5)
        .And(Glass.Damped(0.7).Struck(Touch.Felt), 0.08, 0.6)
        .InCourtyard(0.6);

    /// <summary>In, a little hold, and out with a sigh.</summary>
    private static Sound Yawn() => Mouth.Rubbed(0.5, Stroke, 30000).Times(0.5)
        .And(Mouth.Rubbed(0.7, done => Smooth(done / 0.15) * Math.Pow(1 - done, 1.2), 30000).Bent(time => 1.15 - 0.4 * Smooth(time / 0.7)), 0.55)
        .InCourtyard(0.25);
}
