using System.Numerics;
using Patio.Engine;

namespace Patio.Game;

/// <summary>The tray on the screen: shows the pieces that the rules have dealt. Each mode brings its own.</summary>
public class BottomStage : Component
{
    /// <summary>What is left in the tray, from left to right. The piece in the hold slot isn't in here.</summary>
    public List<BlockGroup> bottomGameObjectArr { get; } = new(3);

    protected static Tray Rules => RoundRules.Current.Tray;

    /// <summary>Deals a new tray.</summary>
    public virtual void CreatWaitingGroup() { }

    /// <summary>Makes all saved pieces. False if the tray was empty: then it wants to be dealt.</summary>
    public virtual bool readBottomArrRecord() => false;

    /// <summary>Makes the piece that an entry of the record describes; an empty entry makes none.</summary>
    public void analyzeBottomArr(string? entry) { }

    /// <summary>Where the piece of a slot rests, in the layer of the pieces: −1, 0 and 1 from left to right.</summary>
    public virtual Vector2 GetBlockGroupLocation(int positionIndex) => default;

    /// <summary>A piece lies on the board now. The last one brings the next tray.</summary>
    public virtual void removeBlockGroup(TrayPiece piece) { }

    /// <summary>Looks after that many seconds whether the round can go on, but not before the next frame.</summary>
    public virtual void IsGameOver(float delayTime) => Rules.TestLater(delayTime);

    /// <summary>How many pieces fit somewhere as they lie.</summary>
    public virtual int GetBlockGroupState() => 0;

    /// <summary>How many pieces there are.</summary>
    public virtual int getBlockGroupCount() => bottomGameObjectArr.Count;

    /// <summary>Takes the colour from the pieces that fit nowhere, gives it back to the others and counts these.</summary>
    public virtual int getPlaceNum() => 0;

    /// <summary>The same, and tells how many fit nowhere.</summary>
    public int changeBlockGroupState() => 0;

    /// <summary>A piece that can be turned, if there is one.</summary>
    public virtual BlockGroup? GetRotateBlock() => null;

    /// <summary>Colours the pieces anew, after an undo has put them back.</summary>
    public void CheckBlockGroupState() => changeBlockGroupState();

    /// <summary>The piece at that place of the list.</summary>
    public SceneObject? GetCurrentItem(int index) => bottomGameObjectArr.ElementAtOrDefault(index)?.Owner;

    protected virtual void AddEvent() { }

    protected virtual void RemoveEvent() { }

    protected override void OnEnabled() => AddEvent();

    protected override void OnDisabled() => RemoveEvent();
}
