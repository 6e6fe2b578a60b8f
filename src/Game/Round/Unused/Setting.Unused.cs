using System.Numerics;
using Patio.Engine;

namespace Patio.Game;

public partial class Setting
{
    /// <summary>Lets a button shrink, and what is left of it move aside.</summary>
    public static Sequence HideButton(SceneObject button, Vector2 position) =>
        button.Sequence().Then(button.ScaleTo(0, 0.2f)).Then(button.MoveXTo(position.X, 0.3f)).Unscaled();
}
