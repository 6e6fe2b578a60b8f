using BlockGroupDifficult;
using BlockGroupDifficult.ScriptDifficulty;
using GameStrategyModule;
using HotFixTag.BaseDifficult;

namespace Patio.Game;

/// <summary>
/// Says before each tray who chooses its pieces: the mode's usual engine, or scripts where a setting has switched them on. Both
/// hear of every round, since the setting may change in the middle of one.
/// </summary>
public sealed class OfferChoice(IPieceOffer usual, Func<IPieceOffer?> scripts) : IPieceOffer
{
    private bool isNewTray;

    public IReadOnlyCollection<int> AllowedIds => Now.AllowedIds;

    public int? TurnedFit => Now.TurnedFit;

    /// <summary>Never scripts: they may press the player even then.</summary>
    public IPieceOffer ForRescue => usual;

    private IPieceOffer Now => scripts() ?? usual;

    public static OfferChoice ForClassic() => new(
        BaseDifficult.Instance, static () => GameConfig.ScriptDifficulty && ScriptDifficultyManager.Instance.IsReady ? ScriptDifficultyManager.Instance : null);

    public static OfferChoice ForJourney(LevelFacts level)
    {
        JourneyBaseDifficult.Instance.Level = level;
        return new(
            JourneyBaseDifficult.Instance,
            static () => GameConfig.JourneyScriptDifficulty && JourneyScriptDifficultyManager.Instance.IsReady ? JourneyScriptDifficultyManager.Instance : null);
    }

    /// <summary>The maps and levels for which the scripts of Journey are made; none while they are off.</summary>
    public static (string Maps, string Levels)? JourneyTables() =>
        ScriptDifficultyQxData.JourneyScriptDifficultySwitch() && JourneyScriptDifficultyManager.Instance.IsReady ? JourneyScriptDifficultyManager.Instance.Tables : null;

    public void BeginRound()
    {
        usual.BeginRound();
        scripts()?.BeginRound();
    }

    public void GoOn()
    {
        usual.GoOn();
        scripts()?.GoOn();
    }

    public void EndRound()
    {
        usual.EndRound();
        scripts()?.EndRound();
    }

    public void SetStepData()
    {
        Now.SetStepData();
        isNewTray = true;
    }

    public int GetBlockGroupID(int call) => Now.GetBlockGroupID(call);

    public IReadOnlyList<int> Repair(IReadOnlyList<int> pieces) => Now.Repair(pieces);

    /// <summary>The list of test rounds is with the usual engine. Scripts decide all the same, also on what may come after its end.</summary>
    public int GetTestPiece(int slot)
    {
        if (isNewTray) scripts()?.GetBlockGroupID(-1);
        isNewTray = false;
        return usual.GetTestPiece(slot);
    }
}
