using System.Text.Json.Nodes;
using HotFixTag;
using Manager;
using static Manager.StreakManager;

namespace Patio.Game;

/// <summary>When a run of clearing moves ends, and when it becomes a mode that the screen celebrates.</summary>
/// <param name="Window">Seconds within which the next clear must come, under <see cref="Model.Time"/>.</param>
/// <param name="Tolerated">Moves without a clear that don't end the run, under <see cref="Model.Block"/>.</param>
/// <param name="Trigger">Length of the run at which the mode starts; −1 for never.</param>
public sealed record StreakSettings(Model Model, float Window, int Tolerated, int Trigger)
{
    public static StreakSettings Load() =>
        RemoteText.Read(nameof(StreakManager), EventDataManger.Instance.GetMaxIntervalBlock(), "{}", Read);

    public static StreakSettings Read(JsonNode? data)
    {
        var model = LitJsonTool.GetStringValue(data, "streak_calculate") switch
        {
            "time_interval" => Model.Time,
            "block_interval" => Model.Block,
            _ => Model.Old,
        };
        return new(
            model,
            LitJsonTool.GetFloatValue(data, "streak_calculate_num", 10),
            LitJsonTool.GetIntValue(data, "streak_calculate_num", 2),
            Start(LitJsonTool.GetIntValue(data, "mode_start_calculate_num", 1), LitJsonTool.GetStringValue(data, "mode_start_calculate", "streak")));
    }

    /// <summary>The first clear of a run is no streak yet, so a number of streaks is one clear more.</summary>
    private static int Start(int number, string counted) => counted == "streak" && number != -1 ? number + 1 : number;
}
