using Patio.Game;

namespace Plugins;

/// <summary>Under which names and numbers networks know whoever publishes the game. As shipped there are none.</summary>
internal static class AdAccounts
{
    /// <summary>The network of the engine's maker, in small letters as it stands in the names of ads.</summary>
    public static string EngineNetwork => Read(nameof(EngineNetwork));

    /// <summary>The game's number there.</summary>
    public static string EngineNetworkGame => Read(nameof(EngineNetworkGame));

    /// <summary>How placements begin that a partner sells.</summary>
    public static string PartnerPath => Read(nameof(PartnerPath));

    public static string SmaatoPublisher => Read(nameof(SmaatoPublisher));

    public static string VerveApp => Read(nameof(VerveApp));

    public static string MintegralApp => Read(nameof(MintegralApp));

    /// <summary>Where bidders know a format by a slot.</summary>
    public static string SlotOf(AdType type) => Read($"Slot.{type}");

    private static string Read(string name) => PlatformBridge.getConfigString($"Application.AdAccounts.{name}", "");
}
