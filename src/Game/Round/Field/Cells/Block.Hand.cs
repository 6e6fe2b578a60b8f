using System.Numerics;
using Patio.Engine;
using Patio.Game;

namespace ZaroRivi.Block;

// What a cell does while its piece comes, is held, returns and lands.
public abstract partial class Block
{
    /// <summary>Its place in its piece, to which it always returns.</summary>
    public Vector2 TouchStartPosition { get; set; }

    /// <summary>Comes out of the middle of its piece.</summary>
    public void InitBlockAnimaition(float seconds)
    {
        Owner.Position = Vector2.Zero;
        Owner.MoveTo(TouchStartPosition, seconds);
    }

    /// <summary>The player picks its piece up. Each tile grows a little more than the piece as a whole, until they touch.</summary>
    public void ClickChange() => ShowNormalState();

    /// <summary>In the hand, over a place where it stays when the piece lands.</summary>
    public void ShowNormalState()
    {
        Owner.Scale = new(BlockGroupMoveData.Instance.GroupClickScale);
        SetBlockNormalState();
    }

    /// <summary>In the hand, over a place where it clears: it stands apart from the others.</summary>
    public virtual void ShowClearState() => Owner.Scale = Vector2.One;

    /// <summary>Its piece is back in its slot: it glides to its place.</summary>
    public void ClcikEndChange()
    {
        Owner.StopTweens();
        Owner.Scale = Vector2.One;
        SetBlockNormalState();
        var settings = BlockGroupMoveData.Instance;
        Owner.MoveTo(TouchStartPosition, settings.BackMoveTime).Ease(settings.BackMoveCount);
    }
}
