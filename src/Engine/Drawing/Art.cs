using System.Collections.Concurrent;
using System.Numerics;
using System.Xml.Linq;
using SkiaSharp;

namespace Patio.Engine;

/// <summary>
/// One picture of a drawing, shared by all objects that show it. It is drawn into an image on another thread when it
/// is first seen, and anew when it has come to rest at another size.
/// </summary>
public sealed class Art
{
    /// <summary>In pixels. What is larger, the ring of a wave that fills the screen, may be a little soft.</summary>
    private const float Largest = 8192;

    /// <summary>Colours and gradients that fill the window, by their looks.</summary>
    private static readonly ConcurrentDictionary<string, Art> sheets = [];

    private readonly SvgFile file;
    private readonly IReadOnlyList<XElement> content;
    private readonly Matrix3x2 fromFile;
    private readonly Lazy<(SKPicture? Picture, SKMatrix Space, SKRect Bounds)> vector;
    private readonly List<Raster> rasters = [];

    /// <summary>Has the pixels, for all that look the same. Mostly the picture itself.</summary>
    private readonly Art original;

    /// <param name="name">The name of its element.</param>
    /// <param name="box">The rectangle of its element in the object's own space, y downwards.</param>
    /// <param name="file">Where it is drawn.</param>
    /// <param name="content">The elements that belong to it.</param>
    /// <param name="fromFile">From the file's space to the object's own, y downwards.</param>
    internal Art(string name, SKRect box, SvgFile file, IReadOnlyList<XElement> content, Matrix3x2 fromFile)
    {
        (Name, Box) = (name, box);
        (this.file, this.content, this.fromFile) = (file, content, fromFile);
        vector = new(Read);

        // One dimmer is as large as a window, and sixty popups have the same.
        var isSheet = box.Width >= Stage.Design.X && box.Height >= Stage.Design.Y && content is [var shape] && shape.Descendants().Count() <= 1;
        original = isSheet ? sheets.GetOrAdd($"{file.LooksOf(content, box)} {fromFile}", this) : this;
    }

    public string Name { get; }

    public Drawing Drawing { get; internal set; } = null!;

    /// <summary>As drawn, in canvas units.</summary>
    public Vector2 Size => new(Box.Width, Box.Height);

    internal SKRect Box { get; }

    /// <summary>
    /// The image that fits a place on the screen best, or none while the first one is being made. Asks for a better one
    /// where it is worth it.
    /// </summary>
    /// <param name="place">From the object's own space to pixels.</param>
    /// <param name="still">The object rests there: it deserves an image made for just this place.</param>
    /// <param name="usual">Pixels in a canvas unit of the window, the likely size of what is growing or shrinking.</param>
    /// <param name="final">There will be no better one for this place.</param>
    /// <param name="isShared">Many show it at this size: shrinking a large image for each of them takes longer than a small one of its own.</param>
    internal Raster? RasterFor(SKMatrix place, bool still, float usual, out bool final, bool isShared = false)
    {
        if (original != this) return original.RasterFor(place, still, usual, out final, isShared);
        final = false;
        var needed = Raster.ScaleOf(place);
        var width = needed * Math.Max(Box.Width, Box.Height);
        if (width > Largest) place = Scaled(place, Largest / width);
        lock (rasters)
        {
            Raster? best = null;
            var waiting = false;
            foreach (var raster in rasters)
            {
                if (raster.Fits(place))
                {
                    if (final = raster.IsReady) return raster;
                    waiting = true;
                }
                else if (!raster.IsReady)
                {
                    waiting |= !still;
                }

                if (raster.IsReady && (best is null || raster.IsBetterThan(best, needed))) best = raster;
            }

            if (waiting || needed == 0) return best;
            if (still) Begin(place, usual);
            else if (best is null || !best.IsSharpFor(place)) Begin(Raster.Even(place, Math.Max(1, usual / needed)), usual);
            else if (isShared && best.Scale > 2 * needed) Begin(Raster.Even(place, 1), usual);
            return best;
        }
    }

    /// <summary>Parses it before anybody sees it.</summary>
    internal void Prepare() => _ = original.vector.Value;

    /// <summary>Does at once what <see cref="RasterFor"/> begins, unless there is an image already.</summary>
    internal void Paint(float pixels, float zoom)
    {
        if (original != this)
        {
            original.Paint(pixels, zoom);
            return;
        }

        Raster raster;
        lock (rasters)
        {
            if (rasters.Count > 0) return;
            rasters.Add(raster = new Raster(this, SKMatrix.CreateScale(pixels * zoom, pixels * zoom), pixels));
        }

        Studio.Paint(raster, () => Paint(raster));
    }

    internal void Release()
    {
        Raster[] leaving;
        lock (rasters)
        {
            leaving = [.. rasters.Where(static raster => raster.IsReady)];
            rasters.RemoveAll(leaving.Contains);
        }

        Studio.Drop(leaving);
    }

    /// <summary>Keeps a coarse image in its place if it was the last one for this window.</summary>
    internal void Forget(Raster raster, float window)
    {
        lock (rasters)
        {
            rasters.Remove(raster);
            if (rasters.Count > 0 || raster.Window != window || raster.IsCoarse) return;
            var pixels = Raster.Coarse * window;
            Begin(SKMatrix.CreateScale(pixels, pixels), window);
        }
    }

    private static SKMatrix Scaled(SKMatrix place, float by) => place.PreConcat(SKMatrix.CreateScale(by, by));

    private void Begin(in SKMatrix place, float window)
    {
        var raster = new Raster(this, place, window);
        rasters.Add(raster);
        Studio.Make(raster, () => Paint(raster));
    }

    private void Paint(Raster raster)
    {
        var (picture, space, bounds) = vector.Value;
        raster.Paint(picture, space, bounds);
    }

    private (SKPicture?, SKMatrix, SKRect) Read()
    {
        var bounds = SKRect.Empty;
        foreach (var element in content)
        {
            var part = file.Shapes.PaintedBounds(element, Matrix3x2.Identity);
            bounds = bounds == SKRect.Empty ? part : SKRect.Union(bounds, part);
        }

        // Whole numbers, or the library scales the piece a little. Its corner is at (0, 0) then, wherever it was.
        bounds = SKRectI.Ceiling(bounds, true);
        var toFile = Matrix3x2.CreateTranslation(bounds.Left, bounds.Top);
        var space = SvgShapes.ToSkia(toFile * fromFile);
        return (file.Draw(content, bounds), space, space.MapRect(SKRect.Create(bounds.Size)));
    }
}
