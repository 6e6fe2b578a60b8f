using System.Text.Json.Nodes;
using BlockGroupDifficult;
using Difficult.DynamicDifficult;
using HotFixTag.EventSystem;
using Patio.Game;
using Tools;

namespace HotFixTag.BaseDifficult;

/// <summary>The usual offer engine of classic rounds, as the running game knows it. See <see cref="OfferChoice"/> for who deals.</summary>
public sealed class BaseDifficult : Singleton<BaseDifficult>, IPieceOffer
{
    private const int none = -100;

    private readonly RoundState round = RoundState.Current;
    private readonly TrayOffer offer = new(RoundState.Current, ShapeTable.Current, Surroundings.Random);
    private readonly RoundProgress progress = new(RoundState.Current, static () => 0);
    private IBaseDifficult _baseDifficult = null!;
    private InterferenceData _interferenceData = null!;
    private RandomDifficult? weighted;
    private bool isInUse;

    private BaseDifficult()
    {
        offer.AllowedIds = DifficultUtil.GetRandomDifficultAllBlocks;
        BoardFacts.Current.AllowedIds = DifficultUtil.GetRandomDifficultAllBlocks;
        BoardFacts.Current.ComboFound = (first, second) =>
            _ComboHit.ContinueComboData.AddRange([new(first.Shape.Id, first.X, first.Y), new(second.Shape.Id, second.X, second.Y)]);
        EventCenter.AddListener<int, int, int>(EventId.DifficultPutBlockGroup, (id, x, y) => _ComboHit.RemoveContinueComboData(id, x, y));

        // Whoever deals the next tray: the places for combos were those of the last one.
        EventCenter.AddListener(EventId.CreateBlockGropu, () => _ComboHit.ClearComboData());
        GameFacts.DifficultySegments = static () => DifficultSegmentData.DifficultSegmentAllData;
        InitBaseDifficult();
    }

    /// <summary>Stands in while the player has no best score; −1 for none.</summary>
    public int DefaultBestScore => progress.DefaultBestScore;

    public int? TurnedFit => offer.TurnedFit;

    /// <summary>As <see cref="TurnedFit"/>, with −100 for none.</summary>
    public int FlippdeFitIndex
    {
        get => offer.TurnedFit ?? none;
        set => offer.TurnedFit = value == none ? null : value;
    }

    /// <summary>The places for combos that could be shown. New for each round.</summary>
    public ComboHit _ComboHit { get; private set; } = null!;

    /// <summary>
    /// A base model that was chosen on the developer's panel, in place of the rounds' own: 5 goes by the number of cells, 0 is none.
    /// </summary>
    public int? ChosenType { get; set; }

    /// <summary>Shapes that the weights allow in this tray. They stay in force in rounds whose model knows none.</summary>
    public IReadOnlyCollection<int> AllowedIds => weighted?.GetRandomDifficultAllBlocks() ?? [];

    public void BeginRound()
    {
        if (offer.Model is ReadDataDifficult { ReadDataIsOver: true }) PlatformBridge.LogAppEvent("playback_finished");
        InitBaseDifficult();
        InitDifficultType();

        // Reports name the variants of the settings by which a round was played.
        GameConfig.ReadScriptCases();
    }

    /// <summary>The saved round goes on with the kind of pieces that it began with.</summary>
    public void GoOn()
    {
        // At the program's start all of it has just been read for the usual round. Another board has its own.
        if (isInUse || RecordData.Board != 0) InitBaseDifficult();
        isInUse = true;
        InitDifficultType();
    }

    public void EndRound()
    {
        (offer.Model as ReadDataDifficult)?.GameOverFunc();
        _baseDifficult.gameOverFunc();
    }

    /// <summary>A new round, or one that is taken up again: finds its configuration.</summary>
    private void InitBaseDifficult()
    {
        _ComboHit = new(ComboHintData.Load());
        offer.EasyMode = new(EasyModeSettings.Load(), round, ShapeTable.Current, Surroundings.Random);
        GameConfig.ReloadDifficultData();
        _baseDifficult = new InsertBaseDifficult(RoundDesigns.Load(), round, static () => TimeTools.GetLoginDay(false), Surroundings.Random);
        _baseDifficult.initRoundData();
        offer.Data = DifficultUtil.Read(_baseDifficult.getBaseDataValue(), BaseDifficultData.Read);
        offer.Plan = _interferenceData = DifficultUtil.ReadPlan(_baseDifficult.getInterferenceDataValue(), progress);
        progress.DefaultBestScore = _baseDifficult.getDefaultBestScore();
        offer.TestPieces = GameConfig.AutoTestBlockList ?? [];
        offer.Rules = TrayRules.Classic with { WholeBelow = EventDataManger.Instance.GetWholeTraysBelow() };
    }

    /// <summary>Sets the base model. A configuration that names none leaves the one that was there.</summary>
    private void InitDifficultType()
    {
        var (high, shapes, random) = (round.High, ShapeTable.Current, Surroundings.Random);
        var wanted = ChosenType switch
        {
            null => offer.Data?.difficultType,
            5 => "cell_sum",
            _ => "none",
        };
        (GameConfig.DifficultType, offer.Model) = wanted switch
        {
            "calculated_1" => (1, new DynamicDifficultConfig(ReadCurve(), round, shapes, random)),
            "segment" => (2, new DifficultSegment(ReadCurve(), round, shapes, random)),
            "square_cadence" => (4, new DynamicRandomBlockID(high, random)),
            "cell_sum" => (5, new PuzzleDiffcult(high, shapes, random)),
            "probability" => (6, new DifficultProbability(high, random)),
            "weighted_random" => (7, weighted = RandomDifficult.Load(GetCsvName(), round, shapes, random)),
            "preset" => (8, ReadDataDifficult.Load(GetCsvName(), round, random)),
            "none" => (0, null),

            // One that stays needs another bag or plan, or the same round comes again.
            _ when offer.Model is PuzzleDiffcult => (5, new PuzzleDiffcult(high, shapes, random)),
            _ when offer.Model is DifficultProbability => (6, new DifficultProbability(high, random)),
            _ => (GameConfig.DifficultType, offer.Model),
        };
    }

    private IDynamicDifficult ReadCurve() => DifficultUtil.Read(DynamicDifficultData()?.Text(), data => DynamicDifficultConfig.ReadCurve(data, round.High));

    /// <summary>The model chooses its shapes first: what of them fits the board is asked afterwards.</summary>
    public void SetStepData()
    {
        offer.SetStepData();
        BlockManager.Instance.InitStepBlockGroupId();
    }

    public int GetBlockGroupID(int call) => offer.GetBlockGroupID(call);

    public IReadOnlyList<int> Repair(IReadOnlyList<int> pieces) => offer.Repair(pieces);

    public int GetTestPiece(int slot) => offer.GetTestPiece(slot);

    public int GetAutoBlockId(int slot) => offer.GetAutoBlockId(slot);

    /// <summary>Which way to step in chose the current tray, as a number of <see cref="InterferenceData.InterferenceType"/>.</summary>
    public int CurrentInterferenceType() => (int)_interferenceData.CurrentType;

    public InterferenceBaseData? CurrentInterferenceData() => _interferenceData.CurrentInterferenceData;

    public string GetCsvName() => offer.Data?.csvName ?? "null";

    public JsonNode? DynamicDifficultData() => offer.Data?.Only_DynamicDifficultData;
}
