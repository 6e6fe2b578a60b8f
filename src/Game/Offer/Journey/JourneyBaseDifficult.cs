using HotFixTag;
using HotFixTag.BaseDifficult;
using Patio.Game;

namespace BlockGroupDifficult;

/// <summary>
/// The usual offer engine of Journey levels. It works as <see cref="BaseDifficult"/> does, with weights
/// and a plan that follow the level's progress. It knows no configuration before the first level is entered.
/// </summary>
public sealed class JourneyBaseDifficult : Singleton<JourneyBaseDifficult>, IPieceOffer
{
    private readonly TrayOffer offer = new(RoundState.Current, ShapeTable.Current, Surroundings.Random) { Rules = TrayRules.Journey };
    private readonly RoundProgress progress;
    private IBaseDifficult? _baseDifficult;
    private BaseDifficultData? _baseDifficultData;
    private JourneyRandomDifficult? weighted;

    private JourneyBaseDifficult()
    {
        progress = new(RoundState.Current, () => Level.Progress());
        offer.AllowedIds = () => AllowedIds;
    }

    /// <summary>The level that is played. Journey answers for it.</summary>
    public LevelFacts Level { get; set; } = new();

    /// <inheritdoc cref="BaseDifficult.AllowedIds"/>
    public IReadOnlyCollection<int> AllowedIds => weighted?.GetRandomDifficultAllBlocks() ?? [];

    public void BeginRound()
    {
        initBaseDifficult();
        InitDifficultType();
    }

    public void EndRound() => _baseDifficult?.gameOverFunc();

    /// <summary>A level is entered: finds its configuration.</summary>
    private void initBaseDifficult()
    {
        GameConfig.ReloadDifficultData();
        _baseDifficult = new JourneyInsertBaseDifficult(JourneyDesigns.Load(), RecordData.hData, Level.Degree);
        _baseDifficult.initRoundData();
        _baseDifficultData = DifficultUtil.Read(_baseDifficult.getBaseDataValue(), BaseDifficultData.Read);
        offer.Plan = DifficultUtil.ReadPlan(_baseDifficult.getInterferenceDataValue(), progress);
    }

    /// <summary>Levels always go by weight, whatever model their configuration names.</summary>
    private void InitDifficultType() =>
        offer.Model = weighted = JourneyRandomDifficult.Load(GetCsvName(), progress, ShapeTable.Current, Surroundings.Random);

    public void SetStepData() => BlockManager.Instance.InitStepBlockGroupId();

    public int GetBlockGroupID(int call) => offer.GetBlockGroupID(call);

    public int GetTestPiece(int slot) => offer.GetTestPiece(slot);

    public string GetCsvName() => _baseDifficultData?.csvName ?? "null";
}
