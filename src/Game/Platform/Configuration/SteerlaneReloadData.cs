using GameStrategyModule;
using HotFixTag.EventSystem;
using Patio.Game;

namespace HotFixTag;

/// <summary>Brings up to date what the game has copied from a topic, when the topic has new values.</summary>
public static class SteerlaneReloadData
{
    static SteerlaneReloadData()
    {
        Forget();
        StaticState.OnReset(Forget);
    }

    /// <summary>Reads the difficulty scripts of Journey, which are on. The scripts set it.</summary>
    public static Action ReadJourneyScripts { get; set; } = null!;

    /// <summary>Reads the difficulty scripts of classic rounds. The scripts set it.</summary>
    public static Action ReadClassicScripts { get; set; } = null!;

    /// <summary>Reads the plan of the bonus levels. They set it.</summary>
    public static Action ReadBonusPlan { get; set; } = null!;

    public static void RefreshJourneyScriptDifficultyData()
    {
        GameConfig.JourneyScriptDifficulty = ScriptDifficultyQxData.JourneyScriptDifficultySwitch();
        if (GameConfig.JourneyScriptDifficulty) ReadJourneyScripts();
        EventCenter.Broadcast(EventId.RefreshJourneyData);
    }

    public static void RefreshClassicScriptDifficultData() => GameConfig.GetClassicScriptDifficultyData();

    /// <summary>Bonus levels that are on stay as they are: the player may be in one.</summary>
    public static void RefreshBonusIsOpenData()
    {
        if (!GameFacts.BonusIsOn()) ReadBonusPlan();
    }

    private static void Forget() => ReadJourneyScripts = ReadClassicScripts = ReadBonusPlan = static () => { };
}
