using HotFixTag;
using HotFixTag.BaseDifficult;
using Patio.Game;

namespace BlockGroupDifficult;

/// <summary>
/// The offer engine of Journey levels and of the daily challenge. It works as <see cref="BaseDifficult"/> does, with weights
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
        progress = new(RoundState.Current, () => LevelProgress());
        offer.AllowedIds = () => AllowedIds;
    }

    /// <summary>How much of the level's goal is reached, in percent. Journey answers for it.</summary>
    public Func<int> LevelProgress { get; set; } = static () => 0;

    /// <summary>How hard the level is meant to be. Journey answers for it.</summary>
    public Func<int> LevelDegree { get; set; } = static () => 1;

    /// <inheritdoc cref="BaseDifficult.AllowedIds"/>
    internal IReadOnlyCollection<int> AllowedIds => weighted?.GetRandomDifficultAllBlocks() ?? [];

    /// <summary>A level is entered: finds its configuration.</summary>
    public void initBaseDifficult()
    {
        GameConfig.ReloadDifficultData();
        _baseDifficult = new JourneyInsertBaseDifficult(JourneyDesigns.Load(), RecordData.hData, LevelDegree);
        _baseDifficult.initRoundData();
        _baseDifficultData = DifficultUtil.Read(_baseDifficult.getBaseDataValue(), BaseDifficultData.Read);
        offer.Plan = DifficultUtil.ReadPlan(_baseDifficult.getInterferenceDataValue(), progress);
    }

    /// <summary>Levels always go by weight, whatever model their configuration names.</summary>
    public void InitDifficultType() =>
        offer.Model = weighted = JourneyRandomDifficult.Load(GetCsvName(), progress, ShapeTable.Current, Surroundings.Random);

    public void SetStepData() => BlockManager.Instance.InitStepBlockGroupId();

    public int GetBlockGroupID(int call) => offer.GetBlockGroupID(call);

    public int GetTestPiece(int slot) => offer.GetTestPiece(slot);

    public void GameOverFunc() => _baseDifficult?.gameOverFunc();

    public string GetCsvName() => _baseDifficultData?.csvName ?? "null";
}
