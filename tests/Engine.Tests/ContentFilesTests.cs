/*
 * Checks how ContentFiles finds a file by its path: first in the layer given to Lay, then in its
 * folder, but not outside of it. The files are written into the real content folder, and the layer
 * is static, so Dispose takes both the layer and the shipped file away again.
 */
namespace Patio.Engine.Tests;

public sealed class ContentFilesTests : IDisposable
{
    private readonly string shipped = Path.Combine(ContentFiles.Folder, "tables", "door.json");

    public ContentFilesTests()
    {
        Directory.CreateDirectory(Path.GetDirectoryName(shipped)!);
        File.WriteAllText(shipped, "shipped");
        // It does exist, one level above the folder, so a path to it fails for where it leads and
        // not for want of a file.
        File.WriteAllText(Path.Combine(ContentFiles.Folder, "..", "secret.json"), "secret");
    }

    public void Dispose()
    {
        ContentFiles.Lay(null);
        File.Delete(shipped);
    }

    [Fact]
    public void Newer_files_come_before_shipped_ones_by_whatever_path_they_are_asked_for()
    {
        // The layer compares the plain path, so "drawings/../tables/door.json" must be tidied
        // before it gets here, or the shipped text would come back.
        ContentFiles.Lay(static path => path == "tables/door.json" ? new(default, static () => new MemoryStream("newer"u8.ToArray())) : null);

        Assert.Equal("newer", ContentFiles.Get("drawings/../tables/door.json").ReadText());
        Assert.Equal("newer"u8, ContentFiles.Get("tables/door.json").ReadBytes());

        ContentFiles.Lay(null);
        Assert.Equal("shipped", ContentFiles.Get("tables/door.json").ReadText());
    }

    [Theory]
    [InlineData("../secret.json")]
    [InlineData("tables/../../secret.json")]
    [InlineData("/etc/hostname")]
    [InlineData("tables/none.json")]
    [InlineData("tables/door.json\0")]
    public void Nothing_outside_the_folder_is_found(string path)
    {
        Assert.Null(ContentFiles.Find(path));
        Assert.Throws<FileNotFoundException>(() => ContentFiles.Get(path));
    }
}
