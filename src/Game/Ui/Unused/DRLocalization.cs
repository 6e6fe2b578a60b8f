using System.Globalization;

namespace ZaroRivi;

/// <summary>A row of a table with texts in two languages.</summary>
public sealed class DRLocalization
{
    public int Id { get; private set; }

    public string English { get; private set; } = "";

    public string Chinese { get; private set; } = "";

    /// <summary>Columns stand between tabs, maybe in quotes. The first and the third are notes.</summary>
    public bool ParseDataRow(string dataRowString)
    {
        var columns = dataRowString.Split('\t').Select(static column => column.Trim('"')).ToArray();
        (Id, English, Chinese) = (int.Parse(columns[1], CultureInfo.InvariantCulture), columns[3], columns[4]);
        return true;
    }

    public bool ParseDataRow(byte[] dataRowBytes, int startIndex, int length)
    {
        using BinaryReader row = new(new MemoryStream(dataRowBytes, startIndex, length));
        (Id, English, Chinese) = (row.Read7BitEncodedInt(), row.ReadString(), row.ReadString());
        return true;
    }
}
