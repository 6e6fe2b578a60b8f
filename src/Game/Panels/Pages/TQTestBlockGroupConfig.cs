using Patio.Engine;

namespace Patio.Game;

/// <summary>The ways in which pieces come into the tray, one switch each.</summary>
public sealed class TQTestBlockGroupConfig : Component
{
    protected override void OnEnabled()
    {
        foreach (var (way, toggle) in Owner.GetAll<Toggle>(hiddenToo: true).Index())
        {
            toggle.IsOn = way == BlockGroupMoveData.Instance.ShowBlockGroupEntranceType;
            Listen<Action<bool>>(call => toggle.Changed += call, call => toggle.Changed -= call, isOn =>
            {
                if (isOn) BlockGroupMoveData.Instance.ShowBlockGroupEntranceType = way;
            });
        }
    }
}
