/*
 * Turns the command line into an immutable record. Parse walks through the arguments once, and
 * each option makes a copy of the record with one property changed, so a repeated option overrides
 * the earlier one. Local functions fetch and check the values, and share the enumerator with the
 * loop. An option that wasn't given leaves its property null or false.
 */
using System.Globalization;

namespace Patio.Game;

/// <summary>What a developer may ask of the program when starting it. A player asks nothing.</summary>
public sealed record ProgramOptions
{
    /// <summary>
    /// An unknown option sends the reader to this text, so a new option needs a line here as well
    /// as a case in Parse.
    /// </summary>
    public const string Help = """
        Patio, a calm puzzle.

        --data DIR            keep saved records and settings there
        --settings FILE       lay this file over the shipped remote settings
        --ads FILE            let the ads behave as this file says
        --journal FILE        write a line of JSON there for every event the game reports
        --seed N              draw the same pieces each time
        --size WxH            size of the window or the picture
        --developer           a panel to try things out, in the corner and on F12. It changes the
                              saved records, so add --data DIR
        --shot NAME OUT.png   save a picture of a drawing, or of the "game"; needs no display
        --help                show this
        """;

    public string? Data { get; init; }

    public string? Settings { get; init; }

    public string? Ads { get; init; }

    public string? Journal { get; init; }

    public int? Seed { get; init; }

    public (int Width, int Height)? Size { get; init; }

    /// <summary>Opens the way to the developer's panel.</summary>
    public bool ForDeveloper { get; init; }

    /// <summary>Draws one screen or drawing into a file instead of opening a window.</summary>
    public (string Name, string File)? Shot { get; init; }

    public bool WantsHelp { get; init; }

    /// <summary>Whatever makes no sense is a <see cref="FormatException"/> with a line for the person who typed it.</summary>
    public static ProgramOptions Parse(IEnumerable<string> arguments)
    {
        var options = new ProgramOptions();
        using var rest = arguments.GetEnumerator();
        while (rest.MoveNext())
        {
            // The local functions below name this option in their messages.
            var option = rest.Current;
            options = option switch
            {
                "--data" => options with { Data = Folder(Value("a folder")) },
                "--settings" => options with { Settings = ExistingFile(Value("a file")) },
                "--ads" => options with { Ads = ExistingFile(Value("a file")) },
                "--journal" => options with { Journal = Path.GetFullPath(Value("a file")) },
                "--seed" => options with { Seed = Number(Value("a number")) },
                "--size" => options with { Size = Size(Value("a size such as 540x960")) },
                "--shot" => options with { Shot = (Value("a name and a file"), Path.GetFullPath(Value("a name and a file"))) },
                "--developer" => options with { ForDeveloper = true },
                "--help" or "-h" => options with { WantsHelp = true },
                _ => throw new FormatException($"There is no option \"{option}\"; --help lists them all"),
            };

            // Each call moves on by one argument, which the loop then doesn't see as an option.
            // That is why --shot calls it twice, first for the name and then for the file. Only a
            // double dash is refused, so "--seed -5" works, while "--data --seed" complains that
            // --data needs a folder.
            string Value(string what) => rest.MoveNext() && !rest.Current.StartsWith("--", StringComparison.Ordinal)
                ? rest.Current
                : throw new FormatException($"{option} needs {what}");

            // The folder needn't exist yet; only a file in its place is refused.
            string Folder(string path) => File.Exists(path) ? throw new FormatException($"{option}: \"{path}\" is a file") : Path.GetFullPath(path);

            // What is only read must be there already, unlike the journal, whose path isn't
            // checked.
            string ExistingFile(string file) => File.Exists(file) ? Path.GetFullPath(file) : throw new FormatException($"{option}: there is no file \"{file}\"");

            // Takes a sign but no spaces, separators or decimals: "-5" passes, "1,000" and "5.0"
            // don't. Size uses it for both halves and then demands 1 to 16384, so "0x960" is
            // refused.
            int Number(string text) => int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number)
                ? number
                : throw new FormatException($"{option}: \"{text}\" is no whole number");

            (int, int) Size(string text) =>
                text.Split('x') is [var width, var height] && Number(width) is > 0 and <= 16384 and var w && Number(height) is > 0 and <= 16384 and var h
                    ? (w, h)
                    : throw new FormatException($"{option}: \"{text}\" is no size such as 540x960");
        }

        return options;
    }
}
