using Patio.Game;
using Tools;

namespace ZaroRivi;

/// <summary>Who brings a package.</summary>
public enum PackageType
{
    Package_Difficult,
    Package_Shop,
}

/// <summary>
/// Packages bring more families of shapes into play for a time. A family stays as long as any package has it, and what is
/// dealt without packages never goes away with one.
/// </summary>
public sealed class BlockPackageManager(ShapeTable shapes, Func<PlayMode> mode)
{
    private static BlockPackageManager? current;

    private readonly Dictionary<PackageType, int[]> _allPackageData = [];

    static BlockPackageManager() => StaticState.OnReset(() => current = null);

    public static BlockPackageManager Current => current ??= new(ShapeTable.Current, static () => RecordData.ModeOnScreen());

    /// <summary>
    /// The package takes the place of the last one of its type. Levels have their own choice of shapes, so it can't come
    /// there. Fails with a <see cref="FormatException"/> on what isn't a list of numbers.
    /// </summary>
    /// <param name="typeId">Families of shapes, with commas in between.</param>
    public void AddBlockPackage(PackageType type, string? typeId)
    {
        if (mode() is PlayMode.Journey or PlayMode.Bonus) return;
        _allPackageData[type] = ArrayTools.SplitStringToIntArray(typeId, ',');
        Unpack();
    }

    public void RemoveBlockPackage(PackageType type)
    {
        if (_allPackageData.Remove(type)) Unpack();
    }

    /// <summary>What several packages have comes only with the first; what one of them names twice comes twice.</summary>
    private void Unpack()
    {
        int[] all = [];
        foreach (var families in _allPackageData.Values) all = [.. all, .. families.Where(family => !all.Contains(family))];
        shapes.Unpack(all);
    }
}
