/*
 * Saves pictures of the story to be looked at by eye and asserts nothing: Look enters the story in
 * a wide and a tall window, and Save writes each view as a PNG.
 */
using MiniGame;
using Patio.Engine;
using PuzzleGame;

namespace Patio.Game.Tests;

public sealed class Scratch
{
    private static void Save(HeadlessHost game, string name)
    {
        // Draws between short runs, 1.2 in all, before the picture that is kept.
        for (var i = 0; i < 12; i++) { using (game.Picture()) game.Run(0.1); }
        using var picture = game.Picture();
        using var data = picture.Encode(SkiaSharp.SKEncodedImageFormat.Png, 90);
        // File.Create makes no folder, so this one has to exist beforehand.
        using var file = File.Create($"/tmp/story/{name}.png");
        data.SaveTo(file);
    }

    [Fact]
    public void Look()
    {
        foreach (var (w, h, n) in new[] { (1366, 768, "wide"), (540, 960, "tall") })
        {
            using var game = new PlayedGame();
            game.Stage.Resize(w, h);
            RecordData.hData.sumCount = 12;
            game.Close();
            game.Start();
            game.Run(1);
            MainStorySceneActions.GotoMainStoryScene(true);
            game.RunUntil(() => game.Stage.Scenes.ActiveName == "miniGameScene");
            game.Run(2);
            Save(game, n + "-place");
            game.Click("bubble-free");
            game.Run(1);
            Save(game, n + "-picture");
        }
    }
}
