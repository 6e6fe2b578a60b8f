using System.Numerics;
using SkiaSharp;

namespace Patio.Engine;

/// <summary>
/// The whole program without a display: turn its clock, press and drag like a player, read its objects, look at its
/// picture. Errors of callbacks are thrown where a test sees them.
/// </summary>
public class HeadlessHost : IDisposable
{
    private const double Frame = 1.0 / 60;

    public HeadlessHost(int width = 540, int height = 960, DateTimeOffset? start = null)
    {
        Clock = new TurnedClock(start ?? new DateTimeOffset(2026, 5, 4, 10, 0, 0, TimeSpan.Zero));
        Stage = new Stage(Clock);
        Stage.Resize(width, height);
    }

    public TurnedClock Clock { get; }

    public Stage Stage { get; private set; }

    /// <summary>Lets time pass, one picture after the other.</summary>
    public void Run(double seconds)
    {
        for (var frames = (int)Math.Round(seconds / Frame); frames > 0; frames--) Step();
    }

    /// <summary>Runs until something is so, and fails if it never comes.</summary>
    public void RunUntil(Func<bool> condition, double atMost = 10)
    {
        for (var frames = (int)Math.Round(atMost / Frame); !condition(); frames--)
        {
            if (frames <= 0) throw new TimeoutException($"It did not happen within {atMost} s");
            Step();
        }
    }

    /// <summary>One picture's time. Who wants to see or time each of them overrides it.</summary>
    public virtual void Step()
    {
        Clock.Turn(TimeSpan.FromSeconds(Frame));
        Stage.Advance(Frame);
    }

    /// <summary>The object of that name in any open scene, hidden ones too.</summary>
    public SceneObject Find(string name) => Stage.Find(name) ?? throw new InvalidOperationException($"There is no object \"{name}\"");

    public void Press(Vector2 point)
    {
        Stage.Pointer.Move(Stage.ToPixels(point));
        Stage.Pointer.Down(Stage.ToPixels(point));
        Step();
    }

    public void Release()
    {
        Stage.Pointer.Up(Stage.ToPixels(Stage.Pointer.Position));
        Step();
    }

    public void Click(string name) => Click(Find(name).WorldPosition);

    /// <summary>Drags an object by its middle.</summary>
    public void Drag(string name, Vector2 to, double seconds = 0.25) => Drag(Find(name).WorldPosition, to, seconds);

    public void Click(Vector2 point)
    {
        Press(point);
        Release();
    }

    /// <summary>Presses at one point, moves to the other in that time and lets go.</summary>
    public void Drag(Vector2 from, Vector2 to, double seconds = 0.25)
    {
        Press(from);
        MoveTo(to, seconds);
        Release();
    }

    /// <summary>Moves the pointer, held or not.</summary>
    public void MoveTo(Vector2 to, double seconds = 0.25)
    {
        var from = Stage.Pointer.Position;
        var frames = Math.Max(1, (int)Math.Round(seconds / Frame));
        for (var i = 1; i <= frames; i++)
        {
            Stage.Pointer.Move(Stage.ToPixels(Vector2.Lerp(from, to, (float)i / frames)));
            Step();
        }
    }

    /// <summary>What a player would see once every picture is there in its full sharpness.</summary>
    public SKBitmap Picture()
    {
        var bitmap = new SKBitmap((int)Stage.PixelSize.X, (int)Stage.PixelSize.Y);
        using var canvas = new SKCanvas(bitmap);
        Painter.DrawFinished(Stage, canvas);
        return bitmap;
    }

    /// <summary>Lets go of the pictures that nobody needs any more, for which it else takes some seconds.</summary>
    public static void CleanUp() => Studio.CleanUp(rest: 0);

    public void Save(string file)
    {
        using var picture = Picture();
        using var data = picture.Encode(SKEncodedImageFormat.Png, 100);
        using var stream = File.Create(file);
        data.SaveTo(stream);
    }

    public virtual void Dispose()
    {
        Stage.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>A new, empty stage in the same window; the clock goes on.</summary>
    protected void ClearStage()
    {
        var size = Stage.PixelSize;
        Stage.Dispose();
        Stage = new Stage(Clock);
        Stage.Resize((int)size.X, (int)size.Y);
    }
}
