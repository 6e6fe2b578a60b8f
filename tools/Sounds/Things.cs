namespace Patio.Sounds;

/// <summary>
/// What lies about in the courtyard. The ratios are those of real things: square plates, wine glasses, cups, pots, bells
/// and bowls each have their own, and the ear knows them apart by these more than by anything else.
/// </summary>
public static class Things
{
    /// <summary>A glazed tile of a hand's width, held at its rim.</summary>
    public static readonly Body Tile = new(1480, 0.004,
        new(1, 1, 0.11), new(1.47, 0.75, 0.085), new(1.81, 0.55, 0.07), new(2.6, 0.4, 0.05), new(3.9, 0.2, 0.03));

    /// <summary>The limestone bed: thick, heavy, and silent at once.</summary>
    public static readonly Body Limestone = new(265, 0.01,
        new(1, 1, 0.075), new(1.62, 0.8, 0.06), new(2.71, 0.5, 0.045), new(4.3, 0.3, 0.03));

    /// <summary>The face of a stone that another slides over.</summary>
    public static readonly Body StoneFace = new(620, 0.02,
        new(1, 0.5, 0.016), new(1.73, 0.8, 0.012), new(2.9, 0.85, 0.009), new(4.4, 0.45, 0.007), new(6.6, 0.15, 0.005));

    /// <summary>A thin glass with a foot. Its tones lie further and further apart.</summary>
    public static readonly Body Glass = new(523.25, 0.0045,
        new(1, 1, 1), new(2.32, 0.62, 0.62), new(4.25, 0.42, 0.36), new(6.63, 0.2, 0.2));

    /// <summary>A porcelain cup on its saucer.</summary>
    public static readonly Body Cup = new(930, 0.006,
        new(1, 1, 0.09), new(1.58, 0.5, 0.07), new(2.74, 0.4, 0.045), new(4.6, 0.15, 0.03));

    /// <summary>An unglazed flower pot full of earth.</summary>
    public static readonly Body ClayPot = new(340, 0.012,
        new(1, 1, 0.12), new(1.54, 0.7, 0.09), new(2.36, 0.45, 0.06), new(3.8, 0.2, 0.035));

    /// <summary>A bell no bigger than a thumb.</summary>
    public static readonly Body Bell = new(1046.5, 0.0016,
        new(1, 0.3, 1.1), new(1.19, 0.12, 0.6), new(2, 1, 0.95), new(2.51, 0.16, 0.45), new(3.01, 0.22, 0.4), new(4.17, 0.1, 0.22));

    /// <summary>A wide bowl with a hand's breadth of water in it, filled until its upper tones fit the lowest: others would be sour beside glasses.</summary>
    public static readonly Body WaterBowl = new(392, 0.006,
        new(1, 1, 2), new(3, 0.6, 1.2), new(5, 0.3, 0.6), new(7.6, 0.12, 0.3));

    /// <summary>A gut string, plucked a fifth of its length from the end: what would swing there stays silent.</summary>
    public static readonly Body Gut = new(196, 0.0011,
        [.. Enumerable.Range(1, 24).Select(n => new Mode(n * Math.Sqrt(1 + 0.00008 * n * n), Math.Abs(Math.Sin(0.6 * n)) / Math.Pow(n, 0.9), 3.4 / (1 + 0.17 * (n - 1))))]);

    /// <summary>The belly of a lute, thin wood around a hand's breadth of air.</summary>
    public static readonly Body Belly = new(118, 0.01,
        new(1, 1, 0.14), new(1.83, 0.8, 0.1), new(3.1, 0.5, 0.06), new(4.4, 0.25, 0.04));

    /// <summary>Skin over a clay jar. A round skin has tones of its own, none of them in tune with another.</summary>
    public static readonly Body Drum = new(110, 0.006,
        new(1, 1, 0.42), new(1.59, 0.55, 0.2), new(2.14, 0.4, 0.13), new(2.65, 0.25, 0.09), new(3.5, 0.12, 0.05));

    /// <summary>A leaf that a drop falls on, and a lemon, and a paw: soft things that hardly ring.</summary>
    public static readonly Body Leaf = new(540, 0.02,
        new(1, 1, 0.035), new(1.7, 0.7, 0.025), new(2.9, 0.4, 0.015));

    public static readonly Body Fruit = new(150, 0.01,
        new(1, 1, 0.07), new(2.1, 0.6, 0.045), new(3.7, 0.25, 0.02));

    /// <summary>Breath between teeth and palate: hardly a tone, only its colour.</summary>
    public static readonly Body Mouth = new(620, 0.04,
        new(1, 1, 0.012), new(2.1, 0.5, 0.008), new(3.9, 0.2, 0.005));
}
