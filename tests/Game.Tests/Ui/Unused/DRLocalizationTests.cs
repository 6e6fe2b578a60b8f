/*
 * Checks that one DRLocalization row can be filled from a line with tabs or from bytes, the second
 * reading replacing the first.
 */
using ZaroRivi;

namespace Patio.Game.Tests;

public sealed class DRLocalizationTests
{
    [Fact]
    public void A_row_comes_as_text_or_as_bytes()
    {
        DRLocalization row = new();
        Assert.True(row.ParseDataRow("#\t\"300\"\tgreeting\t\"Hello\"\t你好"));
        Assert.Equal((300, "Hello", "你好"), (row.Id, row.English, row.Chinese));

        // The number comes in groups of seven bits, lowest first: 0x2C + 2 × 128 = 300. Each text
        // follows its length in bytes, and the outer zeros lie outside the range given.
        byte[] bytes = [0, 0xAC, 0x02, 2, (byte)'H', (byte)'i', 3, .. "你"u8, 0];
        Assert.True(row.ParseDataRow(bytes, 1, bytes.Length - 2));
        Assert.Equal((300, "Hi", "你"), (row.Id, row.English, row.Chinese));
    }
}
