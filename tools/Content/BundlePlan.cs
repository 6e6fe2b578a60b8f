using HotFixTag.Journey;

namespace Patio.Content;

/// <summary>
/// Which bundle a file of the content goes into. What changes together lies together, and each map of Journey by itself, so
/// that little is downloaded when something is new.
/// </summary>
public sealed class BundlePlan(JourneyMap maps)
{
    /// <summary>
    /// All bundles are one group: they count together, or a map could come without its name. It bears Journey's name since
    /// Journey reads its maps anew when that group has come.
    /// </summary>
    public const string Group = "Journey";

    public string BundleOf(string path)
    {
        var folder = path.Split('/')[0];
        var name = Path.GetFileNameWithoutExtension(path);
        for (var map = 1; map < maps.journey.Count; map++)
        {
            if (path == $"tables/journey_{map}.json" || path == $"drawings/{maps.journey[map].journey_name.Replace('_', '-')}.svg")
                return $"resources_moved_journey_remote_level{map + 1}.bundle";
        }

        if (name.StartsWith("journey", StringComparison.OrdinalIgnoreCase)) return "resources_moved_journey_local.bundle";
        if (folder == "jigsaw" || name.StartsWith("jigsaw", StringComparison.OrdinalIgnoreCase)) return "resources_moved_minigame_preres.bundle";
        return folder == path ? "resources_moved_base.bundle" : $"resources_moved_{folder.ToLowerInvariant()}.bundle";
    }
}
