using System.Numerics;
using SkiaSharp;

namespace Patio.Engine;

public enum TextAnchor { Start, Middle, End }

/// <summary>What lies at the height of a label's origin.</summary>
public enum TextLevel
{
    /// <summary>The first line stands on it, as in a drawing.</summary>
    Baseline,

    /// <summary>The text hangs below it.</summary>
    Top,

    /// <summary>The middle of all lines, measured by their capitals.</summary>
    Middle,
}

/// <summary>
/// Text on the screen. It may hold <c>&lt;color=#fb1b04&gt;</c>, <c>&lt;b&gt;</c> and <c>&lt;size=40&gt;</c>, each with
/// its end. It is shaped when it changes and drawn from then on as it is, sharp at every scale.
/// </summary>
public sealed class Label : Visual
{
    private readonly SKPaint paint = new() { IsAntialias = true };
    private int textsVersion = -1;
    private TextLayout? layout;
    private SKShader? shader;

    /// <summary>What it says now, in the player's language if it has a key. Setting it drops the key.</summary>
    public string Text
    {
        get
        {
            if (Key is { } key && Owner?.Stage.Texts is { } texts && texts.Version != textsVersion)
            {
                textsVersion = texts.Version;
                Change(ref field, texts.Get(key.Name, key.Arguments));
            }

            return field;
        }
        set
        {
            Key = null;
            Change(ref field, value ?? "");
        }
    } = "";

    /// <summary>Shows the text of a key: <c>label.Key = "play"</c>, <c>label.Key = new("level", 12)</c>.</summary>
    public TextKey? Key
    {
        get;
        set
        {
            textsVersion = -1;
            Change(ref field, value);
        }
    }

    public float FontSize { get; set => Change(ref field, value); } = 46;

    /// <summary>From 300 (light) to 800 (extra bold).</summary>
    public int Weight { get; set => Change(ref field, value); } = 700;

    public SKColor Color { get; set => Recolor(ref field, value); } = new(0x1D, 0x43, 0x4D);

    /// <summary>The colour at the feet of the text where it runs from one to another.</summary>
    public SKColor? LowerColor { get; set => Recolor(ref field, value); }

    /// <summary>Multiplies all colours, those in the text too.</summary>
    public SKColor Tint { get; set => Recolor(ref field, value); } = SKColors.White;

    public TextAnchor Anchor { get; set => Change(ref field, value); }

    public TextLevel Level { get; set => Change(ref field, value); }

    /// <summary>Where the anchor lies, counted upwards from the object's origin.</summary>
    public Vector2 Offset { get; set => Change(ref field, value); }

    /// <summary>The room in a line, or 0. What is longer goes on in the next line, and a word that is longer makes all smaller.</summary>
    public float Width { get; set => Change(ref field, value); }

    /// <summary>The anchor in a wide window, where it differs.</summary>
    public TextAnchor? WideAnchor { get; set => SetSeen(ref field, value); }

    /// <summary>The room in a line of a wide window, where it differs.</summary>
    public float? WideWidth { get; set => SetSeen(ref field, value); }

    /// <summary>The room for all lines, or 0. A text that needs more becomes smaller until it fits.</summary>
    public float Height { get; set => Change(ref field, value); }

    /// <summary>False keeps a text in its line: it becomes smaller instead.</summary>
    public bool Wraps { get; set => Change(ref field, value); } = true;

    /// <summary>It takes at most this part of its size, even where there is room for more.</summary>
    public float LargestScale { get; set => Change(ref field, value); } = 1;

    public float LetterSpacing { get; set => Change(ref field, value); }

    /// <summary>From line to line, in parts of the size.</summary>
    public float LineSpacing { get; set => Change(ref field, value); } = 1.25f;

    /// <summary>How much room the text takes: its widest line, and all its lines.</summary>
    public Vector2 TextSize => Layout.Size;

    /// <summary>How much smaller it is than its <see cref="FontSize"/>, to fit into its room.</summary>
    public float TextScale => Layout.Scale;

    public int LineCount => Layout.LineCount;

    private TextLayout Layout
    {
        get
        {
            // Asked first, since a new language drops the old layout.
            var text = Text;
            var room = Room;
            if (layout?.Room != room) Forget();
            return layout ??= new(new RichText(text, new(FontSize, Weight)), room);
        }
    }

    private TextRoom Room
    {
        get
        {
            var isWide = Owner?.Stage.IsWide == true;
            var (width, anchor) = isWide ? (WideWidth ?? Width, WideAnchor ?? Anchor) : (Width, Anchor);
            return new(width, Height, Wraps, LargestScale, anchor, LetterSpacing, LineSpacing);
        }
    }

    protected internal override void Draw(SKCanvas canvas, float alpha, float pixels)
    {
        var text = Layout;
        canvas.Translate(Offset.X, -Offset.Y);
        switch (Level)
        {
            case TextLevel.Top:
                canvas.Translate(0, -text.Top * text.Scale);
                break;
            case TextLevel.Middle:
                canvas.Translate(0, -text.Top * text.Scale - text.Size.Y / 2);
                break;
            case TextLevel.Baseline:
                // What had to become smaller stays in the middle of where it was drawn: on its button, in its pill.
                canvas.Translate(0, -FontSize * TextLayout.CapitalHeight * (1 - text.Scale) / 2);
                break;
        }

        canvas.Scale(text.Scale);
        paint.ColorFilter = Owner.Stage.Light is > 0 and var light ? Sunlight.At(light) : null;
        for (var i = 0; i < text.Parts.Count; i++)
        {
            var (color, glyphs) = text.Parts[i];
            paint.Shader = color is null && LowerColor is not null ? shader ??= Gradient(text) : null;
            paint.Color = Tinted(color ?? Color, alpha);
            canvas.DrawText(glyphs, 0, 0, paint);
        }
    }

    protected internal override void OnDestroyed()
    {
        Forget();
        paint.Dispose();
    }

    private SKShader Gradient(TextLayout text) => SKShader.CreateLinearGradient(
        new(0, text.Top), new(0, text.Top + text.Size.Y / text.Scale), [Tinted(Color, 1), Tinted(LowerColor ?? Color, 1)], SKShaderTileMode.Clamp);

    private SKColor Tinted(SKColor color, float alpha) => new(
        (byte)(color.Red * Tint.Red / 255),
        (byte)(color.Green * Tint.Green / 255),
        (byte)(color.Blue * Tint.Blue / 255),
        (byte)(color.Alpha * Tint.Alpha * alpha / 255 + 0.5f));

    private void Change<T>(ref T field, T value)
    {
        if (SetSeen(ref field, value)) Forget();
    }

    private void Recolor<T>(ref T field, T value)
    {
        if (!SetSeen(ref field, value)) return;
        shader?.Dispose();
        shader = null;
    }

    private void Forget()
    {
        layout?.Dispose();
        layout = null;
        shader?.Dispose();
        shader = null;
    }
}
