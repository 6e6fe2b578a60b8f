namespace Patio.Engine;

/// <summary>
/// Which letters run from right to left, and in which order the stretches of such a line stand. Covers what a game
/// says in Arabic or Hebrew with names and numbers in between, not every nesting that Unicode knows.
/// </summary>
internal static class TextDirection
{
    /// <summary>For each letter of the line whether it runs leftwards, or null when none does.</summary>
    public static bool[]? Leftwards(string text, Range line)
    {
        var letters = text.AsSpan(line);
        if (!letters.ContainsAnyInRange('\u0590', '\u08FF') && !letters.ContainsAnyInRange('\uFB1D', '\uFEFC')) return null;

        var result = new bool[letters.Length];
        var isLeftwardsText = StartsLeftwards(text);
        for (var i = 0; i < letters.Length;)
        {
            if (Strong(letters[i]) is { } known)
            {
                result[i++] = known;
                continue;
            }

            // Blanks and signs go with their neighbours, or with the whole text where these differ.
            var end = i + 1;
            while (end < letters.Length && Strong(letters[end]) is null) end++;
            var isPartOfNumber = end == i + 1 && IsDigit(letters, i - 1) && IsDigit(letters, end);
            var before = Side(letters, i - 1, isLeftwardsText);
            var direction = before == Side(letters, end, isLeftwardsText) ? before : isLeftwardsText;
            result.AsSpan(i..end).Fill(direction && !isPartOfNumber);
            i = end;
        }

        return result;
    }

    /// <summary>Puts stretches that stand in reading order into their order from left to right.</summary>
    public static void Arrange(string text, List<TextStretch> stretches)
    {
        var isLeftwardsText = StartsLeftwards(text);
        if (isLeftwardsText) stretches.Reverse();
        for (var i = 0; i < stretches.Count;)
        {
            var end = i + 1;
            while (end < stretches.Count && stretches[end].Leftwards == stretches[i].Leftwards) end++;
            if (stretches[i].Leftwards != isLeftwardsText) stretches.Reverse(i, end - i);
            i = end;
        }
    }

    /// <summary>A number has no say in where the signs beside it go.</summary>
    private static bool Side(ReadOnlySpan<char> letters, int at, bool isLeftwardsText) =>
        at < 0 || at >= letters.Length || IsDigit(letters, at) ? isLeftwardsText : Strong(letters[at]) == true;

    private static bool IsDigit(ReadOnlySpan<char> letters, int at) => at >= 0 && at < letters.Length && char.IsDigit(letters[at]);

    private static bool StartsLeftwards(string text)
    {
        foreach (var letter in text)
        {
            if (char.IsLetter(letter)) return Strong(letter) == true;
        }

        return false;
    }

    private static bool? Strong(char letter) => letter switch
    {
        (>= '\u0660' and <= '\u0669') or (>= '\u06F0' and <= '\u06F9') => false,
        (>= '\u0590' and <= '\u08FF') or (>= '\uFB1D' and <= '\uFDFF') or (>= '\uFE70' and <= '\uFEFC') => true,
        _ => char.IsLetterOrDigit(letter) || char.IsSurrogate(letter) ? false : null,
    };
}
