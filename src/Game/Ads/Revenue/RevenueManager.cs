/*
 * Adds what each impression earned to two sums in the high-frequency record. The day's sum is
 * compared with milestones read from remote text; one that is reached is reported, noted in the
 * record and dropped from the list. The other sum is sent on and emptied once it holds a cent. A
 * new day empties the day's sum and reads the milestones again.
 */
using System.Text.Json.Nodes;
using HotFixTag;
using Patio.Game;

namespace Plugins;

/// <summary>
/// Milestones of what ads earn in a day, each told once a day, and the same money cent by cent, since less than that is lost on
/// those who count it.
/// </summary>
public sealed class RevenueManager
{
    private const decimal Cent = 0.01m;

    private static RevenueManager? instance;
    private List<RevenueData> allRevenueEvents = [];

    static RevenueManager() => StaticState.OnReset(static () => instance = null);

    private RevenueManager()
    {
        InitRevenueEvents();
        EventManager.Instance.NewDay += ResetRevenueEvents;
    }

    public static RevenueManager Instance => instance ??= new();

    private static RecordData.HighFrequencyData High => RecordData.hData;

    public void AddRevenu(decimal value)
    {
        High.SumRevenue += value;
        // Runs backwards, since RemoveAt moves later entries down and a forward loop would skip
        // one.
        for (var i = allRevenueEvents.Count - 1; i >= 0; i--)
        {
            var milestone = allRevenueEvents[i];
            if (milestone.revenue > High.SumRevenue) continue;
            PlatformBridge.logAFEvent(milestone.eventName, null, logFB: true);
            High.logRevenueEsId.Add(milestone.eventName);
            allRevenueEvents.RemoveAt(i);
        }

        High.SumAFAdRevenue += value;
        // With 0.004 for each impression, the third brings the sum to 0.012, which is sent whole.
        if (High.SumAFAdRevenue < Cent) return;
        PlatformBridge.LogRevenue("Firebase", "sum_adrev", High.SumAFAdRevenue);
        High.SumAFAdRevenue = 0;
    }

    private void ResetRevenueEvents()
    {
        High.SumRevenue = 0;
        // Must come before the milestones are read, which leaves out those whose names are still
        // noted here.
        High.logRevenueEsId.Clear();
        InitRevenueEvents();
        DataStorage.setHdata();
    }

    private void InitRevenueEvents()
    {
        var text = EventDataManger.Instance.GetADRevenuEvent();
        allRevenueEvents = text.Length == 0 ? [] : RemoteText.Read(nameof(RevenueManager), text, "[]", static list => list!.AsArray().Select(Read).ToList());
        allRevenueEvents.RemoveAll(static milestone => High.logRevenueEsId.Contains(milestone.eventName));
    }

    private static RevenueData Read(JsonNode? node) => new(node!["eventName"]!.GetValue<string>(), (decimal)LitJsonTool.GetFloatValue(node, "revenue"));

    private sealed record RevenueData(string eventName, decimal revenue);
}
