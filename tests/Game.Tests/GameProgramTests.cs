/*
 * Checks what survives when the game is closed, killed or cannot write, and what its journal
 * records. Most tests play through PlayedGame: they change a round, end the program in one of
 * these ways, start it again on the same data folder and compare the records. The journal test
 * builds host and program by hand, as it reads the file after both are disposed.
 */
using System.Text.Json.Nodes;
using Patio.Engine;
using ZaroRivi.Block;

namespace Patio.Game.Tests;

public sealed class GameProgramTests
{
    [Fact]
    public void A_closed_round_goes_on_as_it_was_left()
    {
        using var game = new PlayedGame();
        game.Lay(tray: [16, 1, 7]);
        game.Place(slot: 0, x: 4, y: 4);
        // The game is closed with this piece in hand, and it must be back in the tray afterwards.
        game.Hold(slot: 2);
        game.Close();

        game.Start();
        game.Run(0.5);

        Assert.Equal([1, 7], game.Pieces.Select(piece => piece.blockId));
        Assert.Equal(4, LayerManager.Instance.chessBoardLayer.GetAll<Block>().Count);
        Assert.Equal((1, 1, 0), (RecordData.ChessData[4, 4], RecordData.ChessData[5, 3], RecordData.ChessData[4, 5]));
        Assert.Equal(4, RecordData.hData.score);
    }

    [Fact]
    public void A_game_that_is_killed_goes_on_from_the_last_time_the_player_looked_away()
    {
        using var game = new PlayedGame();
        ScoreManager.Instance.setScore(50);
        game.Stage.LoseFocus();
        // Nothing saves this score before the kill, so the 50 written at the loss of focus is what
        // comes back.
        ScoreManager.Instance.setScore(60);
        game.Kill();

        game.Start();

        Assert.Equal(50, RecordData.hData.score);
    }

    [Fact]
    public void A_player_whose_round_is_lost_begins_at_zero()
    {
        using var game = new PlayedGame();
        game.Lay(tray: [16, 1, 7], score: 50);
        game.Close();
        // Just the files of the high frequency records go, so the start finds a known player
        // without his round.
        foreach (var file in Directory.GetFiles(Path.Combine(game.DataFolder, "dataStorage"), "hData*")) File.Delete(file);

        game.Start();
        game.Run(1);

        Assert.Equal((0, 0), (RecordData.hData.score, RecordData.hData.normalScore));
    }

    [Fact]
    public void The_player_hears_once_that_nothing_can_be_saved_and_it_is_tried_again()
    {
        using var game = new PlayedGame(start: false, isNewPlayer: true);
        Directory.CreateDirectory(game.DataFolder);
        var inTheWay = Path.Combine(game.DataFolder, "dataStorage");
        // A file with the name of the folder makes the writes fail until it is deleted below.
        File.WriteAllText(inTheWay, "");

        game.Start();
        DataStorage.SaveAndWait();
        game.RunUntil(() => game.Stage.GetAll<Toast>().Count > 0);
        game.RunUntil(() => game.Stage.GetAll<Toast>().Count == 0);
        // This change is not saved either, but the player is not told a second time.
        ScoreManager.Instance.setScore(50);
        game.Run(5);
        Assert.Empty(game.Stage.GetAll<Toast>());

        File.Delete(inTheWay);
        ScoreManager.Instance.setScore(60);
        game.Run(1);
        Assert.Equal(60, DataStorage.getHData().score);
    }

    [Fact]
    public void The_journal_tells_of_every_event_up_to_the_end()
    {
        using var folder = new TemporaryFolder();
        StaticState.Reset();
        using (var host = new HeadlessHost())
        using (var program = new GameProgram(host.Stage, new() { Data = folder.Path, Journal = folder.File("journal") }))
        {
            program.Start();
            host.Run(1);
            // The program is disposed before the host, so the event sent when this object is
            // destroyed comes too late for the journal.
            new SceneObject("last words").Add<LastWords>();
        }

        var events = File.ReadLines(folder.File("journal")).Select(line => JsonNode.Parse(line)!["name"]!.GetValue<string>()).ToList();
        Assert.Equal(["Base", "App_Open", "LoadingScene_loadingScene", "GameConfigInitDataStart"], events.Take(4));
        Assert.DoesNotContain("Last_Words", events);
    }

    private sealed class LastWords : Component
    {
        protected override void OnDestroyed() => PlatformBridge.logESEvent("Last_Words");
    }
}
