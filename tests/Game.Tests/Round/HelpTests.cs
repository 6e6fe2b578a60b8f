using Patio.Engine;

namespace Patio.Game.Tests;

/// <summary>What helps a player in his round, as he hears it.</summary>
public sealed class HelpTests : IDisposable
{
    private readonly PlayedGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void An_undo_and_a_hint_have_sounds_of_their_own_and_none_comes_behind_the_menu()
    {
        game.Lay([16, 4, 5], string.Join('\n', Enumerable.Repeat("..........", 7).Concat(Enumerable.Repeat("#########.", 3))));
        game.RunUntil(PlatformBridge.isRewardVideoReady);
        List<string> heard = [];
        ((SilentOutput)game.Stage.Speaker).Played += sound => heard.Add(sound.Clip.Name);

        game.Place(0, 4, 7);
        game.Click("menu-button");
        game.Run(60);
        Assert.DoesNotContain("hint", heard);
        game.Click("continue-button");
        game.Run(21);
        Assert.Contains("hint", heard);

        game.Click("undo-button");
        game.Run(0.1);
        Assert.Contains("undo", heard);
    }
}
