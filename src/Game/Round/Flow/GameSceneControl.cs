using HotFixTag.EventSystem;
using Manager;
using Patio.Engine;

namespace Patio.Game;

/// <summary>Listens to what happens in a round, keeps its statistics, and is where the screen's parts find each other.</summary>
public sealed class GameSceneControl : Component
{
    static GameSceneControl() => StaticState.OnReset(() => Instance = null!);

    /// <summary>A star has flown to where it counts.</summary>
    public event Action? GatherStar;

    public event Action? GatherJewel;

    /// <summary>The player has more turns, or fewer.</summary>
    public event Action? ChangeRotateBlockGroupCount;

    public event Action? ChangeBonusHintCount;

    public static GameSceneControl Instance { get; private set; } = null!;

    /// <summary>Pieces of the tray may be picked up. <see cref="EventId.SetClickGroupState"/> says so.</summary>
    public bool _blockGroupClickState { get; private set; } = true;

    public StreakManager StreakInstance => RoundRules.Current.Streak;

    public RotateStrategyManager RotateStrategyManager => RotateStrategyManager.Current;

    public void PostGatherStar() => GatherStar?.Invoke();

    public void PostGatherJewel() => GatherJewel?.Invoke();

    public void PostChangeRotateBlockGorupCount() => ChangeRotateBlockGroupCount?.Invoke();

    public void PostChangeBonusHintCount() => ChangeBonusHintCount?.Invoke();

    protected override void OnCreated() => Instance = this;

    protected override void OnEnabled() => EventCenter.AddListener<bool>(EventId.SetClickGroupState, setCannotClickState);

    protected override void OnDisabled() => EventCenter.RemoveListener<bool>(EventId.SetClickGroupState, setCannotClickState);

    private void setCannotClickState(bool canClick)
    {
        _blockGroupClickState = canClick;
        if (!canClick) EventCenter.Broadcast(EventId.CannotClickGroup);
    }
}
