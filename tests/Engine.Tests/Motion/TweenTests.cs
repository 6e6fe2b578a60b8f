/*
 * Moves, turns, shakes and counts with tweens on a headless stage and compares the values halfway
 * and at the end. Most tests start a tween on the shared object piece, let the host run for part
 * of its duration and read the object's properties. Ease.Linear is set where the expected number
 * should be a plain fraction of the way; without it the default ease has covered three quarters at
 * half time.
 */
using System.Numerics;

namespace Patio.Engine.Tests;

public sealed class TweenTests : IDisposable
{
    private readonly HeadlessHost host = new();
    private readonly SceneObject piece = new("piece");

    public void Dispose() => host.Dispose();

    [Fact]
    public void A_movement_without_an_ease_starts_quickly_and_ends_exactly_at_its_place_and_time()
    {
        var done = 0;
        piece.MoveTo(new(100, 33.3f), 0.2f).OnDone(() => done++);

        host.Run(0.1);
        Assert.Equal(75, piece.X, 2);
        host.Run(0.1);
        Assert.Equal(new(100, 33.3f), piece.Position);
        host.Run(1);
        Assert.Equal(1, done);
    }

    [Fact]
    public void A_lift_and_a_drag_go_on_together()
    {
        piece.MoveBy(new(0, 280), 0.2f);
        // MoveBy adds its progress to whatever the position is, so both changes survive: 20 × 5 =
        // 100 across, and 280 + 20 × 1 = 300 up.
        for (var i = 0; i < 20; i++)
        {
            piece.Position += new Vector2(5, 1);
            host.Step();
        }

        Assert.Equal(100, piece.X, 3);
        Assert.Equal(300, piece.Y, 3);
    }

    /// <summary>
    /// From 350 to 10 the short way is +20, with 360, that is 0, in the middle; the long way is
    /// −340, with 180 in the middle. IEEERemainder folds whole turns away for the comparison, but
    /// at the end Rotation must be the very number asked for.
    /// </summary>
    [Theory]
    [InlineData(350, 10, true, 0)]
    [InlineData(350, 10, false, 180)]
    [InlineData(0, -270, true, 45)]
    [InlineData(0, -270, false, -135)]
    public void A_turn_takes_the_short_way_and_a_spin_the_long_one(float from, float to, bool shortWay, float half)
    {
        piece.Rotation = from;
        _ = (shortWay ? piece.TurnTo(to, 0.2f) : piece.SpinTo(to, 0.2f)).Ease(Ease.Linear);

        host.Run(0.1);
        Assert.Equal(half, MathF.IEEERemainder(piece.Rotation, 360), 2);
        host.Run(0.1);
        Assert.Equal(to, piece.Rotation);
    }

    [Fact]
    public void It_runs_on_while_its_object_rests_and_ends_when_it_is_destroyed()
    {
        var done = false;
        piece.MoveTo(new(100, 0), 0.4f).OnDone(() => done = true);
        piece.Active = false;
        host.Run(0.2);
        Assert.Equal(75, piece.X, 2);

        // Destroying the object drops the tween where it is: no jump to the end and no OnDone.
        piece.DestroyNow();
        host.Run(1);
        Assert.Equal(75, piece.X, 2);
        Assert.False(done);
    }

    [Fact]
    public void Real_time_does_not_care_how_fast_the_game_runs()
    {
        host.Stage.Game.Speed = 0.5f;
        piece.MoveXTo(100, 0.2f).Ease(Ease.Linear);
        piece.MoveYTo(100, 0.2f).Ease(Ease.Linear).Unscaled();

        // At half speed, 0.1 seconds are only 0.05 of game time, a quarter of the duration; the
        // unscaled tween gets the full 0.1, which is half.
        host.Run(0.1);

        Assert.Equal(25, piece.X, 2);
        Assert.Equal(50, piece.Y, 2);
    }

    [Fact]
    public void A_shaken_object_stays_near_its_place_and_ends_there_though_it_moves_on()
    {
        piece.Shake(new Shake(new(8, 8), Vibrato: 15), 0.4f).Ease(Ease.CircIn);
        var farthest = 0f;
        for (var i = 1; i <= 24; i++)
        {
            piece.X += 10;
            host.Step();
            farthest = Math.Max(farthest, Vector2.Distance(piece.Position, new(i * 10, 0)));
        }

        // The offset is measured from where the object would be unshaken. The lower bound proves
        // that it shakes at all; the upper one is the corner of an 8 by 8 strength.
        Assert.InRange(farthest, 2, 8 * MathF.Sqrt(2));
        Assert.Equal(240, piece.X, 2);
        Assert.Equal(0, piece.Y, 2);
    }

    [Fact]
    public void A_jump_rises_at_each_hop_and_lands()
    {
        // A quarter of the time is the top of the first hop: 5 of the climb to 20, plus the height
        // of 80. At half time the object touches down between the hops, at 10.
        piece.JumpTo(new(100, 20), height: 80, 0.4f, hops: 2).Ease(Ease.Linear);

        host.Run(0.1);
        Assert.Equal(new(25, 85), piece.Position, Near);
        host.Run(0.1);
        Assert.Equal(new(50, 10), piece.Position, Near);
        host.Run(0.2);
        Assert.Equal(new(100, 20), piece.Position);
    }

    /// <summary>
    /// Routes start at the object's own place, here (0, 0). The first is 300 + 100 long, so half of
    /// it is 200 along the first leg, not the corner at (300, 0).
    /// </summary>
    public static TheoryData<Route, float, float> Routes => new()
    {
        { Route.Straight(new(300, 0), new(300, 100)), 200, 0 },
        { Route.CatmullRom(new(100, 0), new(200, 0), new(400, 0)), 200, 0 },
        { Route.Bezier(new(0, 100), new(100, 100), new(100, 0)), 50, 75 },
    };

    [Theory]
    [MemberData(nameof(Routes))]
    public void A_route_is_followed_at_one_speed_through_its_points(Route route, float halfX, float halfY)
    {
        piece.MoveAlong(route, 0.2f).Ease(Ease.Linear);

        host.Run(0.1);

        Assert.Equal(new(halfX, halfY), piece.Position, Near);
    }

    [Fact]
    public void A_count_shows_every_new_number_once_and_ends_at_a_long_one()
    {
        var shown = new List<long>();
        piece.Count(0, 3, 0.5f, shown.Add);
        host.Run(1);
        Assert.Equal([0, 1, 2, 3], shown);

        // A float can't hold this number exactly, so a count that went through one would end
        // beside it.
        piece.Count(0, 123_456_789_012, 0.5f, shown.Add);
        host.Run(1);
        Assert.Equal(123_456_789_012, shown[^1]);
    }

    [Fact]
    public void A_steady_frame_allocates_nothing()
    {
        // The long tweens outlast both runs, while the loops of 0.1 seconds begin again many
        // times, so the measured second includes restarts.
        for (var i = 0; i < 20; i++)
        {
            var tile = new SceneObject("tile");
            tile.MoveTo(new(100, 100), 10);
            tile.MoveBy(new(0, 8), 10);
            tile.Sequence().Then(tile.ScaleTo(2, 0.1f)).With(tile.FadeTo(0, 0.1f)).Loop();
        }

        Run();
        var before = GC.GetAllocatedBytesForCurrentThread();
        Run();

        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);

        void Run()
        {
            for (var i = 0; i < 60; i++) host.Stage.Advance(1 / 60.0);
        }
    }

    private static bool Near(Vector2 expected, Vector2 actual) => Vector2.Distance(expected, actual) < 0.5f;
}
