using Patio.Engine;
using Patio.Game;

namespace ZaroRivi.Block;

// What a cell does when its line clears. All of it hangs on the cell's own timers: if the bed is cleared meanwhile, they end.
public abstract partial class Block
{
    private Motion? reaction;

    /// <summary>A clear has reached it: it gives away what it held, and goes or stays.</summary>
    public virtual void EliminateBlock() => DestroySelf();

    /// <summary>Reacts after a while, and stays.</summary>
    public void DelayReact(float seconds) => reaction = Owner.Timer(seconds).OnDone(() =>
    {
        ShowDownSprite();
        EliminateBlock();
    });

    /// <summary>Reacts after a while, and goes. If another line of the same move left it, that reaction is part of this one.</summary>
    /// <param name="lag">Seconds from when it is seen to go until it reacts.</param>
    public void DelayDestroy(float seconds, float lag = 0)
    {
        reaction?.Stop();
        if (BlockGroupMoveData.Instance is { BlockDestroyType: 4, BlockDestroyAnimationType: not 0 }) PlayDestroyEffect(seconds);
        else Owner.Timer(seconds).OnDone(() => Leave(lag));
    }

    /// <summary>Falls out of its line while it fades: the plainest way to clear.</summary>
    public void SlideAway(bool isRow, float delay)
    {
        var tile = imageComponent.Owner;
        tile.MoveBy(isRow ? new(0, -150) : new(150, 0), 0.2f).Delay(delay);
        tile.FadeTo(0, 0.4f).Delay(delay).OnDone(Go);
    }

    /// <summary>A second chance frees its cell: it trembles, lights up and bursts. Each does so at a moment of its own.</summary>
    public void ShowBlockItemShakeEff()
    {
        Owner.Shake(new Shake(new(6), 14, Fades: false), 1.4f);
        Owner.Sequence()
            .Wait(0.16f * Random.Shared.Next(1, 5)).Then(ShowLight1Sprite)
            .At(1, Owner.ScaleTo(1.1f, 0.4f))
            .Then(() =>
            {
                Burst.Show(AssetManager.Instance.getSecondChanceStar(), Owner);
                ShowLeaving();
                DestroySelf();
            });
    }

    /// <summary>Winces, and is gone before its shards fly.</summary>
    private void PlayDestroyEffect(float delay) => Owner.Sequence().Wait(delay)
        .Then(Owner.ScaleTo(0.8f, 0.1f))
        .Then(Owner.ScaleTo(1.1f, 0.03f)).With(imageComponent.FadeTo(0, 0.03f))
        .Then(() => Leave(0)).Unscaled();

    private void Leave(float lag)
    {
        ShowLeaving();
        if (lag == 0)
        {
            Go();
            return;
        }

        // What leaves has taken the tile's place; what lay on it waits.
        imageComponent.Alpha = 0;
        Owner.Timer(lag).OnDone(Go);
    }

    private void ShowLeaving() => AssetManager.Instance.GetDestroyEffect().Get<DestroyEffect>()!.ShowDestroyEffect(this);

    private void Go()
    {
        EliminateBlock();

        // The lid of a covered tile has taken this reaction, but the board has no tile here any more.
        if (Owner.Active) DestroySelf();
    }
}
