/*
 * Checks that help in a round, by sound or by notice, reaches the player only while he sees the
 * round. Both tests cover it, once with the menu and once with the home page, let time pass, and
 * then uncover it.
 */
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
        // A minute behind the menu would be ample for a hint, as 21 seconds are enough once it is
        // closed.
        game.Run(60);
        Assert.DoesNotContain("hint", heard);
        game.Click("continue-button");
        game.Run(21);
        Assert.Contains("hint", heard);

        game.Click("undo-button");
        game.Run(0.1);
        Assert.Contains("undo", heard);
    }

    [Fact]
    public void Turns_that_fly_home_wake_the_round_only_when_it_is_seen_and_its_notice_stays_there()
    {
        (RecordData.hData.rotateBlockGroupCount, RecordData.lData.GameRotateGuide) = (3, true);
        game.Lay([4, 4, 4], """
            .######.##
            ##.#####.#
            ####.#####
            ######.###
            #########.
            #########.
            #########.
            #.########
            ###.######
            #####.####
            """, hold: 16);
        // Two turns are owed on top of three. Behind the home page the count still reaches 5, but
        // the switch stays off and no notice appears until the round is seen.
        RoundState.Current.Turns.Owe(2);
        PopupManger.Instance.show(DudoZuza.JourneyPopupHome);
        game.Run(8);
        Assert.Equal((5, false, 0), (RecordData.hData.rotateBlockGroupCount, BlockGroupRotate.Instance!.rotateSwitch, game.Stage.GetAll<Toast>().Count));

        game.Click("classic-button");
        game.RunUntil(() => game.Stage.GetAll<Toast>().Count > 0, 5);
        Assert.True(BlockGroupRotate.Instance.rotateSwitch);

        // The home screen lies in front of all that belongs to the round.
        Assert.Single(game.Find("game-scene").GetAll<Toast>());
    }
}
