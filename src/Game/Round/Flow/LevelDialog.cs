using Patio.Engine;

namespace Patio.Game;

/// <summary>A dialog about a level. One click on a way out is enough: a second one must not reach what comes next.</summary>
public abstract class LevelDialog : Component
{
    private bool isLeft;

    protected abstract DudoZuza Id { get; }

    /// <summary>The cat on the bed. There is only one: here it lies on the panel.</summary>
    private static SceneObject? Cat => GameScene.Instance?.cat;

    protected override void OnEnabled() => Cat?.FadeTo(0, 0.15f);

    protected override void OnDisabled()
    {
        var isLast = Owner.Parent?.Children.Any(other => other != Owner && other.Active && other.Get<LevelDialog>() is not null) != true;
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
