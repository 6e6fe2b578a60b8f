using Patio.Engine;

namespace Patio.Game;

/// <summary>The top bar: scores, the mark of a new record, and what its buttons do.</summary>
public class Setting : Component
{
    static Setting() => StaticState.OnReset(() => Instance = null);

    public static Setting? Instance { get; private set; }

    /// <summary>A new round comes in: the bar drops, the tray rises, and then it is dealt.</summary>
    public void refreshAni() { }

    /// <summary>Lets a part of the screen rise from below to its place. The caller says what comes then.</summary>
    public static Sequence downStructPlayAnimation(SceneObject node, System.Numerics.Vector2 position) => node.Sequence();

    protected override void OnCreated() => Instance = this;
}
