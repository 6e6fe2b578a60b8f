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
        return ([.. Break(room.Width / scale)], scale);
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
        var widest = room.Width / scale;
        return paragraphs.TrueForAll(words => words.TrueForAll(word => word.Width <= widest))
            && (room.Height <= 0 || Break(widest).Sum(text.LargestSize) * room.LineSpacing * scale <= room.Height);
    }

    private IEnumerable<Range> Break(float widest) => paragraphs.SelectMany(words => Break(words, widest));

    /// <summary>In as few lines as it needs, and those of one length if they can be: so no word is left alone on the last one.</summary>
    private static List<Range> Break(List<Word> words, float widest)
    {
        // From each word on, the last one first: of all ways with the fewest lines the one with the least sum of squares.
        var best = new (int Lines, float Squares, int Next)[words.Count + 1];
        for (var first = words.Count - 1; first >= 0; first--)
        {
            best[first].Lines = int.MaxValue;
            var x = 0f;
            for (var last = first; last < words.Count; last++)
            {
                var width = x + words[last].Width;
                if (last > first && width > widest) break;
                var (lines, squares) = (best[last + 1].Lines + 1, best[last + 1].Squares + width * width);
                if (lines < best[first].Lines || (lines == best[first].Lines && squares < best[first].Squares)) best[first] = (lines, squares, last + 1);
                x = width + words[last].Gap;
            }
        }

        var found = new List<Range>();
        for (var at = 0; at < words.Count; at = best[at].Next) found.Add(words[at].Letters.Start..words[best[at].Next - 1].Letters.End);
        return found;
    }

    /// <summary>
    /// After a blank or a hyphen, after the commas and stops of scripts that write without blanks, and where a translator has set an
    /// invisible blank: only he knows where their words end.
    /// </summary>
    private static bool MayBreak(string text, int at)
    {
        const string Stops = "、。，．！？：；";
        var (before, after) = (text[at - 1], text[at]);
        return after != ' ' && (before is ' ' or '-' or '–' or '\u200B' || (Stops.Contains(before) && !Stops.Contains(after) && !"）」』】》”’…".Contains(after)));
    }

    /// <param name="Letters">Without the blanks behind it.</param>
    /// <param name="Width">Of its letters.</param>
    /// <param name="Gap">Width of the blanks behind it.</param>
    private readonly record struct Word(Range Letters, float Width, float Gap);
}
