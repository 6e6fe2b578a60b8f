namespace BlockGroupDifficult.ScriptDifficulty;

/// <summary>With a few odd shapes.</summary>
public sealed class BlankPercent2() : BlankPercent(21, "fill_set_several_weird_shape",
    (8, 10), (9, 10), (10, 10), (11, 10), (16, 5), (17, 5), (18, 5), (19, 10), (24, 10), (25, 10), (26, 5), (27, 5), (28, 5), (29, 5), (30, 5), (31, 5));
