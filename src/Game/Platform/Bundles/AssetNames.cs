namespace ResourceTools;

/// <summary>
/// What files of <c>content/</c> are called in bundles. Some tables have names by which the game has always asked for them; all
/// others are called by their path.
/// </summary>
public static class AssetNames
{
    private const string Root = "Assets/Resources_moved/";

    public static string Of(string path) => Root + path switch
    {
        "texts/Localization.json" => "JSON/Localization/Localization.json",
        "tables/style.json" or "tables/chessboard_block.json" or "tables/InterveneGroupData.json" or "tables/ReadDataDifficult.json" => "JSON/Josn_moved/" + Name(path),
        "tables/CollectionGameLevel.json" or "tables/BonusUnlockData.json" or "tables/SpecialGameLevelID.json" => "JSON/CollectionGameLevel/" + Name(path),
        "tables/JourneyPara.json" => "JSON/Journey/JourneyPara.json",
        "tables/JigsawConfig.json" or "tables/StoryResources.json" or "tables/StorySceneJigsaw.json" => "JSON/MiniGame/" + Name(path),
        _ when path.StartsWith("tables/journey_", StringComparison.Ordinal) => "JSON/Journey/JourneyLevel/" + Name(path),
        _ => path,
    };

    /// <summary>The way back.</summary>
    public static string PathOf(string asset)
    {
        var path = asset.StartsWith(Root, StringComparison.Ordinal) ? asset[Root.Length..] : asset;
        return path == "JSON/Localization/Localization.json" ? "texts/Localization.json"
            : path.StartsWith("JSON/", StringComparison.Ordinal) ? "tables/" + Path.GetFileName(path)
            : path;
    }

    private static string Name(string path) => path["tables/".Length..];
}
