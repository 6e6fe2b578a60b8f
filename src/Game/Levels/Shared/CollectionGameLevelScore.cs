using Patio.Engine;

namespace Patio.Game;

/// <summary>The top bar's goal: what is to go, and how much of it is left. Flowers fly here before they count.</summary>
public class CollectionGameLevelScore : Component
{
    private const float flightSeconds = 0.9f;

    [FromDrawing("goal-count")] private Label _text = null!;
    [FromDrawing] private SceneObject goalIcon = null!;
    [FromDrawing] private SceneObject goalIconTiles = null!;

    private int target = -1;

    static CollectionGameLevelScore() => StaticState.OnReset(() => Instance = null);

    public static CollectionGameLevelScore? Instance { get; private set; }

    /// <summary>Where something may fly that stands for the goal.</summary>
    public SceneObject Icon => goalIcon.Active ? goalIcon : goalIconTiles;

    private static LevelGoal? Goal => PuzzleScreen.Current?.Goal;

    /// <summary>The level begins: shows its number at once.</summary>
    public virtual void resetCount()
    {
        if (Goal is not { } goal) return;
        CancelCalls();
        StopRoutines();
        (goalIcon.Active, goalIconTiles.Active) = (goal.IsFlowers, !goal.IsFlowers);
        target = goal.Shown;
        _text.Text = PuzzleScreen.Current!.Cleared ?? $"{target}";
    }

    /// <summary>A piece has come down: the number rolls to what is left now.</summary>
    public virtual void checkChessBlock()
    {
        if (Goal is not { } goal) return;
        if (PuzzleScreen.Current!.Cleared is { } cleared)
        {
            _text.Text = cleared;
            return;
        }

        if (goal.Shown == target) return;
        var reached = target = goal.Shown;

        // Flowers of the clear before may still be in the air: they count when they arrive.
        After(goal.IsFlowers ? flightSeconds : 0, () =>
        {
            StopRoutines();
            Run(ScoreChange(_text, reached));
        });
    }

    /// <summary>Counts a label to a number, as a routine of whoever shows it.</summary>
    public static IEnumerator<Wait> ScoreChange(Label label, int targetScore)
    {
        var from = int.Parse(label.Text, System.Globalization.CultureInfo.InvariantCulture);
        var (way, all) = (targetScore - from, Math.Abs(targetScore - from) switch { < 20 and var steps => steps * 0.04f, < 400 => 1, _ => 1.3f });
        for (var seconds = 0f; seconds < all; seconds += label.Time.StepTime)
        {
            label.Text = $"{from + (int)(seconds * way / all)}";
            yield return Wait.NextFrame;
        }

        label.Text = $"{targetScore}";
    }

    protected override void OnCreated() => Instance = this;

    protected override void OnEnabled()
    {
        var (score, hooks) = (ScoreManager.Instance, RoundState.Current.Hooks);
        Listen(call => score.ClearCollectionCountEvent += call, call => score.ClearCollectionCountEvent -= call, resetCount);
        Listen(call => hooks.MoveScored += call, call => hooks.MoveScored -= call, checkChessBlock);
        Listen(call => Gathering.Fly += call, call => Gathering.Fly -= call, Fly);
    }

    protected override void OnStarted() => resetCount();

    /// <summary>The cell's own picture goes with the cell, so a copy flies. What else lay there isn't counted here.</summary>
    private void Fly(int code, SceneObject thing)
    {
        if (!goalIcon.Active || Goal?.IsMeant(code) != true) return;
        var layer = LayerManager.Instance.EffectLayer;
        Burst.Show(AssetManager.Instance.getFlyCreatPrefab(), thing);
        var flying = thing.Copy(layer);
        flying.Position = layer.PlaceOf(thing);
        flying.Sequence()
            .Then(flying.ScaleTo(1.4f, 0.2f))
            .Then(flying.MoveTo(layer.PlaceOf(goalIcon), flightSeconds - 0.2f).Ease(Ease.QuadInOut))
            .With(flying.ScaleTo(1.6f, flightSeconds - 0.2f))
            .OnDone(() =>
            {
                flying.Destroy();
                if (goalIcon.Exists()) goalIcon.PopIn();
            });
    }
}
