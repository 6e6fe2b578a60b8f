using Patio.Engine;

namespace Patio.Game;

/// <summary>A dialog about a daily level. One click on a way out is enough: a second one must not reach what comes next.</summary>
public abstract class DailyDialog : Component
{
    [FromDrawing(Optional = true)] private Label? day = null;

    private bool isLeft;

    protected static DailyChallengeManager Daily => DailyChallengeManager.Instance;

    protected abstract DudoZuza Id { get; }

    /// <summary>The cat on the bed. There is only one: here it lies on the panel.</summary>
    private static SceneObject? Cat => (GameScene.Instance as GameScene)?.cat;

    protected override void OnEnabled()
    {
        Cat?.FadeTo(0, 0.15f);
        day?.Text = new DayNames(Owner.Stage.Texts.Language).Day(Daily.dailyChallenge);
    }

    protected override void OnDisabled()
    {
        var isLast = Owner.Parent?.Children.Any(other => other != Owner && other.Active && other.Get<DailyDialog>() is not null) != true;
        if (isLast && Cat.Exists()) Cat.FadeTo(1, 0.2f);
    }

    /// <summary>Goes on, and lets this one fade behind what comes.</summary>
    protected void Leave(Action next)
    {
        if (isLeft) return;
        isLeft = true;
        next();
        Get<BasePopup>()!.ClosePopup(Id);
    }
}
