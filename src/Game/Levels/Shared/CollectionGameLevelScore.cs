using FlyEffect;
using Patio.Engine;

namespace Patio.Game;

/// <summary>The top bar's goal: what is to go, and how much of it is left. Flowers fly here before they count.</summary>
public class CollectionGameLevelScore : Component
{
    /// <summary>How much larger a flower is here than on its tile.</summary>
    private const float growth = 1.6f;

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
        StopRoutines();
        (goalIcon.Active, goalIconTiles.Active) = (goal.IsFlowers, !goal.IsFlowers);
        target = goal.Shown;
        _text.Text = PuzzleScreen.Current!.Cleared ?? $"{target}";
    }

    /// <summary>A piece has come down: the number rolls to what is left now. Flowers count when they arrive.</summary>
    public virtual void checkChessBlock()
    {
        if (PuzzleScreen.Current?.Cleared is { } cleared) _text.Text = cleared;
        else if (Goal is { IsFlowers: false } goal) RollTo(goal.Shown);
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

    private void RollTo(int left)
    {
        if (left == target) return;
        target = left;
        StopRoutines();
        Run(ScoreChange(_text, left));
    }

    /// <summary>What else lay on a cleared cell isn't counted here.</summary>
    private void Fly(int code, SceneObject thing)
    {
        if (!goalIcon.Active || Goal?.IsMeant(code) != true || thing.Get<Picture>() is not { } picture) return;
        Burst.Show(AssetManager.Instance.getFlyCreatPrefab(), thing);
        var flight = FlyEffect.FlyEffect.From(thing);
        flight.Growth = growth;
        flight.PlayFlyAnimation(goalIcon, FlyEffectType.Flower, sprite: picture.Art, callBack: () =>
        {
            if (!this.Exists() || Goal is not { } goal) return;
            RollTo(Gathering.CountDown(target, goal.Shown));
            goalIcon.PopIn();
        });
    }
}
