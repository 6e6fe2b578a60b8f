using System.Numerics;

namespace Patio.Engine;

/// <summary>
/// What objects can do over time: <c>piece.MoveTo(home, 0.22f).Ease(Ease.CubicOut)</c>. Those that end in "To" go to a
/// value, whatever else changes it; those that end in "By" add up with other changes of the same value.
/// </summary>
public static class Moves
{
    extension(SceneObject target)
    {
        public Tween MoveTo(Vector2 place, float seconds) => new ValueTween<SceneObject>(target, target, Wide(place), seconds,
            static moved => Wide(moved.Position), static (moved, value) => moved.Position = value.AsVector2());

        public Tween MoveXTo(float x, float seconds) => new ValueTween<SceneObject>(target, target, Wide(x), seconds,
            static moved => Wide(moved.X), static (moved, value) => moved.X = value.X);

        public Tween MoveYTo(float y, float seconds) => new ValueTween<SceneObject>(target, target, Wide(y), seconds,
            static moved => Wide(moved.Y), static (moved, value) => moved.Y = value.X);

        /// <summary>To a point of the canvas, wherever the parent is or goes meanwhile.</summary>
        public Tween MoveToWorld(Vector2 point, float seconds) => new ValueTween<SceneObject>(target, target, Wide(point), seconds,
            static moved => Wide(moved.WorldPosition), static (moved, value) => moved.WorldPosition = value.AsVector2());

        public Tween MoveBy(Vector2 way, float seconds) => target.MoveBy(part => way * part, seconds);

        /// <summary>Through the points of a route, at one speed but for the ease.</summary>
        /// <param name="drift">How far the end of the route has moved away since.</param>
        public Tween MoveAlong(Route route, float seconds, Func<Vector2>? drift = null) => new WayTween(target, start =>
        {
            var way = route.From(start);
            return drift is null ? way : part => way(part) + part * drift();
        }, seconds);

        /// <summary>In one or several hops of that height.</summary>
        public Tween JumpTo(Vector2 place, float height, float seconds, int hops = 1) => new WayTween(target, start => part =>
        {
            var hop = part * hops % 1;
            return Vector2.Lerp(start, place, part) + new Vector2(0, height * 4 * hop * (1 - hop));
        }, seconds);

        /// <summary>Shakes the object about its place, where it is again at the end, and lets others move it meanwhile.</summary>
        /// <param name="steady">Below it, but stands still.</param>
        public Tween Shake(Shake shake, float seconds, SceneObject? steady = null) =>
            new AddingTween(target, shake.Way(seconds, target.Timeline.Tweens.Random), seconds, (moved, more) =>
            {
                var still = steady?.WorldPosition;
                moved.Position += more;
                if (still is { } place) steady!.WorldPosition = place;
            });

        public Tween ScaleTo(float scale, float seconds) => target.ScaleTo(new Vector2(scale), seconds);

        public Tween ScaleTo(Vector2 scale, float seconds) => new ValueTween<SceneObject>(target, target, Wide(scale), seconds,
            static scaled => Wide(scaled.Scale), static (scaled, value) => scaled.Scale = value.AsVector2());

        /// <summary>To that angle the short way round.</summary>
        public Tween TurnTo(float degrees, float seconds) => new ValueTween<SceneObject>(target, target, Wide(degrees), seconds,
            turned => Wide(degrees - MathF.IEEERemainder(degrees - turned.Rotation, 360)), static (turned, value) => turned.Rotation = value.X);

        /// <summary>To that number of degrees the whole way, several rounds if need be.</summary>
        public Tween SpinTo(float degrees, float seconds) => new ValueTween<SceneObject>(target, target, Wide(degrees), seconds,
            static turned => Wide(turned.Rotation), static (turned, value) => turned.Rotation = value.X);

        /// <summary>Fades it with everything below it.</summary>
        public Tween FadeTo(float alpha, float seconds) => target.GetOrAdd<Group>().FadeTo(alpha, seconds);

        /// <summary>Gives each step a number on the way from one to the other: for what has no verb here.</summary>
        public Tween Animate(float from, float to, float seconds, Action<float> step) => new NumberTween(target, seconds, part => step(float.Lerp(from, to, part)));

        /// <summary>Counts, as a score does. Only a new number is shown.</summary>
        public Tween Count(long from, long to, float seconds, Action<long> show)
        {
            long? shown = null;
            return new NumberTween(target, seconds, part =>
            {
                // Not by Lerp: a long score has more digits than a float.
                var now = part >= 1 ? to : from + (long)Math.Round((to - from) * (double)part);
                if (now == shown) return;
                shown = now;
                show(now);
            });
        }

        /// <summary>Changes nothing: for <c>OnDone</c>, or to wait for.</summary>
        public Tween Timer(float seconds) => new NumberTween(target, seconds, null);

        /// <summary>A sequence that ends with this object.</summary>
        public Sequence Sequence() => new(target.Timeline.Tweens, target);

        /// <summary>Ends everything that changes this object where it is, parts of sequences too.</summary>
        public void StopTweens() => target.Timeline.Tweens.StopFor(target);

        private Tween MoveBy(Func<float, Vector2> way, float seconds) =>
            new AddingTween(target, way, seconds, static (moved, more) => moved.Position += more);
    }

    extension(Visual target)
    {
        /// <summary>Fades this visual alone.</summary>
        public Tween FadeTo(float alpha, float seconds) => new ValueTween<Visual>(target.Owner, target, Wide(alpha), seconds,
            static faded => Wide(faded.Alpha), static (faded, value) => faded.Alpha = value.X);
    }

    extension(Group target)
    {
        public Tween FadeTo(float alpha, float seconds) => new ValueTween<Group>(target.Owner, target, Wide(alpha), seconds,
            static faded => Wide(faded.Alpha), static (faded, value) => faded.Alpha = value.X);
    }

    extension(Component target)
    {
        /// <summary>Ends everything that changes this component and leaves the rest of its object alone.</summary>
        public void StopTweens() => target.Time.Tweens.StopFor(target);
    }

    private static Vector4 Wide(float value) => new(value, 0, 0, 0);

    private static Vector4 Wide(Vector2 value) => new(value, 0, 0);
}
