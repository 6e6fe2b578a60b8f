using System.Text.Json.Nodes;
using HotFixTag;
using Patio.Game;

namespace BlockGroupDifficult;

/// <summary>When written rounds begin anew.</summary>
public enum ReadSessionType
{
    None,

    /// <summary>After so many rounds of the player's.</summary>
    LTRound,

    /// <summary>After so many rounds of each day.</summary>
    DailyRound,

    AfterBestScore,
}

public sealed partial class ReadDataDifficult
{
    private (int Level, int Mode) roundOver = (-1, -1), array = (-1, -1);

    /// <summary>The kind of difficulty that the settings want where nothing is written down; −1 for none.</summary>
    public int DifficultMode { get; private set; } = -1;

    public string GetCurrentItemName() => current?.id ?? "none";

    public string GetCurrentItemGroupID() => current?.groupId ?? "none";

    /// <summary>There are written rounds, and something that lets them begin anew.</summary>
    public bool GetInitState(ReadSessionType session) => session != ReadSessionType.None && rounds.Length > 0;

    /// <summary>Reads what holds between two sets of written rounds, and after the end of one that went on for longer.</summary>
    public void InitOtherCaseData()
    {
        (roundOver, array) = RemoteText.Read(
            nameof(ReadDataDifficult), EventDataManger.Instance.GetReadDataOthercase(), "{}", static cases => (Case(cases!["roundover"]), Case(cases["array"])));
        GameFacts.PresetOfferModes = () => (roundOver.Mode, array.Mode);

        static (int, int) Case(JsonNode? data) => (LitJsonTool.GetIntValue(data, "level", -1), LitJsonTool.GetIntValue(data, "mode", -1));
    }

    /// <summary>Before a tray is proposed, since that may begin a written round. What is written down has no degree of difficulty.</summary>
    public void SetOtherCase(ReadSessionType session)
    {
        if (session != ReadSessionType.None && (High.readDataLoopIndex < 0 || High.readDataLoopIndex >= rounds.Length)) (GameConfig.diffLevel, DifficultMode) = roundOver;
        else if (High.placedBlock.Count + 2 >= current?.blockId.Length) (GameConfig.diffLevel, DifficultMode) = array;
    }

    /// <param name="first">The round, of the day's or of all, with which the written ones begin.</param>
    public void GameOverFunc(ReadSessionType session, int first)
    {
        GameOverFunc();
        if (session == ReadSessionType.DailyRound && round.Low.StartRoundTime.Date != round.Now.Date) High.readDataLoopIndex = -1;
        var next = 1 + session switch
        {
            ReadSessionType.DailyRound => High.oneDayShowGameOverCount,
            ReadSessionType.LTRound => round.Low.surverGameOverCout,
            _ => int.MinValue,
        };
        if (High.readDataLoopIndex == -1 && next >= first) High.readDataLoopIndex = 0;
    }

    public void NewRecordScore(ReadSessionType session)
    {
        if (session == ReadSessionType.AfterBestScore) High.readDataLoopIndex = 0;
    }
}
