using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Patio.Engine;

/// <summary>The room that a text has; 0 is as much as it wants.</summary>
internal readonly record struct TextRoom(float Width, float Height, bool Wraps, float LargestScale, TextAnchor Anchor, float LetterSpacing, float LineSpacing);

/// <summary>
/// Text shaped and set in lines, ready to be drawn any number of times. Its anchor lies at (0, 0) on the first
/// baseline; y counts downwards. All is in the asked size: <see cref="Scale"/> says how much smaller it must be to fit.
/// </summary>
internal sealed class TextLayout : IDisposable
{
    /// <summary>Of Open Sans, in parts of its size. Capitals stand in the middle of their line.</summary>
    public const float CapitalHeight = 0.714f;

    private readonly RichText text;
    private readonly TextRoom room;
    private readonly List<(SKColor? Color, SKTextBlob Glyphs)> parts = [];
    private readonly List<ushort> glyphs = [];
    private readonly List<SKPoint> places = [];
    private readonly List<Run> runs = [];
    private float width;
    private float height;

    public TextLayout(RichText text, TextRoom room)
    {
        this.text = text;
        this.room = room;
        var lines = LineBreaker.Paragraphs(text.Text);
        var scale = 1f;
        if (room is { Wraps: true, Width: > 0 }) (lines, scale) = new LineBreaker(text, room, lines, Measure).Fit();
        LineCount = lines.Count;
        foreach (var line in lines) Add(line);
        if (room.Width > 0 && width * scale > room.Width) scale = room.Width / width;
        if (room.Height > 0 && height * scale > room.Height) scale = room.Height / height;
        Scale = Math.Min(scale, room.LargestScale);
        Size = new Vector2(width, height) * Scale;
        Build();
    }

    public TextRoom Room => room;

    public int LineCount { get; }

    public float Scale { get; }

    /// <summary>What it covers after scaling: the widest line, and all lines with the air between them.</summary>
    public Vector2 Size { get; }

    /// <summary>The upper edge of the first line, before scaling.</summary>
    public float Top { get; private set; }

    public List<(SKColor? Color, SKTextBlob Glyphs)> Parts => parts;

    public void Dispose()
    {
        foreach (var (_, blob) in parts) blob.Dispose();
    }

    private void Add(Range line)
    {
        var size = text.LargestSize(line);
        var lineHeight = size * room.LineSpacing;
        var baseline = height + (lineHeight + size * CapitalHeight) / 2;
        if (height == 0) Top = -baseline;
        height += lineHeight;

        var first = places.Count;
        var lineWidth = Shape(line);
        var shift = new SKPoint(room.Anchor switch
        {
            TextAnchor.Middle => -lineWidth / 2,
            TextAnchor.End => -lineWidth,
            _ => 0,
        }, baseline + Top);
        for (var i = first; i < places.Count; i++) places[i] += shift;
        width = Math.Max(width, lineWidth);
    }

    private float Measure(Range piece)
    {
        var wide = Shape(piece);
        glyphs.Clear();
        places.Clear();
        runs.Clear();
        return wide;
    }

    private float Shape(Range piece)
    {
        var x = 0f;
        foreach (var stretch in TextStretch.Split(text, piece))
        {
            var first = glyphs.Count;
            var letters = text.Text.AsSpan(stretch.Letters);
            var wide = stretch.Face.Shape(letters, stretch.Leftwards, stretch.Style.Size, room.LetterSpacing, glyphs, places);
            for (var i = first; i < places.Count; i++) places[i] += new SKPoint(x, 0);
            runs.Add(new(first..glyphs.Count, stretch.Face, stretch.Style));
            x += wide;
        }

        return x;
    }

    /// <summary>All glyphs of one colour are drawn at once.</summary>
    private void Build()
    {
        foreach (var group in runs.GroupBy(run => run.Style.Color))
        {
            using var builder = new SKTextBlobBuilder();
            foreach (var run in group)
            {
                using var font = run.Face.Font(run.Style);
                builder.AddPositionedRun(CollectionsMarshal.AsSpan(glyphs)[run.Glyphs], font, CollectionsMarshal.AsSpan(places)[run.Glyphs]);
            }

            if (builder.Build() is { } blob) parts.Add((group.Key, blob));
        }
    }

    private readonly record struct Run(Range Glyphs, Face Face, TextStyle Style);
}
