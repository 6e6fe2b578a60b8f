using Patio.Engine;

namespace Patio.Game;

/// <summary>A dialog about a level. One click on a way out is enough: a second one must not reach what comes next.</summary>
public abstract class LevelDialog : Component
{
    private bool isLeft;

    protected override void OnCreated() => Owner.GetOrAdd<CatAway>();

    /// <summary>Goes on, and lets this one fade behind what comes.</summary>
    protected void Leave(Action next)
    {
        if (isLeft) return;
        isLeft = true;
        next();
        Get<BasePopup>()?.ClosePopup();
    }
}
