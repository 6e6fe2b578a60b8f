using System.Diagnostics;
using BlockGroupDifficult.ScriptDifficulty;
using BlockGroupDifficulty.ScriptDifficult;

namespace Patio.Game.Benchmarks;

/// <summary>Lets one weapon fill every tray, and notes how it got on.</summary>
public sealed class ForcedWeapon(BaseWeapon weapon, RoundState state, Func<int, DifficultyBaseData> weights, Random random) : IPieceOffer
{
    private GenWeaponData? tray;

    /// <summary>What each tray took to fill, in milliseconds.</summary>
    public List<double> Times { get; } = [];

    /// <summary>The boards for which it did, each with the tray's number.</summary>
    public List<(int Tray, int[,] Board)> Boards { get; } = [];

    /// <summary>Trays in which the weapon found what it sought.</summary>
    public int Successes { get; private set; }

    /// <summary>Successes that are recorded under the name of another weapon.</summary>
    public int Fallbacks { get; private set; }

    public void SetStepData() { }

    public int GetBlockGroupID(int call)
    {
        if (call == -1 || tray is null)
        {
            Boards.Add((state.High.CreateBlockGroupStep, (int[,])state.Board.Clone()));
            var start = Stopwatch.GetTimestamp();
            tray = weapon.OfferBlocks(state, ShapeTable.Current, weights(state.High.CreateBlockGroupStep), random);
            Times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            if (tray.Success) Successes++;
            if (tray.Success && tray.WeaponId != weapon.WeaponId) Fallbacks++;
        }

        return tray.BlockIds[call + 1] - 1;
    }

    public IReadOnlyCollection<int> AllowedIds => [];
}
