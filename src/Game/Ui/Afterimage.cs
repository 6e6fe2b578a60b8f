using Patio.Engine;
using SkiaSharp;

namespace Patio.Game;

/// <summary>
/// What the player saw last. It stays in front of the screen that comes until that is painted, and melts into it: nobody watches a
/// screen being built. Presses reach the new one from its first moment.
/// </summary>
public sealed class Afterimage : Visual
{
    /// <summary>Seconds until it melts, whatever is still missing below.</summary>
    private const float longest = 0.45f;

    private const float meltTime = 0.1f;

    /// <summary>The new screen brings more of its things in its first steps.</summary>
    private const float settleTime = 0.05f;

    private SKImage picture = null!;

    /// <summary>When it was kept. More than one screen may have come since then.</summary>
    private double since;

    /// <summary>It hides all else: another screen is just coming, and what leaves now needn't fade.</summary>
    public static bool HidesAll => Stage.Current.HoldsLastPicture;

    /// <summary>
    /// Another screen comes: a scene, a mode, or a page that fills the window. At the program's start the <see cref="Curtain"/> lies
    /// in front of that.
    /// </summary>
    public static void Keep()
    {
        var stage = Stage.Current;
        if (stage.Kept.GetAll<Curtain>().Count > 0) return;
        var shown = stage.Overlay.GetAll<Afterimage>().FirstOrDefault();
        if (!HidesAll)
        {
            if (stage.LastPicture?.Invoke() is not { } picture) return;
            shown?.Owner.DestroyNow();
            shown = new SceneObject(nameof(Afterimage), stage.Overlay).Add<Afterimage>();
            (shown.picture, shown.since, stage.HoldsLastPicture) = (picture, stage.Above.RealSeconds, true);
        }

        // Else nobody has seen yet what lies below it.
        shown!.StopRoutines();
        shown.Run(shown.Melt());
    }

    protected override void OnCreated() => Listen(call => Owner.Stage.Resized += call, call => Owner.Stage.Resized -= call, Owner.DestroyNow);

    protected override void OnDestroyed()
    {
        picture.Dispose();
        Owner.Stage.HoldsLastPicture = false;
    }

    protected override void Draw(SKCanvas canvas, float alpha, float pixels)
    {
        canvas.ResetMatrix();
        using SKPaint paint = new() { Color = SKColors.White.WithAlpha((byte)MathF.Round(255 * alpha)) };
        canvas.DrawImage(picture, 0, 0, SKSamplingOptions.Default, paint);
    }

    private IEnumerator<Wait> Melt()
    {
        var left = longest - (float)(Time.RealSeconds - since);
        yield return Wait.Seconds(Math.Min(settleTime, left));
        yield return Owner.Painted(atMost: left - settleTime);
        Owner.Stage.HoldsLastPicture = false;
        yield return Owner.FadeTo(0, meltTime);
        Owner.Destroy();
    }
}
