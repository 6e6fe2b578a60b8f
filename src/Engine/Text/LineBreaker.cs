namespace Patio.Engine;

/// <summary>Finds where the lines of a text end, and the largest size at which they fit their room.</summary>
internal sealed class LineBreaker
{
    private readonly RichText text;
    private readonly TextRoom room;
    private readonly List<Word> words = [];
    private readonly List<Range> lines = [];
    private float width;
    private float height;

    public LineBreaker(RichText text, TextRoom room, List<Range> paragraphs, Func<Range, float> measure)
    {
        this.text = text;
        this.room = room;
        foreach (var paragraph in paragraphs)
        {
            var (start, end) = (paragraph.Start.Value, paragraph.End.Value);
            do
            {
                var next = start + 1;
                while (next < end && !MayBreak(text.Text, next)) next++;
                next = Math.Min(next, end);
                var letters = start..(start + text.Text.AsSpan(start..next).TrimEnd(' ').Length);
                words.Add(new(letters, measure(letters), measure(letters.End..next), start == paragraph.Start.Value));
                start = next;
            }
            while (start < end);
        }
    }

    public static List<Range> Paragraphs(string text)
    {
        var paragraphs = new List<Range>();
        var start = 0;
        for (var end = text.IndexOf('\n'); end >= 0; end = text.IndexOf('\n', start))
        {
            paragraphs.Add(start..end);
            start = end + 1;
        }

        paragraphs.Add(start..text.Length);
        return paragraphs;
    }

    /// <summary>The lines, and the part of the asked size at which they fit.</summary>
    public (List<Range> Lines, float Scale) Fit()
    {
        var scale = FindScale();
        Even();
        return (lines, scale);
    }

    /// <summary>No word is left alone on the last line: the lines get as narrow as their number allows.</summary>
    private void Even()
    {
        if (lines.Count < 2) return;
        var (count, tooNarrow, wide) = (lines.Count, 0f, width);
        for (var i = 0; i < 10; i++)
        {
            var middle = (tooNarrow + wide) / 2;
            Break(middle);
            if (lines.Count > count || width > middle) tooNarrow = middle;
            else wide = middle;
        }

        Break(wide);
    }

    private float FindScale()
    {
        if (Fits(1)) return 1;
        var (fits, tooLarge) = (0f, 1f);
        for (var i = 0; i < 10; i++)
        {
            var middle = (fits + tooLarge) / 2;
            if (Fits(middle)) fits = middle;
            else tooLarge = middle;
        }

        Fits(fits);
        return fits;
    }

    /// <summary>Smaller letters are the same as more room.</summary>
    private bool Fits(float scale)
    {
        Break(scale > 0 ? room.Width / scale : float.PositiveInfinity);
        return width * scale <= room.Width && (room.Height <= 0 || height * scale <= room.Height);
    }

    private void Break(float widest)
    {
        lines.Clear();
        (width, height) = (0, 0);
        var x = 0f;
        foreach (var word in words)
        {
            if (word.StartsParagraph || x + word.Width > widest)
            {
                lines.Add(word.Letters);
                height += text.LargestSize(word.Letters) * room.LineSpacing;
                x = 0;
            }
            else
            {
                lines[^1] = lines[^1].Start..word.Letters.End;
            }

            width = Math.Max(width, x + word.Width);
            x += word.Width + word.Gap;
        }
    }

    /// <summary>After a blank or a hyphen, where a translator has set an invisible blank (Thai needs them), and around the signs of scripts that write without blanks.</summary>
    private static bool MayBreak(string text, int at)
    {
        var (before, after) = (text[at - 1], text[at]);
        if (after == ' ') return false;
        if (before is ' ' or '-' or '–' or '\u200B') return true;
        return (IsSign(before) || IsSign(after)) && !char.IsLowSurrogate(after) && !"、。，．！？：；）」』】》”’ー々…,.!?:;)%".Contains(after) &&
            !"（「『【《“‘(".Contains(before);
    }

    private static bool IsSign(char letter) => letter is (>= '\u2E80' and <= '\uA4CF') or (>= '\uF900' and <= '\uFAFF') or (>= '\uFF00' and <= '\uFF60');

    /// <param name="Letters">Without the blanks behind it.</param>
    /// <param name="Width">Of its letters.</param>
    /// <param name="Gap">Width of the blanks behind it.</param>
    /// <param name="StartsParagraph">It begins a line in any case.</param>
    private readonly record struct Word(Range Letters, float Width, float Gap, bool StartsParagraph);
}
