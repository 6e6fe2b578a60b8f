using Patio.Engine;

namespace Patio.Game;

/// <summary>Gives what lies below the tray more air in a window that is taller than the design.</summary>
public sealed class OldManBottom : Component
{
    /// <summary>Goes down, while the object of this component goes up a little, as the cat does.</summary>
    public SceneObject MoveObject = null!;

    /// <summary>How far it goes for each unit that the window is taller in proportion.</summary>
    public int scaleValue = 186;

    private float up;
    private float down;

    protected override void OnEnabled()
    {
        Listen(call => Owner.Stage.Resized += call, call => Owner.Stage.Resized -= call, Place);
        Place();
    }

    private void Place()
    {
        var window = Adapter.Instance;
        var (oldUp, oldDown) = (up, down);
        up = window.AddOldManSkinUIHeight;
        down = Math.Max(0, window.RealScreenScale - window.designScreenScale) * scaleValue;

        // Only the difference counts, for the player may change the window at any time.
        Owner.Y += up - oldUp;
        MoveObject.Y -= down - oldDown;
    }
}
