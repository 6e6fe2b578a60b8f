/*
 * Checks that settings are on disk as soon as they are set and outlast a new start, a damaged file
 * and a disk that refuses for a while. Begin drops the static state and names the same temporary
 * folder again, so what is read after it comes from the files and not from memory.
 */
namespace Patio.Game.Tests;

public sealed class StoredSettingsTests : IDisposable
{
    private readonly TemporaryFolder folder = new();

    public StoredSettingsTests() => Begin();

    public void Dispose()
    {
        StaticState.Reset();
        folder.Dispose();
    }

    [Fact]
    public void What_was_set_is_there_after_a_new_start()
    {
        StoredSettings.SetInt("page", 2);
        StoredSettings.SetFloat("volume", 0.8f);
        StoredSettings.SetString("story", "a \"quoted\" line");
        StoredSettings.SetInt("gone", 1);
        StoredSettings.DeleteKey("gone");

        Begin();

        Assert.Equal(2, StoredSettings.GetInt("page"));
        Assert.Equal(0.8f, StoredSettings.GetFloat("volume"));
        Assert.Equal("a \"quoted\" line", StoredSettings.GetString("story"));
        // "story" holds text, so asking for a number gives the fallback 7 and no exception.
        Assert.Equal(7, StoredSettings.GetInt("story", 7));
        Assert.False(StoredSettings.HasKey("gone"));
    }

    /// <summary>
    /// The last row names one key twice. Even with equal values that counts as damage.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("{\"page\": ")]
    [InlineData("[1]")]
    [InlineData("{\"page\": 3, \"page\": 3}")]
    public void A_damaged_file_falls_back_to_the_one_before(string damage)
    {
        // Each call writes the file, so the second one leaves the file with 1 behind as the one
        // before.
        StoredSettings.SetInt("page", 1);
        StoredSettings.SetInt("page", 2);
        File.WriteAllText(folder.File("settings.json"), damage);

        Begin();

        Assert.Equal(1, StoredSettings.GetInt("page"));
        if (damage != "") Assert.Equal(damage, File.ReadAllText(folder.File("settings.json.unreadable")));
    }

    [Fact]
    public void A_disk_that_refuses_a_value_gets_it_with_the_next_one()
    {
        var obstacle = Directory.CreateDirectory(folder.File("settings.json.new"));
        StoredSettings.SetInt("page", 1);
        // The refused value is still served from memory, and the next SetInt writes it along with
        // its own.
        Assert.Equal(1, StoredSettings.GetInt("page"));
        obstacle.Delete();
        StoredSettings.SetInt("visits", 2);

        Begin();

        Assert.Equal(1, StoredSettings.GetInt("page"));
    }

    private void Begin()
    {
        StaticState.Reset();
        Surroundings.DataFolder = folder.Path;
    }
}
