using Patio.Engine;
using Patio.Game;

namespace HotFixTag.Journey;

/// <summary>The drawing of a map, with all its parts: ground, bends, goal, medals and a view of it. It is called like the map's name.</summary>
public static class JourneyScenery
{
    /// <summary>How far the land reaches from its western to its eastern edge.</summary>
    public const float Width = 3200;

    /// <summary>Begins to read what every map needs, and that of the player, which home shows: he may open either soon.</summary>
    public static void Prepare()
    {
        if (JourneyManager.Instance.InitDataOver) Assets.Prepare(Address(JourneyManager.Instance.GetCurrentMap()));
        Assets.Prepare("journey-map");
        Assets.Prepare("journey-parts");
    }

    public static SceneObject Of(int map) => Assets.Template(Address(map));

    /// <summary>What is seen once all levels of all maps are won; none before, or where the last map has no such drawing.</summary>
    public static SceneObject? Ending =>
        JourneyManager.Instance is { IsComplete: true, CurrentJourneyItem.ending: { Length: > 0 } name } && Assets.Has(name) ? Assets.Template(name) : null;

    /// <summary>The picture of a medal, or none.</summary>
    public static Art? Medal(int map, int medal) => Of(map).Find($"medal-{medal}")?.Get<Picture>()!.Art;

    /// <summary>Puts a view of a map into the place that a drawing keeps for it.</summary>
    public static void ShowView(int map, SceneObject place) => ShowView(Of(map), place);

    public static void ShowView(SceneObject scenery, SceneObject place)
    {
        foreach (var old in place.Children.ToArray()) old.Destroy();
        scenery.Find("picture")!.Copy(place).Position = default;
    }

    private static string Address(int map)
    {
        var maps = JourneyManager.Instance.JourneyMap.journey;
        var name = Address(maps[Math.Clamp(map, 0, maps.Count - 1)]);

        // A map that was added by the settings may have no drawing yet.
        return Assets.Has(name) ? name : Address(maps[0]);
    }

    private static string Address(JourneyItem map) => map.journey_name.Replace('_', '-');
}
