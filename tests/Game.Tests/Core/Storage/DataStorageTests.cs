/*
 * Checks that records and stored settings survive damaged files, a disk that refuses, and a
 * program killed while it saves. Save gives both records and the setting "save" the same number,
 * so unequal numbers betray a mix of two saves. Tests block a write by putting a folder where a
 * file should go, and Forget imitates a new start on the same files. Beside each file may lie a
 * ".new" one being written, an ".old" one from the save before and an ".unreadable" one set aside.
 * The kill test uses real processes started by EndlessSaver.
 */
using System.Diagnostics;
using System.Globalization;
using System.Text;
using Patio.Engine;

namespace Patio.Game.Tests;

public sealed class DataStorageTests : IDisposable
{
    /// <summary>
    /// The order matters to the test of saves cut short, which pairs these names with states: lData
    /// is the last file of a save, and "more" holds the settings saved with the records.
    /// </summary>
    private static readonly string[] names = ["hData", "more", "lData"];

    private readonly TemporaryFolder folder = new();
    private readonly Action<string, string> usualLog = Log.Write;
    private readonly List<string> logged = [];

    public DataStorageTests()
    {
        Surroundings.DataFolder = folder.Path;
        Log.Write = (_, line) =>
        {
            // A List is not made for several threads, and lines may come from a thread other than
            // that of the test.
            lock (logged) logged.Add(line);
        };
    }

    private string HighFile => folder.File("dataStorage/hData.txt");

    public void Dispose()
    {
        StaticState.Reset();
        Log.Write = usualLog;
        folder.Dispose();
    }

    [Fact]
    public void Changes_are_saved_at_once_only_if_nothing_saves_from_time_to_time()
    {
        RecordData.hData = new() { score = 1 };
        DataStorage.setHdata();
        // getHData reads what is stored, not the live record. With polling on, setHdata has
        // written nothing yet, so the default 0 comes back.
        Assert.Equal(0, DataStorage.getHData().score);

        // A piece in the air may not land because another part of the same move is written.
        GameConfig.PollingSaveDataSwitch = false;
        DataStorage.Saving += static () => Assert.Fail("Nobody saves everything now");
        DataStorage.setHdata();
        RecordData.hData.score = 2;

        // The record was written as it stood at the call. The 2 was set afterwards and needs a
        // call of its own.
        Assert.Equal(1, DataStorage.getHData().score);
    }

    [Fact]
    public void A_move_is_never_written_by_halves()
    {
        GameConfig.PollingSaveDataSwitch = false;
        (RecordData.hData, RecordData.lData) = (new(), new());
        DataStorage.Together(static () =>
        {
            // The end of an inner Together writes nothing, nor does setLdata inside the outer one,
            // though polling is off. Both wait for the outer end, which also saves the score
            // without a call of setHdata.
            DataStorage.Together(static () => RecordData.hData.score = 1);
            DataStorage.setLdata();
            Assert.Equal(0, DataStorage.getHData().score);
            return RecordData.lData.sessionCount = 7;
        });

        Assert.Equal((1, 7), (DataStorage.getHData().score, DataStorage.getLData().sessionCount));
    }

    [Fact]
    public void Records_may_lie_among_the_stored_settings()
    {
        // With onoff false the records go into the stored settings and get no files of their own,
        // as the last line of the test checks.
        DataStorage.onoff = false;
        (RecordData.hData, RecordData.lData) = (new() { score = 7 }, new() { sessionCount = 3 });
        StoredSettings.SetWithRecords("same", 1);
        DataStorage.Write();

        // The program is killed before it saves again.
        StoredSettings.SetWithRecords("same", 2);
        StoredSettings.SetInt("other", 4);
        StaticState.Reset();
        (Surroundings.DataFolder, DataStorage.onoff) = (folder.Path, false);

        // "same" is back at 1 because SetWithRecords waits for the next save of the records, which
        // never came. SetInt does not wait, so the 4 is there.
        Assert.Equal((7, 3, 1, 4), (DataStorage.getHData().score, DataStorage.getLData().sessionCount, StoredSettings.GetInt("same"), StoredSettings.GetInt("other")));
        Assert.False(File.Exists(HighFile));
    }

    /// <summary>
    /// The first rows are no complete JSON. The later ones parse, but are an array, an empty object
    /// or members that do not make a high record, and they must not be taken for a new player's
    /// save.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("{\"score\": 3, ")]
    [InlineData("\0\0\0\0")]
    [InlineData("[]")]
    [InlineData("{}")]
    [InlineData("{\"language\": \"en\"}")]
    [InlineData("{\"language\": \"en\", \"sessionCount\": 3, \"firstRoundEnd\": true}")]
    public void A_damaged_file_gives_way_to_the_save_before(string damage)
    {
        Save(1);
        Save(2);
        File.WriteAllText(HighFile, damage);

        Assert.Equal(1, DataStorage.getHData().score);
        // What could not be read is kept beside the file for a later look. An empty file holds
        // nothing worth keeping.
        Assert.Equal(damage != "", File.Exists(HighFile + ".unreadable"));
        Assert.Contains(logged, line => line.Contains(HighFile));
    }

    [Fact]
    public void A_flipped_bit_costs_no_more_than_the_last_save()
    {
        // The fixed seed gives the same 200 flips in each run, so a failure can be repeated.
        Random chance = new(1);
        Save(1000);
        Save(2000);
        var (before, last) = (File.ReadAllBytes(HighFile + ".old"), File.ReadAllBytes(HighFile));
        var saves = new[] { before, last }.Select(save => Encoding.UTF8.GetString(save).TrimEnd()).ToList();
        for (var flip = 0; flip < 200; flip++)
        {
            var damaged = last.ToArray();
            damaged[chance.Next(damaged.Length)] ^= (byte)(1 << chance.Next(8));
            File.WriteAllBytes(HighFile, damaged);
            // Both files are put back each time, as reading a damaged one may move them, and the
            // next flip has to start from the same two saves.
            File.WriteAllBytes(HighFile + ".old", before);

            // The whole text is compared, not just the score, so a record with one altered member
            // fails even if its score is right.
            Assert.Contains(RecordJson.Write(DataStorage.getHData()), saves);
        }
    }

    [Fact]
    public void A_record_with_a_wrong_number_is_better_than_none()
    {
        Save(1000);
        // The digits no longer agree with the check sum. As there was just one save, no earlier
        // one can take over, and the altered record is used.
        File.WriteAllText(HighFile, File.ReadAllText(HighFile).Replace("1000", "1001"));

        Assert.Equal(1001, DataStorage.getHData().score);
    }

    /// <summary>Somebody may go back to an earlier version for a while: it knows of no check sum.</summary>
    [Fact]
    public void Records_of_earlier_versions_are_read_and_they_can_read_ours()
    {
        Save(1);
        Assert.Equal(1, RecordJson.Read<RecordData.HighFrequencyData>(File.ReadAllText(HighFile)).score);

        File.WriteAllText(HighFile, "{\"score\": 2}");
        // A file without a check sum is accepted as it is, unlike one whose sum is wrong and which
        // has a predecessor.
        Assert.Equal(2, DataStorage.getHData().score);
    }

    [Fact]
    public void Settings_that_earlier_versions_kept_elsewhere_hold_until_they_change()
    {
        StoredSettings.SetInt("save", 5);
        Forget();
        Assert.Equal((true, 5), (StoredSettings.HasKey("save"), StoredSettings.GetInt("save")));

        Save(6);
        Forget();
        // The 5 still lies in the settings written by SetInt, but the value saved with the records
        // goes before it.
        Assert.Equal(6, StoredSettings.GetInt("save"));
    }

    [Fact]
    public void A_folder_in_the_place_of_a_record_makes_way()
    {
        Save(1);
        Save(2);
        File.Delete(HighFile);
        Directory.CreateDirectory(HighFile);

        Assert.Equal(1, DataStorage.getHData().score);
        Save(3);
        Assert.Equal(3, DataStorage.getHData().score);
    }

    [Fact]
    public void A_write_that_fails_is_made_good_by_the_next_save()
    {
        // A folder in the place of the file can't be replaced by it.
        Directory.CreateDirectory(HighFile);
        Save(1);
        Directory.Delete(HighFile);
        // Nothing has been set since the failed save, so this shows that the refused record was
        // still waiting to be written.
        DataStorage.SaveAndWait();

        Assert.Equal(1, DataStorage.getHData().score);
    }

    [Fact]
    public void A_setting_that_the_disk_refused_goes_with_the_next_save()
    {
        var inTheWay = Directory.CreateDirectory(folder.File("settings.json.new"));
        StoredSettings.SetInt("page", 3);
        // The value stayed in memory while its file was refused. SaveAndWait writes it although it
        // belongs to the settings and not to the records.
        inTheWay.Delete();
        DataStorage.SaveAndWait();

        Forget();
        Assert.Equal(3, StoredSettings.GetInt("page"));
    }

    /// <summary>As a virus scanner does. Nobody is told of it, and nobody waits.</summary>
    [Theory]
    [InlineData("dataStorage/hData.txt.new")]
    [InlineData("dataStorage/lData.txt")]
    [InlineData("settings.json.new")]
    public void A_file_that_is_held_for_a_moment_is_written_right_after_it(string file)
    {
        var inTheWay = Directory.CreateDirectory(folder.File(file));
        var time = Stopwatch.StartNew();
        StoredSettings.SetInt("page", 3);
        StoredSettings.SetWithRecords("save", 1);
        (RecordData.hData, RecordData.lData) = (new() { score = 1 }, new());
        DataStorage.Write();
        // The obstacle is still there, so this shows that the caller is not kept waiting while the
        // write is tried again.
        Assert.InRange(time.Elapsed.TotalSeconds, 0, 0.5);

        Thread.Sleep(500);
        inTheWay.Delete();
        Assert.Equal(1, DataStorage.getHData().score);
        Forget();
        // Refused is still open: an obstacle that goes away in time is not reported as a refusal.
        Assert.Equal((1, 1, 3, false), (DataStorage.getHData().score, StoredSettings.GetInt("save"), StoredSettings.GetInt("page"), SafeFile.Refused.IsCompleted));
    }

    [Fact]
    public void A_record_that_is_held_while_the_game_starts_is_no_damaged_one()
    {
        Save(1);
        Save(2);
        var scanner = new FileStream(HighFile, FileMode.Open, FileAccess.Read, FileShare.None);
        using var letsGo = new Timer(_ => scanner.Dispose(), null, 300, Timeout.Infinite);

        // 1 would mean that the locked file had been taken for damaged and the older one used. The
        // read has to hold out for the 300 milliseconds until the timer lets go.
        Assert.Equal(2, DataStorage.getHData().score);
    }

    /// <summary>Else the next save would leave a record of each.</summary>
    [Fact]
    public void A_save_of_which_only_a_part_took_its_place_is_finished_first()
    {
        Save(1);
        // With lData moved away and a folder in its place, the second save can place hData but not
        // lData. Afterwards the old lData returns, so that the files are of two saves.
        var (file, aside) = (FileOf(folder.Path, "lData"), folder.File("aside"));
        File.Move(file, aside);
        var inTheWay = Directory.CreateDirectory(file);
        Save(2);
        inTheWay.Delete();
        File.Move(aside, file);

        // The next one fails at its first file.
        inTheWay = Directory.CreateDirectory(FileOf(folder.Path, "hData") + ".new");
        Save(3);
        inTheWay.Delete();
        // The third save never got past its first file, but before that the second one was
        // completed: both records hold 2, not 2 and 1.
        Assert.Equal((2, 2), (DataStorage.getHData().score, DataStorage.getLData().sessionCount));
    }

    /// <summary>All that a killed program can leave of its second save, in the order in which it comes there.</summary>
    [Theory]
    [InlineData("none", "none", 1)]
    [InlineData("half", "none", 1)]
    [InlineData("whole", "none", 1)]
    [InlineData("whole", "half", 1)]
    [InlineData("whole", "unsealed", 1)]
    [InlineData("whole", "whole", 2)]
    [InlineData("placed", "whole", 2)]
    [InlineData("placed", "placed", 2)]
    public void Records_and_their_settings_are_of_the_same_save_wherever_it_was_cut_short(string others, string last, int save)
    {
        Save(1);
        Save(2);
        // After two saves each file holds 2 and its ".old" holds 1. "none" puts the 1 back,
        // "placed" leaves the 2, and the other states put the 1 back and add a ".new" with the 2,
        // whole or cut. For "placed" and "whole", lData still holds 1, but its complete ".new"
        // proves that the others were written before it, so all three become 2.
        foreach (var (name, state) in names.Zip([others, others, last]))
        {
            var file = FileOf(folder.Path, name);
            if (state == "placed") continue;
            var text = File.ReadAllText(file);
            File.Move(file + ".old", file, overwrite: true);
            if (state == "none") continue;
            // "unsealed" lacks just the white space at the end. The text is all there, yet the
            // file counts as unfinished and the save before it holds.
            File.WriteAllText(file + ".new", state switch { "half" => text[..(text.Length / 2)], "unsealed" => text.TrimEnd(), _ => text });
        }

        Forget();
        Assert.Equal((save, save, save), (StoredSettings.GetInt("save"), DataStorage.getHData().score, DataStorage.getLData().sessionCount));
        Assert.Empty(Directory.GetFiles(folder.File("dataStorage"), "*.new"));
    }

    [Fact]
    public void A_disk_that_takes_only_one_of_the_records_gets_neither()
    {
        Save(1);
        var inTheWay = Directory.CreateDirectory(FileOf(folder.Path, "lData") + ".new");
        Save(2);
        inTheWay.Delete();

        // The high record could have been written, but it is held back because its partner could
        // not: 1 and 1, not 2 and 1.
        Assert.Equal((1, 1), (DataStorage.getHData().score, DataStorage.getLData().sessionCount));
    }

    /// <summary>PATIO_KILLS=200 makes sure before a release; a few rounds each time find a careless change.</summary>
    [Fact]
    public void Killing_the_game_while_it_saves_costs_nothing()
    {
        const int AtOnce = 4;
        var kills = int.Parse(Environment.GetEnvironmentVariable("PATIO_KILLS") ?? "40", CultureInfo.InvariantCulture);
        Parallel.For(0, AtOnce, new ParallelOptions { MaxDegreeOfParallelism = AtOnce }, game =>
        {
            var place = Directory.CreateDirectory(folder.File($"game{game}")).FullName;
            // With the usual 40 kills each of the four games gets 10 rounds, with 200 it gets 50.
            // A game goes on in the same folder, so its score grows from round to round.
            for (var (kill, saved) = (0, 0); kill < kills / AtOnce; kill++)
            {
                saved = Math.Max(saved, SaveAndKill(place));
                // Killed before its first save was confirmed, a game may have left no files to
                // read.
                if (saved == 0) continue;
                // The files are read directly below, so a save that was cut short has to be
                // completed or dropped first.
                SafeFile.Finish([.. names.Select(name => FileOf(place, name))]);
                var score = Read<RecordData.HighFrequencyData>(place, "hData").score;
                // The score may be higher than the last one reported, as the kill can fall between
                // the save and the line that tells of it. Lower would be a lost save.
                Assert.InRange(score, saved, int.MaxValue);
                Assert.Equal(score, Read<RecordData.LowFrequencyData>(place, "lData").sessionCount);
                Assert.Equal(score, (int)Json.Parse(File.ReadAllText(FileOf(place, "more")))!["save"]!);
            }
        });
    }

    /// <summary>The last score that was on disk for certain.</summary>
    private static int SaveAndKill(string place)
    {
        using var game = EndlessSaver.Start(place);
        Thread.Sleep(Random.Shared.Next(150, 300));
        game.Kill();
        // The piece after the last line break is empty or a number cut short, so it is dropped:
        // "12", "13" and a broken "1" give 13. Without a whole line the result is 0.
        return game.StandardOutput.ReadToEnd().Split('\n')[..^1].Select(int.Parse).LastOrDefault();
    }

    /// <summary>The file itself, without help from its backup.</summary>
    private static T Read<T>(string place, string name) where T : class, new() =>
        RecordJson.Read<T>(File.ReadAllText(FileOf(place, name)));

    private static string FileOf(string place, string name) => Path.Combine(place, "dataStorage", name + ".txt");

    /// <summary>As a new start does.</summary>
    private void Forget()
    {
        StaticState.Reset();
        // Set after the reset, so that the next read finds the files of this test again.
        Surroundings.DataFolder = folder.Path;
    }

    private static void Save(int score)
    {
        RecordData.hData = new() { score = score };
        RecordData.lData = new() { sessionCount = score };
        StoredSettings.SetWithRecords("save", score);
        DataStorage.SaveAndWait();
    }
}
