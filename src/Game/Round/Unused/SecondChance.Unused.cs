using Patio.Engine;

namespace Patio.Game;

public sealed partial class SecondChance
{
    /// <summary>Lets a hidden button spring up.</summary>
    public static void showButtonAniamtion1(SceneObject button) => button.Sequence()
        .Wait(0.1).Then(() => button.Active = true)
        .Then(button.ScaleTo(1.15f, 0.2f)).Then(button.ScaleTo(0.9f, 0.15f)).Then(button.ScaleTo(1, 0.15f)).Unscaled();
}
