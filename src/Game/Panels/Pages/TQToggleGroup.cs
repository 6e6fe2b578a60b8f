using Patio.Engine;

namespace Patio.Game;

/// <summary>The ways in which lines clear, one switch each. What is chosen holds until the program ends.</summary>
public sealed class TQToggleGroup : Component
{
    /// <summary>What each switch stands for. The fifth way has two looks.</summary>
    private static readonly (int Type, int? Animation)[] ways =
        [(0, null), (1, null), (2, null), (3, null), (4, 0), (4, 1), (6, null), (7, null), (8, null), (9, null), (10, null)];

    private static BlockGroupMoveData Settings => BlockGroupMoveData.Instance;

    protected override void OnEnabled()
    {
        var toggles = Owner.GetAll<Toggle>(hiddenToo: true);
        var now = Settings is { BlockDestroyType: 4, BlockDestroyAnimationType: not 0 } ? 5 : Settings.BlockDestroyType;
        if (now < toggles.Count) toggles[now].IsOn = true;
        foreach (var (toggle, way) in toggles.Zip(ways))
            Listen<Action<bool>>(call => toggle.Changed += call, call => toggle.Changed -= call, isOn => Choose(isOn, way));
    }

    private static void Choose(bool isOn, (int Type, int? Animation) way)
    {
        if (!isOn) return;
        Settings.BlockDestroyType = way.Type;
        if (way.Animation is { } animation) Settings.BlockDestroyAnimationType = animation;
    }
}
