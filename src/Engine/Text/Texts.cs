using System.Globalization;

namespace Patio.Engine;

/// <summary>The texts of the game in the player's language. Labels with a key follow a change of it.</summary>
public sealed class Texts
{
    private const string Fallback = "EN";

    private readonly Stage stage;
    private readonly HashSet<string> missing = [];

    internal Texts(Stage stage)
    {
        this.stage = stage;
        Fonts.Language = Language;
    }

    public string Language
    {
        get;
        set
        {
            if (field == value) return;
            field = Fonts.Language = value;
            Renew();
        }
    } = Fallback;

    /// <summary>The player reads from right to left.</summary>
    public bool IsLeftwards => Language is "AR" or "FA" or "HE" or "UR";

    /// <summary>Gives the text for a language and a key, or none. The game sets it.</summary>
    public Func<string, string, string?>? Lookup
    {
        get;
        set
        {
            field = value;
            Renew();
        }
    }

    /// <summary>Grows whenever texts may read differently.</summary>
    internal int Version { get; private set; }

    /// <summary>
    /// The text in the current language, else in English, else the key itself. {0}, {1} … stand for the arguments.
    /// </summary>
    public string Get(string key, params ReadOnlySpan<object?> arguments)
    {
        var text = Find(Language, key) ?? Find(Fallback, key);
        if (text is null)
        {
            if (missing.Add(key)) Log.Warning($"There is no text \"{key}\"");
            return key;
        }

        // Not by string.Format: a brace too many in a translation must not stop the game.
        for (var i = 0; i < arguments.Length; i++)
            text = text.Replace($"{{{i}}}", Convert.ToString(arguments[i], CultureInfo.InvariantCulture));
        return text;
    }

    private string? Find(string language, string key) => Lookup?.Invoke(language, key) is { Length: > 0 } text ? text : null;

    private void Renew()
    {
        Version++;
        stage.NeedsDrawing = true;
    }
}
