using Patio.Engine;

namespace Patio.Game;

/// <summary>A dialog about a daily level, which may name its day.</summary>
public abstract class DailyDialog : LevelDialog
{
    [FromDrawing(Optional = true)] private Label? day = null;

    protected static DailyChallengeManager Daily => DailyChallengeManager.Instance;

    protected override void OnEnabled() => day?.Text = new DayNames(Owner.Stage.Texts.Language).Day(Daily.dailyChallenge);
}
