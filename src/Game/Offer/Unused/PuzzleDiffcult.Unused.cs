using ZaroRivi;

namespace Patio.Game;

public sealed partial class PuzzleDiffcult
{
    /// <summary>On the higher levels of difficulty some players get more families of shapes.</summary>
    /// <param name="player">"junior" or "senior". Without it the settings say, which know neither at present.</param>
    public void initUserTag(string? player = null)
    {
        var settings = EventDataManger.Instance;
        if (GameConfig.diffLevel <= 3 || high.currentGroupId < settings.Diff5Group() || high.sumCount < (settings.Diff5Round() ? 1 : 0)) return;
        var families = (player ?? settings.Diff5BlockType()) switch
        {
            "junior" => "10,11,12,13",
            "senior" => "10,11,12,13,14,15,16,17,18",
            _ => null,
        };
        if (families is not null) BlockPackageManager.Current.AddBlockPackage(PackageType.Package_Difficult, families);
    }
}
