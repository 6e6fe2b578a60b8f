using System.Text.Json.Nodes;
using Patio.Game;

namespace HotFixTag.BaseDifficult;

/// <summary>The offer engine of classic rounds, as the running game knows it.</summary>
public sealed class BaseDifficult : Singleton<BaseDifficult>, IPieceOffer
{
    private const int none = -100;

    /// <summary>Models by the name that a round's configuration gives them, and the number that the rest of the game knows.</summary>
    private static readonly Dictionary<string, (int Type, Func<IBaseModel?> Create)> models = new()
    {
        ["calculated_1"] = (1, () => null),
        ["weighted_random"] = (7, () => null),
        ["preset"] = (8, () => null),
    };

    private readonly TrayOffer offer = new(RoundState.Current, ShapeTable.Current, Surroundings.Random);
    private IBaseDifficult _baseDifficult = new PlainRoundDesign();

    private BaseDifficult() => InitBaseDifficult();

    /// <summary>A piece gave way to another one: hints that were meant for it are void.</summary>
    public event Action? Replaced
    {
        add => offer.Replaced += value;
        remove => offer.Replaced -= value;
    }

    /// <summary>Stands in while the player has no best score; −1 for none.</summary>
    public int DefaultBestScore { get; private set; }

    /// <summary>The call of the current tray whose piece fits after a turn, −100 for none.</summary>
    public int FlippdeFitIndex
    {
        get => offer.TurnedFit ?? none;
        set => offer.TurnedFit = value == none ? null : value;
    }

    /// <summary>A new round: chooses its configuration.</summary>
    public void InitBaseDifficult()
    {
        GameConfig.ReloadDifficultData();
        _baseDifficult = new PlainRoundDesign();
        _baseDifficult.initRoundData();
        offer.Data = RemoteText.Read(nameof(BaseDifficult), _baseDifficult.getBaseDataValue() ?? "{}", "{}", BaseDifficultData.Read);
        DefaultBestScore = _baseDifficult.getDefaultBestScore();
        offer.TestPieces = GameConfig.AutoTestBlockList ?? [];
    }

    /// <summary>Sets the base model. A configuration that names none leaves the one that was there.</summary>
    public void InitDifficultType()
    {
        if (!models.TryGetValue(offer.Data?.difficultType ?? "", out var model)) return;
        GameConfig.DifficultType = model.Type;
        offer.Model = model.Create();
    }

    /// <summary>The model chooses its shapes first: what of them fits the board is asked afterwards.</summary>
    public void SetStepData()
    {
        offer.SetStepData();
        BlockManager.Instance.InitStepBlockGroupId();
    }

    public int GetBlockGroupID(int call) => offer.GetBlockGroupID(call);

    public int GetTestPiece(int slot) => offer.GetTestPiece(slot);

    public int GetAutoBlockId(int slot) => offer.GetAutoBlockId(slot);

    public void GameOverFunc() => _baseDifficult.gameOverFunc();

    public string GetCsvName() => offer.Data?.csvName ?? "null";

    public JsonNode? DynamicDifficultData() => offer.Data?.Only_DynamicDifficultData;
}
