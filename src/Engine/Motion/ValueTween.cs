using System.Numerics;

namespace Patio.Engine;

/// <summary>Up to four numbers of a target on their way to others.</summary>
internal sealed class ValueTween<T>(SceneObject owner, T target, Vector4 end, float seconds, Func<T, Vector4> get, Action<T, Vector4> set)
    : Tween(owner, seconds, target) where T : class
{
    private Vector4 start;

    private protected override void ReadStart() => start = get((T)Target!);

    private protected override void Show(float part) => set((T)Target!, Vector4.Lerp(start, end, part));
}

/// <summary>Adds to a value bit by bit, so that several such tweens and a dragging hand can change it at the same time.</summary>
internal sealed class AddingTween(SceneObject owner, Func<float, Vector2> way, float seconds, Action<SceneObject, Vector2> add)
    : Tween(owner, seconds)
{
    private Vector2 added;

    private protected override void ReadStart() { }

    private protected override void Show(float part)
    {
        var now = way(part);
        add(Owner!, now - added);
        added = now;
    }
}

/// <summary>Takes an object along a way that depends on where it starts.</summary>
internal sealed class WayTween(SceneObject owner, Func<Vector2, Func<float, Vector2>> wayFrom, float seconds) : Tween(owner, seconds)
{
    private Func<float, Vector2> way = null!;

    private protected override void ReadStart() => way = wayFrom(Owner!.Position);

    private protected override void Show(float part) => Owner!.Position = way(part);
}

/// <summary>Tells somebody how far it is, or nobody.</summary>
internal sealed class NumberTween(SceneObject owner, float seconds, Action<float>? step) : Tween(owner, seconds)
{
    private protected override void ReadStart() { }

    private protected override void Show(float part) => Call(step, part);
}
