namespace Patio.Game.Tests;

public sealed class GameProgramTests
{
    [Fact]
    public void What_the_player_did_is_there_after_closing_and_starting_again()
    {
        using var game = new PlayedGame();
        ScoreManager.Instance.setScore(1234);
        game.Close();

        game.Start();

        Assert.Equal(1234, RecordData.hData.score);
    }
}
