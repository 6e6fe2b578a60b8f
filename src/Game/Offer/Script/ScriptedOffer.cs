using System.Text.Json.Nodes;
using BlockGroupDifficulty.ScriptDifficult;
using GameStrategyModule;
using Patio.Game;

namespace BlockGroupDifficult.ScriptDifficulty;

/// <summary>
/// Deals trays as scripts say: those choose a weapon for each (<see cref="GameStrategyEntry"/>), and the weapon looks for its
/// pieces. Classic rounds and levels each have one, with scripts and records of their own.
/// </summary>
/// <param name="table">The scripts that hold where the settings say nothing.</param>
public abstract class ScriptedOffer<T>(WeaponRecord record, string table) : Singleton<T>, IPieceOffer where T : Singleton<T>
{
    private GameStrategyEntry? entry;
    private JsonNode? builtIn;
    private bool isRead;

    /// <summary>Scripts could be read. Where not even the built-in ones can be, somebody else must deal.</summary>
    public bool IsReady
    {
        get
        {
            if (!isRead) InitData();
            return entry is not null;
        }
    }

    /// <summary>What was decided for the tray that lies there. None before the first one, and after new scripts were read.</summary>
    public CurrentStepData? CurrentStepData { get; private set; }

    public IReadOnlyCollection<int> AllowedIds => CurrentStepData?.CurrentDifficultyBaseData?.Ids ?? [];

    protected static RoundState Round => RoundState.Current;

    protected static RecordData.HighFrequencyData High => RecordData.hData;

    /// <summary>
    /// Reads all scripts again. Texts that make no sense are told in the log and change nothing: those of before hold, or at
    /// the first reading the built-in ones.
    /// </summary>
    public void InitData()
    {
        isRead = true;
        try
        {
            entry = Build();
            CurrentStepData = null;
        }
        catch (Exception exception)
        {
            StrategyLog.Error(exception.Message);
            EventDataManger.Instance.ExceptionEvent(GetType().Name, exception.Message);
        }
    }

    /// <summary>Scripts that were changed count from here on.</summary>
    public void BeginRound()
    {
        if (AreChanged()) InitData();
    }

    public virtual void EndRound() { }

    /// <summary>The tray isn't counted yet, and scripts go by its number: so they decide with its first piece.</summary>
    public void SetStepData() => BlockManager.Instance.InitStepBlockGroupId();

    public int GetBlockGroupID(int call)
    {
        if (call == -1) InitStepData();
        return CurrentStepData is { } step ? step.GenWeaponData.BlockIds[call + 1] - 1 : Surroundings.Random.Next(TrayRepair.Replacements);
    }

    protected abstract GameStrategyEntry Build();

    /// <summary>Whoever changes scripts raises the number that stands beside them.</summary>
    protected abstract bool AreChanged();

    protected abstract ConditionData GetData(float complexity);

    /// <summary>Notes the decision, before the weapon looks for pieces.</summary>
    protected abstract void Note(Strategy strategy, ConditionData data);

    /// <summary>The id of the weapon that the tray is counted for.</summary>
    protected abstract int CountedAs(GenWeaponData offer);

    /// <summary>One of the texts that make up the scripts.</summary>
    protected TPart Read<TPart>(string topic, string key, Func<JsonNode?, TPart> read)
    {
        const string nothingSaid = " ";
        builtIn ??= Json.Parse(Assets.Text(table))!;
        var text = PlatformBridge.GetStringToTestNow(topic, key, nothingSaid);
        if (text == nothingSaid) return read(builtIn[key]);

        // An empty text is a list of nothing.
        if (text == "") text = "null";
        return entry is null ? RemoteText.Read(GetType().Name, text, builtIn[key]!.ToJsonString(Json.Compact), read) : read(Json.Parse(text));
    }

    private void InitStepData()
    {
        var board = Round.Board;
        var (edge, complexity) = (Edges.Inner(board), Tool.getWeightValue(board));
        record.Judge(High, edge, complexity);

        var data = GetData(complexity);
        var strategy = entry!.GetStrategy(data, High);
        Note(strategy, data);
        var weapon = WeaponManager.GetWeaponWithIds(strategy.WeaponName);
        record.CountChoice(High, weapon.WeaponId);

        DifficultyBaseData? weights = strategy.BlockWeights is null ? null : new(strategy.BlockWeights);
        var offer = weapon.OfferBlocks(Round, ShapeTable.Current, weights, Surroundings.Random);
        CurrentStepData = new(strategy, weights, offer);
        if (offer.Combo is var (first, second)) BoardFacts.Current.ComboFound(first, second);
        if (offer.Success) record.CountSuccess(High, offer.WeaponId);
        record.CountUse(High, CountedAs(offer));
    }
}
