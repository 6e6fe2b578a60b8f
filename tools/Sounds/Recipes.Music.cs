using static Patio.Sounds.Things;

namespace Patio.Sounds;

/// <summary>
/// What the music is made of: one note of each instrument, which the game plays at other pitches. All of it comes from the
/// far end of the courtyard, so that it stays behind whatever the player does.
/// </summary>
public static partial class Recipes
{
    private static IEnumerable<Recipe> Music() =>
    [
        new("courtyard", -17, Fountain(14), IsLoop: true, IsMusic: true),
        new("lute", -6, Lute(G / 2), IsMusic: true),
        new("lute-low", -7, Lute(E / 4), IsMusic: true),
        new("bowl", -8, Bowl(), IsMusic: true),
        new("drum", -9, Drum.Struck(Touch.Felt).Bent(time => 1 + 0.12 * Math.Exp(-time / 0.03)).InCourtyard(0.9), IsMusic: true),
        new("drum-rim", -12, Drum.At(410).Damped(0.3).Struck(Touch.Knuckle).InCourtyard(0.9), IsMusic: true),
    ];

    /// <summary>The fountain at the wall, which never stops. Many small drops and no large one: a drop that stands out would tell where the loop begins.</summary>
    private static Sound Fountain(double seconds) => Water.Stream(seconds, (int)(130 * seconds), 450, 2600)
        .And(StoneFace.At(420).Rubbed(seconds, _ => 0.5, 20000).Dulled(1200), 0, 0.5)
        .InCourtyard(0.6)
        .Looped(seconds);

    private static Sound Lute(double tone) => Gut.At(tone).Struck(Touch.Quill)
        .And(Belly.Struck(Touch.Fingertip), 0, 0.5)
        .InCourtyard(0.9);

    private static Sound Bowl() => WaterBowl.At(C).Damped(1.3).Struck(Touch.Felt).InCourtyard(1.2);
}
