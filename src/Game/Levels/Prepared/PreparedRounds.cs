using EndGameGuide;
using HotFixTag.EventSystem;
using Patio.Engine;

namespace Patio.Game;

/// <summary>Lays the board of a prepared round right before its first tray is chosen, so that the pieces fit to it.</summary>
public sealed class PreparedRounds : Component
{
    protected override void OnEnabled() => this.Listen(EventId.CreateBlockGropu, Lay);

    /// <summary>
    /// Only with the first tray: settings that come in the middle of a round must lay nothing into it. Boards have ten cells a side,
    /// and the other classic boards rules of their own.
    /// </summary>
    private static void Lay()
    {
        var round = RoundState.Current;
        if (round is not { IsTutorial: false, Mode.Kind: PlayMode.Classic, High.CreateBlockGroupStep: 0 } || GameConfig.OtherBoard != 0) return;
        var occasions = RemoteText.Read(nameof(EndGameGuideManager), EventDataManger.Instance.GetEndGameGuideOccasion(), "{}", EndGameGuideData.ReadAll);
        if (new EndGameGuideManager(round.Low, occasions, static () => Json.FindTable(EndGameGuideLevelData.Load) ?? new([])).Take() is { } board) ChessManager.Instance.CreateBlock(board.blockIds, round.Board);
    }
}
