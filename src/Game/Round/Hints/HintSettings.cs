using HotFixTag;
using ZaroRivi;

namespace Patio.Game;

/// <summary>When hints of a kind come.</summary>
/// <param name="IdleTime">Seconds without a move.</param>
/// <param name="HoldIdleTime">Seconds after the player took the right piece, but doesn't know where to put it.</param>
public sealed record HintSettings(bool IsOn, float IdleTime, float HoldIdleTime)
{
    private const string builtIn = """{"switch":"on","idle_time":5,"hold_idle_time":2}""";

    /// <summary>In the order in which they are looked for, each with its name in the settings.</summary>
    public static readonly IReadOnlyList<(VudeHintType Kind, string Name)> Kinds =
    [
        (VudeHintType.Combo, "combo_hint"),
        (VudeHintType.ComboChance, "combo_chance_hint"),
        (VudeHintType.OnlyPut, "unique_block_hint"),
    ];

    public static IReadOnlyDictionary<VudeHintType, HintSettings> Load() => Kinds.ToDictionary(static kind => kind.Kind, static kind => RemoteText.Read(
        nameof(HintSettings), TextOf(kind.Name, builtIn), builtIn,
        static data => new HintSettings(LitJsonTool.GetStringValue(data, "switch") == "on", LitJsonTool.GetFloatValue(data, "idle_time"), LitJsonTool.GetFloatValue(data, "hold_idle_time"))));

    /// <summary>What the remote side says of a kind of hint. An empty text says that there is none.</summary>
    public static string TextOf(string name, string builtIn) =>
        PlatformBridge.GetStringToTestNow(GameConfig.HINTBLOCK_TOPIC_ID, name, builtIn) is { Length: > 0 } text ? text : "{}";
}
