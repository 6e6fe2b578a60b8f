/*
 * Keys shared by the settings and the player of sounds: AudioManager looks up each entry of All in
 * the settings, and later finds a replacement by the same string. Changing a value therefore cuts
 * off settings that use the old one.
 */
namespace GameFramework.AudioManager;

/// <summary>The sounds that remote settings may replace, by the names that the settings use.</summary>
public static class AudioIds
{
    public const string PickBlock = "pick_block";
    public const string BlockPutBack = "block_put_back";
    public const string OpneBox = "open_box";
    public const string GetRotate = "get_rotate";
    public const string BoxIncreassProgress = "box_increase_progress";
    public const string NormalGameOver = "normal_game_over";
    public const string BestScoreGameOver = "best_score_game_over";
    public const string Eliminate = "eliminate";
    public const string Streak1 = "streak_1";
    public const string Streak2 = "streak_2";
    public const string Streak3 = "streak_3";
    public const string Streak4 = "streak_4";
    public const string Streak5 = "streak_5";
    public const string Streak6 = "streak_6";
    public const string Streak7 = "streak_7";
    public const string Combo2 = "combo_2";
    public const string Combo3 = "combo_3";
    public const string Combo4 = "combo_4";
    public const string Combo5 = "combo_5";

    /// <summary>
    /// Order matters: the streak's index minus 1 picks the entry, so 3 gives Streak3.
    /// </summary>
    internal static readonly string[] Streaks = [Streak1, Streak2, Streak3, Streak4, Streak5, Streak6, Streak7];

    /// <summary>
    /// Starts at two lines: index 3 picks entry 1, Combo3.
    /// </summary>
    internal static readonly string[] Combos = [Combo2, Combo3, Combo4, Combo5];

    /// <summary>
    /// Must stay below Streaks and Combos, since static fields are initialized in textual order and
    /// spreading a null array throws.
    /// </summary>
    internal static readonly string[] All =
    [
        PickBlock, BlockPutBack, OpneBox, GetRotate, BoxIncreassProgress, NormalGameOver, BestScoreGameOver, Eliminate, .. Streaks, .. Combos,
    ];
}
