/*
 * Checks which shapes are dealt as packages come and go. Of five shapes, id 1 is a single, ids 2
 * and 3 are family 2, and ids 4 and 5 are family 3. Tests add or remove packages by a
 * comma-separated list of families and compare the ids in Dealt.
 */
using ZaroRivi;
using static ZaroRivi.PackageType;

namespace Patio.Game.Tests;

public sealed class BlockPackageManagerTests
{
    /// <summary>Singles are always dealt; families 2 and 3 come in packages.</summary>
    private readonly ShapeTable shapes = new([.. Rounds.Shapes.All.Take(5)], 2, 3);

    /// <summary>
    /// Passed to the manager as a function, so a change during a test takes effect at once.
    /// </summary>
    private PlayMode mode = PlayMode.Classic;

    private int[] Dealt => [.. shapes.All.Select(shape => shape.Id)];

    [Fact]
    public void A_family_stays_as_long_as_any_package_has_it()
    {
        BlockPackageManager packages = new(shapes, () => mode);
        Assert.Equal([1], Dealt);

        packages.AddBlockPackage(Package_Shop, "1,2");
        // Family 99 does not exist and is passed over without an error.
        packages.AddBlockPackage(Package_Difficult, "2,3,99");
        Assert.Equal([1, 2, 3, 4, 5], Dealt);

        // Family 3 goes with its only package, while family 2 stays because the shop still names
        // it.
        packages.RemoveBlockPackage(Package_Difficult);
        Assert.Equal([1, 2, 3], Dealt);

        packages.RemoveBlockPackage(Package_Shop);
        Assert.Equal([1], Dealt);
    }

    [Fact]
    public void A_family_comes_twice_only_if_one_package_names_it_twice()
    {
        BlockPackageManager packages = new(shapes, () => mode);
        packages.AddBlockPackage(Package_Shop, "1,2,2");
        packages.AddBlockPackage(Package_Difficult, "2");

        // The shop names family 2 twice; the other package adds no third copy.
        Assert.Equal([1, 2, 2, 3, 3], Dealt);
    }

    /// <summary>Saved trays know their pieces by id.</summary>
    [Fact]
    public void Packages_never_change_which_shape_an_id_means()
    {
        BlockPackageManager packages = new(shapes, () => mode);
        packages.AddBlockPackage(Package_Shop, "3");

        Assert.Equal([1, 4, 5], Dealt);
        // Shapes that are not dealt, here 2 and 3, can still be looked up by id.
        Assert.All(Enumerable.Range(1, 5), id => Assert.Equal(id, shapes.At(id - 1).Id));
    }

    [Fact]
    public void Levels_and_unreadable_packages_leave_everything_as_it_was()
    {
        BlockPackageManager packages = new(shapes, () => mode);
        packages.AddBlockPackage(Package_Shop, "2");

        // The 3 stands before the unreadable part, yet family 3 must not be added.
        Assert.Throws<FormatException>(() => packages.AddBlockPackage(Package_Shop, "3,x"));
        mode = PlayMode.Journey;
        packages.AddBlockPackage(Package_Shop, "3");

        Assert.Equal([1, 2, 3], Dealt);
    }
}
