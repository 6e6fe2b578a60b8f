namespace Patio.Game.Tests;

/// <summary>What an undo makes of the player's turns.</summary>
public sealed class TurnStockTests : IDisposable
{
    private readonly Player player = new();
    private ScriptedRound round = Rounds.New();

    private static RecordData.HighFrequencyData High => RecordData.hData;

    private static RecordData.LowFrequencyData Low => RecordData.lData;

    private TurnStock Turns => round.State.Turns;

    public void Dispose() => player.Dispose();

    /// <summary>
    /// He has three turns when he places a piece. In a script "-" is a turn that he uses, "+" one that he gets, "*" one for the
    /// stars of his move, "?" one that a moment adds to those, "o" one that he wins and "t" the arrival of these. "[" leads into
    /// a level and "]" out of it, and at "|" he closes the window.
    /// </summary>
    [Theory]
    [InlineData("", 3)]
    [InlineData("-", 3)]
    [InlineData("**", 3)]
    [InlineData("**|", 3)]
    [InlineData("**??", 5)]
    [InlineData("++-", 5)]
    [InlineData("[oo]t", 5)]
    [InlineData("[oo|t", 5)]
    [InlineData("[++]", 5)]
    [InlineData("[++|", 5)]
    [InlineData("[--]", 1)]
    [InlineData("[--|", 1)]
    [InlineData("[-+][--]", 1)]
    [InlineData("***[-----]", 0)]
    public void An_undo_takes_back_what_its_move_has_earned_and_used_and_nothing_else(string script, int turns)
    {
        High.rotateBlockGroupCount = 3;
        Begin().Save();
        foreach (var step in script) Do(step);

        Begin().Take();

        Assert.Equal(turns, High.rotateBlockGroupCount);
    }

    /// <summary>Else undo and draw would pay for ever.</summary>
    [Theory]
    [InlineData(0, true, 3)]
    [InlineData(4, true, 1)]
    public void A_draw_comes_again_unless_a_moment_has_paid_for_it(int drawn, bool isFirst, int draws)
    {
        Low.lastTimePlayCollectstar = 3;
        Begin().Save();
        (Low.firstGetFreeRotate, Low.lastTimePlayCollectstar) = (false, 1);
        Turns.GiveWithMove(2, drawn);
        Do('|');

        Begin().Take();

        Assert.Equal((isFirst, draws), (Low.firstGetFreeRotate, Low.lastTimePlayCollectstar));
    }

    private Undo Begin()
    {
        round.State.Low.gameState = RoundStage.Playing;
        return new(round.State, round.Score, round.Tray);
    }

    private void Do(char step)
    {
        switch (step)
        {
            case '-': Turns.Pay(); break;
            case '+': Turns.Give(1); break;
            case '*': Turns.GiveWithMove(1); break;
            case '?': Turns.GiveWithMove(0, drawn: 1); break;
            case 'o': Turns.Owe(1); break;
            case 't': Turns.TakeIn(); break;
            case '[': RecordData.RestRound(); break;
            case ']': RecordData.WakeRound(); break;
            case '|':
                var (high, low) = (RecordData.Write(High), RecordData.Write(Low));
                RecordData.WakeRound();
                round = Rounds.New(new(RecordJson.Read<RecordData.HighFrequencyData>(high), RecordJson.Read<RecordData.LowFrequencyData>(low), TimeProvider.System));
                break;
        }
    }
}
