using System.Numerics;
using Patio.Engine;
using Patio.Game;

namespace ZaroRivi.Block;

/// <summary>One cell as it is seen, in a piece or on the board. It comes from <see cref="AssetManager.getBlock"/>.</summary>
public class Block : Component, BasePool
{
    /// <summary>What the board holds for this cell.</summary>
    public int blockTag { get; private set; }

    /// <summary>Its place in its piece, to which it always returns.</summary>
    public Vector2 TouchStartPosition { get; set; }

    /// <summary>Its place on the board, once it lies there.</summary>
    public int ClearXIndex { get; set; }

    /// <inheritdoc cref="ClearXIndex"/>
    public int ClearYIndex { get; set; }

    public virtual void InitBlock(int code, BlockState state) => blockTag = code;

    public virtual void SetBlockStateSprite(BlockState state) { }

    /// <summary>Puts it into a cell of the board.</summary>
    public void setLocalPosition(int x, int y) { }

    public void ShowLight1Sprite() => SetBlockStateSprite(BlockState.Up);

    public void ShowDownSprite() => SetBlockStateSprite(BlockState.Down);

    public void setGrayColor() { }

    public void setNormalColor() { }

    /// <summary>In the hand, over a place where it stays when the piece lands.</summary>
    public void ShowNormalState() { }

    /// <summary>In the hand, over a place where it clears when the piece lands.</summary>
    public virtual void ShowClearState() { }

    /// <summary>The player picks its piece up.</summary>
    public void ClickChange() { }

    /// <summary>Its piece is back in its slot: it glides to its place.</summary>
    public void ClcikEndChange() { }

    /// <summary>Its piece lands.</summary>
    public void EndDrag() { }

    /// <summary>Comes out of the middle of its piece.</summary>
    public void InitBlockAnimaition(float seconds) { }

    /// <summary>Glows again and again, for a hint.</summary>
    public void PlayHintAnimation() { }

    public void HidHintAnimation() { }

    /// <summary>Gives it back to where cells are kept.</summary>
    public virtual void DestroySelf() => ObjectPool.RecyclePoolObj(Owner);

    public void DelayForceDestroy(float seconds) { }

    public virtual void OnUnspawn() { }

    void BasePool.RecycleObj() { }
}
