/*
 * Flings, plays and trails particles on a headless stage and checks their number, their pixels and
 * their allocations. The constructor hangs a painted square below an inactive object and gives
 * that object Particles, with spread, gravity and variety at zero so that a piece's place follows
 * from force and time. Tests set what differs before they activate the object, because activation
 * starts the effect, and then let the host run.
 */
using System.Numerics;
using SkiaSharp;

namespace Patio.Engine.Tests;

public sealed class ParticlesTests : IDisposable
{
    private readonly HeadlessHost host = new();
    private readonly SceneObject effect = new("effect") { Active = false };
    private readonly Particles shards;

    public ParticlesTests()
    {
        new SceneObject("shard", effect).Add<Square>();
        shards = effect.Add<Particles>();
        shards.Life = 0.5f;
        shards.Spread = 0;
        shards.Gravity = 0;
        shards.Variety = 0;
        shards.EndScale = 1;
        shards.FadesAfter = 1;
        shards.Force = 400;
    }

    public void Dispose() => host.Dispose();

    [Fact]
    public void Pieces_fly_from_where_they_are_flung_and_leave_nothing_behind()
    {
        shards.PlaysAtOnce = false;
        effect.Active = true;
        host.Step();
        Assert.False(IsPainted(new(0, 0)));

        // At force 400 a piece is 400 × 0.25 = 100 above its start when the run ends, so its
        // square of 40 has left (200, 0) entirely.
        shards.Fling(new(200, 0));
        host.Run(0.25);
        Assert.True(IsPainted(new(200, 100)));
        Assert.False(IsPainted(new(200, 0)));

        host.Run(0.25);
        Assert.Equal(0, shards.Flying);
        // Taking a picture settles the request left by the vanished pieces; what NeedsDrawing
        // shows after the next run can then only come from the empty effect.
        host.Picture().Dispose();
        host.Run(0.5);
        Assert.False(host.Stage.NeedsDrawing);
    }

    [Fact]
    public void An_effect_plays_at_each_activation_with_the_effects_below_it_and_at_their_pace()
    {
        var spark = new SceneObject("spark", effect).Add<Particles>();
        new SceneObject("spark-picture", spark.Owner).Add<Square>();
        spark.Count = 1;
        spark.Variety = 0;
        shards.Speed = 2;

        effect.Active = true;
        // Speed 2 ages the pieces twice as fast: 0.4 of their 0.5 seconds after this run, 0.6
        // after the next.
        host.Run(0.2);
        Assert.Equal((3, 1), (shards.Flying, spark.Flying));
        host.Run(0.1);
        Assert.Equal((0, 0), (shards.Flying, spark.Flying));

        effect.Active = false;
        effect.Active = true;
        Assert.Equal((3, 1), (shards.Flying, spark.Flying));
        shards.Clear();
        Assert.Equal((0, 0), (shards.Flying, spark.Flying));
    }

    [Fact]
    public void A_trail_stays_behind_its_object_until_it_is_stopped()
    {
        shards.Count = 0;
        shards.Rate = 60;
        shards.Force = 0;
        shards.Trails = true;
        effect.Active = true;
        // The object passes x = 100 after 0.1 seconds, so the piece left there is 0.2 seconds old
        // when the picture is taken, well within its life of 0.5.
        effect.MoveTo(new(300, 0), 0.3f).Ease(Ease.Linear);
        host.Run(0.3);
        Assert.True(IsPainted(new(100, 0)));

        shards.Stop();
        host.Run(0.6);
        Assert.Equal(0, shards.Flying);
    }

    [Fact]
    public void A_steady_frame_allocates_nothing()
    {
        shards.Rate = 100;
        effect.Active = true;
        // The first second outlasts a piece's life, so births and deaths are both under way before
        // the measured second begins.
        Run();
        var before = GC.GetAllocatedBytesForCurrentThread();
        Run();

        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);

        void Run()
        {
            for (var i = 0; i < 60; i++) host.Stage.Advance(1 / 60.0);
        }
    }

    private bool IsPainted(Vector2 place)
    {
        using var picture = host.Picture();
        var pixel = host.Stage.ToPixels(place);
        return picture.GetPixel((int)pixel.X, (int)pixel.Y).Alpha > 0;
    }

    private sealed class Square : Visual
    {
        private static readonly SKPaint paint = new();

        protected override void Draw(SKCanvas canvas, float alpha, float pixels) => canvas.DrawRect(-20, -20, 40, 40, paint);
    }
}
