namespace BlockGroupDifficult.ScriptDifficulty;

/// <summary>With many odd shapes.</summary>
public sealed class BlankPercent3() : BlankPercent(22, "fill_set_many_weird_shape",
    (8, 5), (9, 5), (10, 5), (11, 5), (16, 5), (17, 5), (18, 5), (19, 15), (24, 10), (25, 10), (26, 5), (27, 5), (28, 5), (29, 5), (30, 5), (31, 5),
    (37, 10), (38, 5), (45, 10), (46, 5));
