using HotFixTag;
using Patio.Game;

namespace Plugins;

/// <summary>The ad units of one list, and what each of them holds.</summary>
/// <param name="setting">The remote list, as a JSON array.</param>
/// <param name="forSuspects">The list for players whose taps look like those of a machine, where there is one.</param>
/// <param name="builtIn">Used as long as the settings name none.</param>
internal sealed class AdUnits(string setting, Func<string>? forSuspects = null, params string[] builtIn)
{
    private Dictionary<string, Unit> units = [];

    public IReadOnlyList<string> Ids { get; private set; } = builtIn;

    public int LoadedCount => Ids.Count(IsLoaded);

    /// <summary>Another list, which may name some of the same units.</summary>
    public AdUnits Beside(string other) => new(other) { units = units };

    /// <summary>A list that is empty or makes no sense leaves the one before it.</summary>
    /// <param name="forAll">Suspects get the usual list, too.</param>
    public void Read(bool forAll = false)
    {
        var isSuspect = !forAll && GameConfig.blackListSwitch && RecordData.lData.mopubUserState == 1;
        var text = isSuspect && forSuspects is not null ? forSuspects() : PlatformBridge.getConfigList(setting);
        if (text.Length > 0 && LitJsonTool.Read(text, "[]", static list => list!.AsArray().Select(LitJsonTool.Text).ToArray()) is { Length: > 0 } ids) Ids = ids;
    }

    public bool IsLoaded(string id) => Of(id).Holds == Holding.Ad;

    public bool IsIdle(string id) => Of(id).Holds == Holding.Nothing;

    public int Failures(string id) => Of(id).Failures;

    public string? FirstLoaded() => Ids.FirstOrDefault(IsLoaded);

    /// <summary>A load begins, if the unit has room for one.</summary>
    public bool Loads(string id)
    {
        if (Of(id).Holds is Holding.Hope or Holding.Ad) return false;
        Of(id).Holds = Holding.Hope;
        return true;
    }

    /// <summary>It will be tried again later, and whoever looks in meanwhile must not make that two tries.</summary>
    public void Rests(string id) => Of(id).Holds = Holding.Patience;

    public void HasLoaded(string id) => units[id] = new() { Holds = Holding.Ad };

    public void HasFailed(string id)
    {
        Of(id).Holds = Holding.Nothing;
        Of(id).Failures++;
    }

    /// <summary>Its ad has been seen.</summary>
    public void IsSpent(string id) => Of(id).Holds = Holding.Nothing;

    /// <summary>Who failed thirty times in a row waits as short as at first.</summary>
    public void ForgetFailures(string id) => Of(id).Failures = 0;

    private Unit Of(string id) => units.TryGetValue(id, out var unit) ? unit : units[id] = new();

    private enum Holding { Nothing, Patience, Hope, Ad }

    private sealed class Unit
    {
        public Holding Holds { get; set; }

        /// <summary>Loads that have failed since the last one that came.</summary>
        public int Failures { get; set; }
    }
}
