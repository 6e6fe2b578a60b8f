using System.Numerics;
using SkiaSharp;

namespace Patio.Engine;

/// <summary>
/// Flings small pieces: the shards of a tile, a spark, a trail behind a flying star. The pictures are the objects
/// directly below its own, which only serve as patterns; each piece takes one of them by chance. Effects of several
/// kinds of pieces have one such component for each, and the uppermost plays them all.
/// </summary>
public sealed class Particles : Visual
{
    private readonly List<(SceneObject Object, Visual Picture)> patterns = [];
    private Piece[] pieces = new Piece[8];
    private int count;
    private double owed;

    /// <summary>Pieces that start at once.</summary>
    public int Count { get; set; } = 3;

    /// <summary>Pieces that follow each second until <see cref="Stop"/>.</summary>
    public float Rate { get; set; }

    /// <summary>Seconds until a piece is gone.</summary>
    public float Life { get; set; } = 0.5f;

    /// <summary>Canvas units a second at the start.</summary>
    public float Force { get; set; } = 300;

    /// <summary>Degrees against the clock, from the right.</summary>
    public float Direction { get; set; } = 90;

    /// <summary>Degrees around that direction.</summary>
    public float Spread { get; set; } = 360;

    /// <summary>How much faster a piece falls each second.</summary>
    public float Gravity { get; set; } = 900;

    /// <summary>Degrees that a piece turns in a second, at most, either way.</summary>
    public float Spin { get; set; } = 360;

    /// <summary>How much the pieces differ in force and life: 0.3 is up to 30 % less.</summary>
    public float Variety { get; set; } = 0.3f;

    /// <summary>The size of a piece at its start and at its end, times the drawn one.</summary>
    public float StartScale { get; set; } = 1;

    public float EndScale { get; set; }

    /// <summary>The part of its life after which a piece fades; 1 for never.</summary>
    public float FadesAfter { get; set; } = 0.5f;

    /// <summary>The pieces stay behind where the object moves on.</summary>
    public bool Trails { get; set; }

    /// <summary>Plays whenever the object becomes active.</summary>
    public bool PlaysAtOnce { get; set; } = true;

    /// <summary>How fast everything goes, the effects below it too; 0 stands still.</summary>
    public float Speed { get; set; } = 1;

    public bool Unscaled { get; set; }

    public bool IsPlaying { get; private set; }

    /// <summary>Pieces in the air.</summary>
    public int Flying => count;

    private float Pace => Speed * (Owner.Parent?.Get<Particles>()?.Pace ?? 1);

    /// <summary>Begins anew, with the effects below it.</summary>
    public void Play()
    {
        foreach (var each in Owner.GetAll<Particles>(hiddenToo: true))
        {
            each.Empty();
            each.IsPlaying = each.Rate > 0;
            each.Fling(each.Count, Vector2.Zero);
        }
    }

    /// <summary>Flings one more helping, as if the object stood at that point of its space. What flies already flies on.</summary>
    public void Fling(Vector2 from)
    {
        foreach (var each in Owner.GetAll<Particles>(hiddenToo: true)) each.Fling(each.Count, from);
    }

    /// <summary>No more pieces; those in the air fly on.</summary>
    public void Stop()
    {
        foreach (var each in Owner.GetAll<Particles>(hiddenToo: true)) each.IsPlaying = false;
    }

    /// <summary>Stops, and nothing is in the air any more.</summary>
    public void Clear()
    {
        foreach (var each in Owner.GetAll<Particles>(hiddenToo: true)) each.Empty();
    }

    protected internal override void OnCreated()
    {
        foreach (var child in Owner.Children)
        {
            if (child.Get<Visual>() is not { } picture || picture is Particles) continue;
            child.Active = false;
            patterns.Add((child, picture));
        }
    }

    protected internal override void OnEnabled()
    {
        if (PlaysAtOnce) Play();
    }

    protected internal override void OnDisabled() => Empty();

    protected internal override void OnFrame(float seconds)
    {
        seconds *= Pace * (Unscaled ? 1 : Time.Speed);
        if (seconds <= 0 || (count == 0 && !IsPlaying)) return;
        for (var i = 0; i < count;)
        {
            if (pieces[i].Fly(seconds, Gravity)) i++;
            else pieces[i] = pieces[--count];
        }

        if (IsPlaying)
        {
            owed += seconds * Rate;
            Fling((int)owed, Vector2.Zero);
            owed -= (int)owed;
        }

        Changed();
    }

    protected internal override void Draw(SKCanvas canvas, float alpha, float pixels)
    {
        var back = Matrix3x2.Identity;
        if (Trails && !Matrix3x2.Invert(Owner.World, out back)) return;
        for (var i = 0; i < count; i++)
        {
            ref readonly var piece = ref pieces[i];
            var (pattern, picture) = patterns[piece.Pattern];
            var part = piece.Age / piece.Life;
            var shows = part <= FadesAfter ? 1 : (1 - part) / (1 - FadesAfter);
            var place = Vector2.Transform(piece.Place, back);
            var scale = pattern.Scale * float.Lerp(StartScale, EndScale, part);

            // Its own size stays out of "pixels": a picture must not be made anew for each size on the way.
            canvas.Save();
            canvas.Translate(place.X, -place.Y);
            canvas.RotateDegrees(-pattern.Rotation - piece.Angle);
            canvas.Scale(scale.X, scale.Y);
            picture.Draw(canvas, alpha * shows * picture.Alpha, pixels);
            canvas.Restore();
        }
    }

    private void Empty()
    {
        IsPlaying = false;
        owed = 0;
        count = 0;
        Changed();
    }

    private void Fling(int more, Vector2 from)
    {
        if (patterns.Count == 0 || more <= 0) return;
        if (count + more > pieces.Length) Array.Resize(ref pieces, Math.Max(count + more, pieces.Length * 2));
        var random = Time.Tweens.Random;
        if (Trails) from = Owner.ToWorld(from);
        for (; more > 0; more--)
        {
            var (sin, cos) = MathF.SinCos((Direction + (random.NextSingle() - 0.5f) * Spread) * MathF.PI / 180);
            pieces[count++] = new Piece
            {
                Pattern = random.Next(patterns.Count),
                Place = from,
                Velocity = new Vector2(cos, sin) * Force * (1 - random.NextSingle() * Variety),
                Spin = (random.NextSingle() * 2 - 1) * Spin,
                Life = Life * (1 - random.NextSingle() * Variety),
            };
        }

        Changed();
    }

    private struct Piece
    {
        public int Pattern;
        public Vector2 Place;
        public Vector2 Velocity;
        public float Angle;
        public float Spin;
        public float Age;
        public float Life;

        /// <summary>False when its time is over.</summary>
        public bool Fly(float seconds, float gravity)
        {
            Age += seconds;
            Velocity.Y -= gravity * seconds;
            Place += Velocity * seconds;
            Angle += Spin * seconds;
            return Age < Life;
        }
    }
}
