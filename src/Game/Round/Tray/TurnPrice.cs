using Platform.ESEvents;

namespace Patio.Game;

/// <summary>When a turn has to be paid for, and what reports hear of it.</summary>
public sealed class TurnPrice(RoundState round, RotateStrategyManager settings)
{
    /// <summary>For a turned piece that was placed.</summary>
    public void PayForPlaced()
    {
        if (round.Low.GameCloseRotateGuide)
        {
            round.Low.GameCloseRotateGuide = false;
            ReportLesson("Used");
        }

        ReportTurn();
        round.Turns.Pay();
    }

    /// <summary>For all pieces that one press has turned.</summary>
    public void PayForPress()
    {
        ReportLesson("Used");
        ReportTurn();
        round.Turns.Pay();
    }

    /// <summary>The player has put the tool away, or used up his tray: what the guide had shown him came to nothing.</summary>
    public void LeaveLesson()
    {
        if (!round.Low.GameCloseRotateGuide) return;
        round.Low.GameCloseRotateGuide = false;
        ReportLesson("NotUsed");
    }

    /// <summary>Tells whether the player did what the guide had shown, "Used" or "NotUsed".</summary>
    private void ReportLesson(string result) => PlatformBridge.Events?.Log("Rotate_Guide", new Dictionary<string, object?>
    {
        ["Action"] = "Show",
        ["Result"] = result,
        ["rotate_consume_strategy_case"] = settings.RotateCase,
    });

    private void ReportTurn()
    {
        PlatformBridge.Events?.Log("Rotate_Used", ESTable.Round_Over_MotTable());
        PlatformBridge.LogAppEvent(round.Mode.Kind == PlayMode.Journey ? "journey_rotate_use" : "classic_rotate_use");
    }
}
