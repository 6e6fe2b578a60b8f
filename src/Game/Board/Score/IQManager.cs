using System.Text.Json;
using System.Text.Json.Serialization;
using Patio.Game;

namespace IQ;

/// <summary>
/// Where the settings have bands for it, the usual classic round is rated: its score is an IQ, which begins at the lowest band
/// and has a best of its own.
/// </summary>
public sealed partial class IQManager
{
    private static IQManager? instance;

    /// <summary>From the lowest rating up.</summary>
    private IReadOnlyList<IQData> _iqDatas = [];

    static IQManager() => StaticState.OnReset(static () => (instance, RecordData.FirstScore) = (null, 0));

    private IQManager() { }

    public static IQManager Instance => instance ??= new();

    /// <summary>Other boards keep their scores, whatever the settings say.</summary>
    public static bool IsRated => Instance.IQModelState && GameConfig.OtherBoard == 0;

    public bool IQModelState => _iqDatas.Count > 0;

    /// <summary>Where everybody begins; −1 while nobody is rated.</summary>
    public int MinIQCount => IQModelState ? Math.Max(_iqDatas[0].first, 0) : -1;

    public void InitConfigData()
    {
        var text = EventDataManger.Instance.getIQData();
        if (text.Length == 0) return;
        var bands = RemoteText.Read(nameof(IQManager), text, "{}", static data =>
            (data?["countData"]?.AsArray() ?? []).Select(static band => band.Deserialize(BandsJson.Default.IQData)!).OrderBy(static band => band.first).ToArray());
        if (bands.Length == 0) return;
        _iqDatas = bands;
        RecordData.FirstScore = Math.Max(MinIQCount, 0);
    }

    public int GetAddIQValue() => Band.add;

    public int GetSubIQValue() => Band.sub;

    private IQData Band => _iqDatas.LastOrDefault(static band => RecordData.hData.IQCount >= band.first) ?? _iqDatas[0];

    /// <summary>What a rating from first up to, but not including, second wins and loses.</summary>
    private sealed record IQData(int first, int second, int add, int sub);

    [JsonSerializable(typeof(IQData))]
    private sealed partial class BandsJson : JsonSerializerContext;
}
