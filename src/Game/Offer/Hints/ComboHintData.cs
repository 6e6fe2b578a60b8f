using System.Text.Json.Nodes;
using Patio.Game;

namespace HotFixTag.BaseDifficult;

/// <summary>When the place for a combo may be shown.</summary>
/// <param name="HintIdleTime">Seconds without a move. Nobody counts them, so only 0 lets a hint through.</param>
/// <param name="FrequenceCombo">Trays that had a place for a combo before one is shown again.</param>
/// <param name="FrequenceChanceCombo">Trays that had moves which prepare a combo before such moves are shown again.</param>
public sealed record ComboHintData(bool HintSwitch, float HintIdleTime, int FrequenceCombo, int FrequenceChanceCombo)
{
    public static ComboHintData Load()
    {
        var idle = Read("hint_idletime", """{"hint_idletime":10}""");
        var frequency = Read("frequency", """{"frequency_combo":2,"frequency_chance_combo":2}""");
        return new(PlatformBridge.GetBoolToTestNow(GameConfig.HINT_DESIGN_TOPIC_ID, "switch", true), LitJsonTool.GetFloatValue(idle, "hint_idletime"),
            LitJsonTool.GetIntValue(frequency, "frequency_combo"), LitJsonTool.GetIntValue(frequency, "frequency_chance_combo"));
    }

    private static JsonNode? Read(string variation, string builtIn) =>
        RemoteText.Read(nameof(ComboHit), PlatformBridge.GetStringToTestNow(GameConfig.HINT_DESIGN_TOPIC_ID, variation, builtIn), builtIn, text => text);
}
