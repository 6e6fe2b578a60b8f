using static Patio.Sounds.Things;

namespace Patio.Sounds;

/// <summary>Places that grow whole again.</summary>
public static partial class Recipes
{
    private static IEnumerable<Recipe> Story() =>
    [
        new("mended", -2, Mended()),
        new("broom", -7, Broom()),
        new("thanks", -3, Thanks()),
        new("lock-open", -5, LockOpen()),
        new("place-done", 1, PlaceDone()),
    ];

    /// <summary>The thing sits where it belongs, and shakes off its dust.</summary>
    private static Sound Mended() => Place().Times(0.6)
        .And(StoneFace.At(900).Rubbed(0.25, Stroke, 9000), 0.02, 0.3)
        .And(Glasses(0.08, C, G, 2 * E), 0.12, 0.7)
        .InCourtyard();

    /// <summary>Three strokes over the floor, as the drawing has them.</summary>
    private static Sound Broom() => Enumerable.Range(0, 3).Aggregate(new Sound([]), static (all, stroke) =>
        all.And(Mouth.At(760).Rubbed(0.75, Stroke, 26000), 0.15 + 1.2 * stroke)
            .And(StoneFace.At(520).Rubbed(0.7, Stroke, 3000), 0.18 + 1.2 * stroke, 0.25))
        .InCourtyard(0.25);

    /// <summary>The sun comes in: a bowl hums, and glasses far away answer.</summary>
    private static Sound Thanks() => WaterBowl.At(C / 2).Damped(0.7).Struck(Touch.Felt).Times(0.6)
        .And(Glasses(0.14, E, G, 2 * C, 2 * D), 0.1, 0.55)
        .And(Water.Ripple(0.6, 22, take: 41), 0.2, 0.2)
        .InCourtyard();

    /// <summary>The key turns in a small brass lock, and the bow springs up.</summary>
    private static Sound LockOpen() => Cup.At(1850).Damped(0.3).Struck(Touch.Porcelain)
        .And(Cup.At(1500).Damped(0.4).Struck(Touch.Wood, 2), 0.09, 0.7)
        .And(Bell.At(2 * G).Damped(0.35).Struck(Touch.Quill), 0.2, 0.5)
        .InCourtyard();

    /// <summary>Everything in the place rings once, from the pot on the floor to the bell under the roof.</summary>
    private static Sound PlaceDone() => WaterBowl.At(C / 2).Damped(0.7).Struck(Touch.Felt).Times(0.6)
        .And(Glasses(0.1, C, E, G, 2 * C), 0.05, 0.7)
        .And(Bell.At(G).Struck(Touch.Felt), 0.5, 0.5).And(Bell.At(2 * C).Struck(Touch.Felt, 2), 0.66, 0.6)
        .InCourtyard();
}
