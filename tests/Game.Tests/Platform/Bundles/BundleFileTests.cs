/*
 * Checks that BundleFile.Read refuses an entry that is far larger unpacked than the archive that
 * holds it.
 */
using System.IO.Compression;
using ResourceTools;

namespace Patio.Game.Tests;

public sealed class BundleFileTests
{
    /// <summary>A few kilobytes can hold more zeros than a computer has room for.</summary>
    [Fact]
    public void A_file_that_swells_is_not_unpacked()
    {
        using var folder = new TemporaryFolder();
        var path = folder.File("a.bundle");
        // The block closes the archive before it is read, since a zip gets its directory only on
        // closing.
        using (var archive = ZipFile.Open(path, ZipArchiveMode.Create))
        {
            using var entry = archive.CreateEntry("zeros", CompressionLevel.Fastest).Open();
            // 65 blocks of 1 << 20 bytes make 68,157,440 bytes.
            for (var megabyte = 0; megabyte < 65; megabyte++) entry.Write(new byte[1 << 20]);
        }

        Assert.Throws<InvalidDataException>(() => BundleFile.Read(path, "zeros"));
    }
}
