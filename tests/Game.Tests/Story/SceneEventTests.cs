/*
 * Checks how components in a story place hear a SceneEvent and answer it, and how the ways to the
 * story appear once its tables can be read. The constructor gives each test a game with a record
 * and a laid tray. Two small observers at the end, one that throws and one that writes down, are
 * added to the scene by hand. Sounds are read from the Played event of SilentOutput, so a test
 * subscribes before it sends its events.
 */
using HotFixTag.EventSystem;
using MiniGame;
using Patio.Engine;
using VH.Art.Game;

namespace Patio.Game.Tests;

public sealed class SceneEventTests : IDisposable
{
    private readonly PlayedGame game = new();

    public SceneEventTests()
    {
        (RecordData.hData.sumCount, RecordData.hData.isFirstPop, RecordData.hData.newPopTimes, RecordData.hData.normalBestScore) = (11, false, 9, 900);
        game.Lay([1, 16, 7]);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void What_a_drawing_has_in_a_place_hears_what_happens_there()
    {
        MainStorySceneActions.GotoMainStoryScene(isFromHome: false);
        game.RunUntil(() => game.Stage.Scenes.ActiveName == MainStorySceneActions.Scene);
        // The observer that throws sits beside the diary, which has to hear its events all the
        // same.
        game.Find("ground-before").Parent!.Add<Broken>();
        var diary = game.Find("ground-before").Parent!.Add<Diary>();
        game.Run(1);
        game.Click("bubble-free");
        game.Run(1);
        PuzzleGame.PuzzleSceneControl.Instance!.Leave();
        game.Run(1);
        // The picture was left unfinished, so the repair of item 0 is started by hand.
        DataManager.Instance.PlayRepairAnim(0);
        game.Run(0.55);

        // Start and ItemLive are filtered out, so their number and order don't matter here. The
        // others must come in just this order.
        Assert.Equal(
            [(SceneEvent.GuideStart, 0), (SceneEvent.ItemClicked, 0), (SceneEvent.ItemFinished, 0), (SceneEvent.ItemReplaced, 0), (SceneEvent.PeopleHappy, 0)],
            diary.Lines.Where(static line => line.Event is not (SceneEvent.Start or SceneEvent.ItemLive)));
    }

    /// <summary>With its first place the story comes while the home screen is seen, and the round behind it. What can't be read takes none away.</summary>
    [Fact]
    public void Downloaded_places_show_the_way_to_them()
    {
        game.Close();
        Lay("{}");
        try
        {
            game.Start();
            PopupManger.Instance.show(DudoZuza.JourneyPopupHome);
            game.Run(2);
            // The story button exists but is hidden, while the entrance button isn't there at all,
            // for which Stage.Find gives null.
            Assert.Equal((false, null), (game.Find("story-button").ActiveInTree, game.Stage.Find("story-entrance-button")));

            ContentFiles.Lay(null);
            EventCenter.Broadcast(EventId.DownloaderBundleFinish, "Journey");
            // No time passes after the broadcast, so both buttons must appear within the call
            // itself.
            Assert.Equal((true, true), (game.Find("story-button").ActiveInTree, game.Find("story-entrance-button").ActiveInTree));

            // This table breaks off and can't be parsed. The places read before must stay, so the
            // story can still be entered.
            Lay("{");
            EventCenter.Broadcast(EventId.DownloaderBundleFinish, "Journey");
            game.Run(2);
            game.Click("story-button");
            game.RunUntil(() => game.Stage.Scenes.ActiveName == MainStorySceneActions.Scene);
        }
        finally
        {
            ContentFiles.Lay(null);
        }

        static void Lay(string places) => ContentFiles.Lay(path => path == "tables/StoryResources.json" ? new(default, () => new MemoryStream(System.Text.Encoding.UTF8.GetBytes(places))) : null);
    }

    /// <summary>At the first call of a clip that follows another one, and so often at most.</summary>
    [Theory]
    [InlineData(2, "walk walk sleep walk sleep", 2)]
    [InlineData(0, "walk sleep", 0)]
    [InlineData(-1, "walk walk sleep", 3)]
    public void A_sound_of_a_clip_comes_as_often_as_it_may(int limit, string calls, int times)
    {
        // With limit 2 five calls give two sounds, and with 0 none. With -1 all three calls sound,
        // the repeated walk included.
        var player = new SceneObject("thing").Add<SpineAudioPlayer>();
        (player.Target, player.LimitCount) = ("hint", limit);
        game.Run(0.1);
        List<string> heard = [];
        ((SilentOutput)game.Stage.Speaker).Played += played => heard.Add(played.Clip.Name);
        foreach (var call in calls.Split(' ')) player.OnEvent(call);

        Assert.Equal(times, heard.Count(static name => name == "hint"));
    }

    [Fact]
    public void An_effect_waits_for_its_event_and_a_hidden_one_for_its_thing()
    {
        var sound = new SceneObject("thing").Add<AudioTrigger>();
        (sound.Target, sound.PlayOnEvent, sound.Times) = ("hint", SceneEvent.ItemLive, 3);
        game.Run(0.1);
        List<string> heard = [];
        ((SilentOutput)game.Stage.Speaker).Played += played => heard.Add(played.Clip.Name);
        sound.OnEvent(SceneEvent.Start, 0);
        Assert.DoesNotContain("hint", heard);
        // The right event stays silent too while the owner is hidden, and sounds once the owner is
        // back.
        sound.Owner.Active = false;
        sound.OnEvent(SceneEvent.ItemLive, 0);
        Assert.DoesNotContain("hint", heard);
        sound.Owner.Active = true;
        sound.OnEvent(SceneEvent.ItemLive, 0);
        sound.OnEvent(SceneEvent.ItemLive, 0);
        // Two events in a row give one sound, though Times is 3.
        Assert.Single(heard, static name => name == "hint");
    }

    /// <summary>It hurts nobody else.</summary>
    private sealed class Broken : Component, IEventObserver
    {
        public void OnEvent(SceneEvent sceneEvent, int itemIndex) => throw new InvalidOperationException();
    }

    private sealed class Diary : Component, IEventObserver
    {
        public List<(SceneEvent Event, int Item)> Lines { get; } = [];

        public void OnEvent(SceneEvent sceneEvent, int itemIndex) => Lines.Add((sceneEvent, itemIndex));
    }
}
