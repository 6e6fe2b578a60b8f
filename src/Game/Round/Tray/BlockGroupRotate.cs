using Patio.Engine;

namespace Patio.Game;

/// <summary>The rotate tool below the tray: its button, the counter of turns, and the marks on the pieces that can be turned.</summary>
public sealed class BlockGroupRotate : Component
{
    static BlockGroupRotate() => StaticState.OnReset(() => Instance = null);

    public static BlockGroupRotate? Instance { get; private set; }

    /// <summary>The player turns pieces now: a tap on one turns it instead of lifting it.</summary>
    public bool rotateSwitch { get; private set; }

    /// <summary>Turns a piece into another shape of its family.</summary>
    public void RotateBlockGroup(BlockGroup blockGroup) { }

    public void enterRotateModel() { }

    /// <summary>No more turning. What was turned and not placed lies as it was dealt again.</summary>
    public void closeRotateModel() { }

    /// <summary>Marks every piece that can be turned.</summary>
    public void showRotateAnimation() { }

    /// <summary>Shows the mark of a piece again that has come back to its slot.</summary>
    public void ShowRotatePrefab(BlockGroup blockGroup) { }

    /// <summary>Hides the mark of a slot, counted from 0, while its piece is in the hand; 3 is the hold slot.</summary>
    public void HidRotatePrefab(int slot) { }

    /// <summary>A piece is touched while the lesson points at it.</summary>
    public void ChangeRotateGuideIndexParent() { }

    /// <summary>Draws attention to the tool when no turns are left.</summary>
    public void PlayAnimation() { }

    /// <summary>The number of turns has changed.</summary>
    public void ChangeRotateBlockGroupCount() { }

    /// <summary>Turns have arrived that flew here.</summary>
    public void LabelAnimation() { }

    protected override void OnCreated() => Instance = this;
}
