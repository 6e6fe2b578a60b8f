using static ZaroRivi.BestScore.BestScoreManager;

namespace Patio.Game;

/// <summary>The keys of what is said about the best score of each period.</summary>
public static class PeriodTexts
{
    private static readonly string[] goals =
        ["main_game_goal_all_time", "main_game_goal_yearly", "main_game_goal_monthly", "main_game_goal_weekly", "main_game_goal_daily"];

    private static readonly string[] newBests = ["round_over_new_best", "new_best_yearly", "new_best_monthly", "new_best_weekly", "new_best_daily"];

    /// <summary>When the score was reached that is to beat: "this week".</summary>
    public static string Goal(BestScoreType period) => goals[(int)period];

    /// <summary>"New weekly best!"</summary>
    public static string NewBest(BestScoreType period) => newBests[(int)period];
}
