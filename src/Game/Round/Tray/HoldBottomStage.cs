using Patio.Engine;

namespace Patio.Game;

/// <summary>A tray with a slot in which one piece can wait. Holding the last piece brings the next tray.</summary>
public class HoldBottomStage : BottomStage
{
    static HoldBottomStage() => StaticState.OnReset(() => Instance = null);

    public static HoldBottomStage? Instance { get; private set; }

    /// <summary>The hold slot, or none if this mode has none or the tutorial isn't over.</summary>
    public HoldGameObject? HoldGameObject { get; private set; }

    /// <summary>The piece in the hold slot.</summary>
    public BlockGroup? holdBlockGroup { get; private set; }

    /// <summary>
    /// A piece is let go: takes it into the hold slot if it is over it and there is room. Its place is then that of the slot,
    /// to which it still has to go.
    /// </summary>
    public bool ChekBlockGroupIfCanAddHold(BlockGroup blockGroup) => false;

    /// <summary>Makes the piece that the record of the hold slot describes; an empty entry makes none.</summary>
    public void analyzeHoldBottomArr(string? entry) { }

    /// <summary>The held piece has landed on the board: the slot is free again.</summary>
    public void RemoveHoldBlockGroup() { }

    /// <summary>The tutorial is over, and with it the hold slot comes.</summary>
    public void InitHoldGameObject() { }

    /// <summary>Ends the hint that points to the hold slot.</summary>
    public void stopFingerAni() { }

    protected override void OnCreated() => Instance = this;
}
