/*
 * Turns the elapsed part of a movement into the part of the way covered, by a function that each
 * ease wraps. The ready-made eases are built from their "In" form, which Out and InOut mirror.
 * Parse looks a text up among them by reflection and otherwise hands four numbers to Curve, which
 * solves a Bezier curve anew at each call. Callers read every ease through At, which pins both
 * ends.
 */
using System.Globalization;
using System.Reflection;

namespace Patio.Engine;

/// <summary>How a movement spreads over its time: 0 is the start, 1 the end, and it may overshoot in between.</summary>
public sealed class Ease
{
    private const float BackPull = 1.70158f;

    public static readonly Ease Linear = new(static t => t);

    public static readonly Ease SineIn = new(static t => 1 - MathF.Cos(t * MathF.PI / 2));
    public static readonly Ease SineOut = Out(SineIn);
    public static readonly Ease SineInOut = InOut(SineIn);

    public static readonly Ease QuadIn = new(static t => t * t);
    public static readonly Ease QuadOut = Out(QuadIn);
    public static readonly Ease QuadInOut = InOut(QuadIn);

    public static readonly Ease CubicIn = new(static t => t * t * t);
    public static readonly Ease CubicOut = Out(CubicIn);
    public static readonly Ease CubicInOut = InOut(CubicIn);

    public static readonly Ease QuartIn = new(static t => t * t * t * t);
    public static readonly Ease QuartOut = Out(QuartIn);
    public static readonly Ease QuartInOut = InOut(QuartIn);

    public static readonly Ease QuintIn = new(static t => t * t * t * t * t);
    public static readonly Ease QuintOut = Out(QuintIn);
    public static readonly Ease QuintInOut = InOut(QuintIn);

    public static readonly Ease CircIn = new(static t => 1 - MathF.Sqrt(1 - t * t));
    public static readonly Ease CircOut = Out(CircIn);
    public static readonly Ease CircInOut = InOut(CircIn);

    /// <summary>
    /// Runs backwards first: at 0.5 it gives 0.25 * (1.35079 - 1.70158), about -0.088, and it turns
    /// positive only after about 0.63.
    /// </summary>
    public static readonly Ease BackIn = new(static t => t * t * ((BackPull + 1) * t - BackPull));
    public static readonly Ease BackOut = Out(BackIn);
    public static readonly Ease BackInOut = InOut(BackIn);

    /// <summary>What a movement takes that asks for none.</summary>
    public static readonly Ease Default = QuadOut;

    /// <summary>
    /// Must stay below the public eases: static fields are set in textual order, so one declared
    /// further down would be stored here as null. Default is public too and gets an entry.
    /// </summary>
    private static readonly Dictionary<string, Ease> named = typeof(Ease).GetFields(BindingFlags.Public | BindingFlags.Static)
        .ToDictionary(field => ComponentType.DrawingName(field.Name), field => (Ease)field.GetValue(null)!);

    private readonly Func<float, float> curve;

    public Ease(Func<float, float> curve) => this.curve = curve;

    public float At(float part) => part <= 0 ? 0 : part >= 1 ? 1 : curve(part);

    /// <summary>An authored curve from (0, 0) to (1, 1) with two handles, as vector editors draw it.</summary>
    public static Ease Curve(float x1, float y1, float x2, float y2)
    {
        // Only x, the time, is limited; y may leave 0 to 1, which is how a curve overshoots.
        if (x1 is < 0 or > 1 || x2 is < 0 or > 1) throw new ArgumentException("The handles of an ease can't go back in time");
        return new(part =>
        {
            // Time only ever grows along the curve, so halving finds its place without any special case.
            var (from, to) = (0f, 1f);
            // Twenty halvings narrow the place to less than a millionth.
            for (var i = 0; i < 20; i++)
            {
                var middle = (from + to) / 2;
                if (Bezier(x1, x2, middle) < part) from = middle;
                else to = middle;
            }

            return Bezier(y1, y2, to);
        });
    }

    /// <summary>Reads what a drawing says: a name ("cubic-out") or the four numbers of a curve ("0.3 1.4 0.6 1").</summary>
    public static Ease Parse(string text)
    {
        if (named.TryGetValue(text, out var ease)) return ease;
        var numbers = text.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries);
        var values = new float[4];
        for (var i = 0; i < 4; i++)
        {
            // The count is tested first, so numbers[i] can't run past the end. The decimal sign is
            // a point in any culture, as a comma separates.
            if (numbers.Length != 4 || !float.TryParse(numbers[i], NumberStyles.Float, CultureInfo.InvariantCulture, out values[i]))
                throw new FormatException($"\"{text}\" is no ease: give a name such as \"cubic-out\" or the four numbers of a curve");
        }

        return Curve(values[0], values[1], values[2], values[3]);
    }

    private static Ease Out(Ease ease) => new(t => 1 - ease.curve(1 - t));

    /// <summary>
    /// QuadIn becomes 0.5 * 0.5 / 2 = 0.125 at 0.25, and 1 - 0.125 = 0.875 at 0.75.
    /// </summary>
    private static Ease InOut(Ease ease) => new(t => t < 0.5f ? ease.curve(2 * t) / 2 : 1 - ease.curve(2 - 2 * t) / 2);

    /// <summary>
    /// One coordinate of the curve; the start at 0 adds no term, the end at 1 adds the bare cube.
    /// </summary>
    private static float Bezier(float first, float second, float t)
    {
        var left = 1 - t;
        return 3 * left * left * t * first + 3 * left * t * t * second + t * t * t;
    }
}
