using System.Numerics;
using Patio.Engine;
using Patio.Game;

namespace ZaroRivi.Block;

/// <summary>
/// One cell as it is seen, in a piece or on the board: a tile, and what lies on it. It comes from
/// <see cref="AssetManager.getBlock"/>, and <see cref="DestroySelf"/> gives it back.
/// </summary>
public abstract partial class Block : Component, BasePool
{
    /// <summary>The tile. What lies on it is drawn below it in the tree, so that it shrinks and moves along.</summary>
    [FromDrawing("tile")] protected Picture imageComponent = null!;

    private Picture? imageLight;
    private Sequence? hint;
    private bool _isGray;

    /// <summary>Whether pieces that fit nowhere lose their glaze. The hints set it.</summary>
    public static Func<bool> ShowsGrey { get; set; } = null!;

    static Block()
    {
        Forget();
        StaticState.OnReset(Forget);
    }

    /// <summary>What the board holds for this cell.</summary>
    public int blockTag { get; private set; }

    /// <summary>Its place on the board, once it lies there.</summary>
    public int ClearXIndex { get; set; }

    /// <inheritdoc cref="ClearXIndex"/>
    public int ClearYIndex { get; set; }

    /// <summary>What is seen of it now.</summary>
    public Art Art => imageComponent.Art!;

    /// <summary>How much is seen of it, 0 to 1.</summary>
    public float Alpha => imageComponent.Alpha;

    /// <summary>How large the tile lies there. It is drawn for the usual board; other boards have larger cells.</summary>
    public Vector2 TileScale => imageComponent.Owner.Scale;

    /// <summary>The tile as it lies there when nothing is the matter.</summary>
    protected Art Glaze { get; set; } = null!;

    /// <summary>Prepares a new or used view for a cell.</summary>
    public virtual void InitBlock(int code, BlockState state)
    {
        blockTag = code;
        SetBlockStateSprite(state);
    }

    public virtual void SetBlockStateSprite(BlockState state)
    {
        var drawn = Art.Drawing;
        imageComponent.Art = state switch
        {
            BlockState.Up => drawn.Art("lit"),
            BlockState.Gray => drawn.Art("grey"),
            _ => Glaze,
        };
        var size = state == BlockState.Down
            ? new Vector2(GameConfig.chessBlockWidth, GameConfig.chessBlockHeight)
            : new Vector2(GameConfig.blockLength, GameConfig.blockImageHeight);
        imageComponent.Owner.Scale = size / Glaze.Size;
    }

    public void ShowLight1Sprite() => SetBlockStateSprite(BlockState.Up);

    public void ShowDownSprite() => SetBlockStateSprite(BlockState.Down);

    /// <summary>As it lies in the tray, without its glaze while its piece fits nowhere.</summary>
    public void SetBlockNormalState() => SetBlockStateSprite(_isGray && ShowsGrey() ? BlockState.Gray : BlockState.Normal);

    public void setGrayColor()
    {
        _isGray = true;
        SetBlockNormalState();
    }

    public void setNormalColor()
    {
        _isGray = false;
        SetBlockNormalState();
    }

    /// <summary>Puts it into a cell of the board.</summary>
    public void setLocalPosition(int x, int y)
    {
        Owner.Position = ChessManager.Instance.Grid.Centre(x, y);
        Owner.Scale = Vector2.One;
        (ClearXIndex, ClearYIndex) = (x, y);
    }

    /// <summary>Glows again and again, for a hint.</summary>
    public void PlayHintAnimation()
    {
        imageLight ??= NewLight();
        (imageLight.Enabled, imageLight.Alpha) = (true, 0);

        // A new one each time: a tile that went back to its pool while it glowed has ended the parts of the old one.
        hint?.Stop();
        hint = HintGlow.On(imageLight);
    }

    public void HidHintAnimation()
    {
        hint?.Stop();
        imageLight?.Enabled = false;
    }

    /// <summary>Gives it back to where cells are kept.</summary>
    public virtual void DestroySelf() => ObjectPool.RecyclePoolObj(Owner);

    public void DelayForceDestroy(float seconds) => Owner.Timer(seconds).OnDone(DestroySelf);

    /// <summary>The next cell that takes this view must find nothing of this one.</summary>
    public virtual void OnUnspawn()
    {
        HidHintAnimation();
        Owner.StopTweens();
        imageComponent.Owner.StopTweens();
        (Owner.Scale, Owner.Rotation) = (Vector2.One, 0);
        (imageComponent.Owner.Position, imageComponent.Alpha) = (Vector2.Zero, 1);
        imageComponent.Get<Group>()?.Alpha = 1;
        setNormalColor();
    }

    void BasePool.RecycleObj() { }

    protected override void OnCreated() => Glaze = Art;

    protected override void OnEnabled()
    {
        // The stages of an ending level follow one another softly.
        if (GameConfig.GameModel != GameConfig.EndingModel) return;
        imageComponent.Alpha = 0.1f;
        imageComponent.FadeTo(1, 0.5f);
    }

    private static void Forget() => ShowsGrey = static () => true;

    /// <summary>Most cells never glow, so the light comes with the first hint.</summary>
    private Picture NewLight()
    {
        Picture light = new() { Art = Art.Drawing.Art("glow") };
        imageComponent.Owner.Add(light);
        return light;
    }
}
