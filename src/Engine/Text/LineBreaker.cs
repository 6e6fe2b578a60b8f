namespace Patio.Engine;

/// <summary>Finds where the lines of a text end, and the largest size at which they fit their room.</summary>
internal sealed class LineBreaker
{
    private readonly RichText text;
    private readonly TextRoom room;
    private readonly List<List<Word>> paragraphs = [];

    public LineBreaker(RichText text, TextRoom room, List<Range> paragraphs, Func<Range, float> measure)
    {
        this.text = text;
        this.room = room;
        foreach (var paragraph in paragraphs)
        {
            var words = new List<Word>();
            var (start, end) = (paragraph.Start.Value, paragraph.End.Value);
            do
            {
                var next = start + 1;
                while (next < end && !MayBreak(text.Text, next)) next++;
                next = Math.Min(next, end);
                var letters = start..(start + text.Text.AsSpan(start..next).TrimEnd(' ').Length);
                words.Add(new(letters, measure(letters), measure(letters.End..next)));
                start = next;
            }
            while (start < end);
            this.paragraphs.Add(words);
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
        return ([.. paragraphs.SelectMany(words => BreakEvenly(words, room.Width / scale))], scale);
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

        return fits;
    }

    /// <summary>Smaller letters are the same as more room.</summary>
    private bool Fits(float scale)
    {
        var height = 0f;
        foreach (var words in paragraphs)
        {
            var (lines, width) = Break(words, room.Width / scale);
            if (width * scale > room.Width) return false;
            height += lines.Sum(text.LargestSize) * room.LineSpacing;
        }

        return room.Height <= 0 || height * scale <= room.Height;
    }

    /// <summary>In as few lines as it needs, which then get as narrow as they can: so no word is left alone on the last one.</summary>
    private static List<Range> BreakEvenly(List<Word> words, float widest)
    {
        var (lines, width) = Break(words, widest);
        while (lines.Count > 1)
        {
            var narrower = Break(words, MathF.BitDecrement(width));
            if (narrower.Lines.Count > lines.Count || narrower.Width >= width) break;
            (lines, width) = narrower;
        }

        return lines;
    }

    private static (List<Range> Lines, float Width) Break(List<Word> words, float widest)
    {
        var lines = new List<Range>();
        var (x, width) = (0f, 0f);
        foreach (var word in words)
        {
            if (lines.Count == 0 || x + word.Width > widest)
            {
                lines.Add(word.Letters);
                x = 0;
            }
            else
            {
                lines[^1] = lines[^1].Start..word.Letters.End;
            }

            width = Math.Max(width, x + word.Width);
            x += word.Width + word.Gap;
        }

        return (lines, width);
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
    private readonly record struct Word(Range Letters, float Width, float Gap);
}
