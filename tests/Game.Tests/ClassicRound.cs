using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

namespace Patio.Game.Tests;

/// <summary>All that a player would miss if a level touched it.</summary>
internal static partial class ClassicRound
{
    /// <summary>
    /// What the files say of the classic round, and of all rounds before it. Left out is only what levels have for themselves,
    /// what counts every kind of play, and time, which goes on while somebody looks at his round.
    /// </summary>
    /// <param name="except">Further fields that may differ, in what an undo restores, too.</param>
    public static string Read(params string[] except)
    {
        JsonObject all = [];
        foreach (var record in new object[] { RecordData.hData, RecordData.lData })
        {
            foreach (var (name, value) in JsonNode.Parse(RecordData.Write(record))!.AsObject())
            {
                if (value is JsonObject fields) Array.ForEach(except, name => fields.Remove(name));
                if (!OfLevels().IsMatch(name) && !OfAllPlay().IsMatch(name) && !except.Contains(name)) all[$"{record.GetType().Name}.{name}"] = value?.DeepClone();
            }
        }

        return all.ToJsonString();
    }

    [GeneratedRegex("journey|dail|bonus|bouns|puzzle|jigsaw|^hintID$|^todayHasDone$|^isAddPlayDays$|^SuccessLevelID$|^DCFirst|^FrontDayDatas$|^(Normal|Loop)?EndLevel|^entranceEndLevel$", RegexOptions.IgnoreCase)]
    private static partial Regex OfLevels();

    [GeneratedRegex("^(game|openApp|createBlock|putBlock|gameAll)Time$|^pickup_time$|^round_all_|^specialScore$|^sessionCount$|^rewardVideo_NoClick$|^openAppTime$")]
    private static partial Regex OfAllPlay();
}
