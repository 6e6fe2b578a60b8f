/*
 * Checks when Saver brings RecordData.hData into DataStorage: on leaving the game, and soon after
 * a change announced by setHdata. Start adds the components to a scene, and time passes only
 * through host.Run, so the delays are exact. Each test changes the score and reads the stored one
 * back with getHData.
 */
using Patio.Engine;

namespace Patio.Game.Tests;

public sealed class SaverTests : IDisposable
{
    private readonly HeadlessHost host = new();
    private readonly Player player = new();

    public void Dispose()
    {
        host.Dispose();
        player.Dispose();
    }

    [Theory]
    [InlineData(true, 9)]
    [InlineData(false, 0)]
    public void Leaving_saves_what_has_changed_unless_every_change_is_saved_anyway(bool again, int expected)
    {
        GameConfig.PollingSaveDataSwitch = again;
        Start();
        RecordData.hData.score = 9;

        host.Stage.Pause(true);
        // The reset forgets what is in memory, so the score read below must come from disk. The
        // data folder has to be set again to find it.
        StaticState.Reset();
        Surroundings.DataFolder = player.Folder;

        Assert.Equal(expected, DataStorage.getHData().score);
    }

    [Fact]
    public void A_change_is_written_within_a_second_however_many_follow()
    {
        const int InASecond = 4;
        Start();
        for (var change = 1; change <= 5 * InASecond; change++)
        {
            RecordData.hData.score = change;
            DataStorage.setHdata();
            host.Run(1.0 / InASecond);

            // With 4 changes a second the stored score may lag by 3: after change 10 it lies
            // between 7 and 10. A save that each change put off again would fail here.
            Assert.InRange(DataStorage.getHData().score, change - InASecond + 1, change);
        }
    }

    [Fact]
    public void A_change_is_written_though_the_settings_want_another_way_of_saving_meanwhile()
    {
        Start();
        player.Configure("""{"settings": {"Application.Polling.switch": "false"}}""");
        // Gives the running game time to meet the new settings before the change is made, which
        // must be saved nevertheless.
        host.Run(1.1);
        RecordData.hData.score = 9;
        DataStorage.setHdata();
        host.Run(1);

        Assert.Equal(9, DataStorage.getHData().score);
    }

    private void Start()
    {
        var boot = new SceneObject("boot");
        boot.Add<NativeCall>();
        boot.Add<Saver>();
        // A short run lets the added components start.
        host.Run(0.1);
    }
}
