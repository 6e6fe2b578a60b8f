using HotFixTag;
using KVNetwork;
using Patio.Engine;

namespace Patio.Game;

/// <summary>Switches to try out, from a file on a server. As long as the settings name no folder for it, nobody is asked.</summary>
public sealed class TestConfig : Component
{
    private static readonly TimeSpan patience = TimeSpan.FromSeconds(30);

    static TestConfig() => StaticState.OnReset(static () => BonusLevelSwitch = false);

    /// <summary>Outlives the panel.</summary>
    public static bool BonusLevelSwitch { get; private set; }

    public void Fetch() => _ = initData();

    /// <summary>Reads them. Where no answer comes, or one that makes no sense, they stay as they were.</summary>
    public async Task initData()
    {
        var address = GameConfig.TestConfigUrl;
        if (!HttpClients.IsSafe(address))
        {
            Log.Info("There is no address for test switches: set \"Application.TestFolder\"");
            return;
        }

        try
        {
            var text = await Task.Run(() => HttpClients.Read(address, patience));
            BonusLevelSwitch = LitJsonTool.GetBoolValue(LitJsonTool.ToObject(text)!.AsObject(), "BonusSwitch");
            Log.Info($"Test switches: BonusSwitch {BonusLevelSwitch}");
        }
        catch (Exception exception)
        {
            Log.Warning($"No test switches from {address}: {exception.Message}");
        }
    }
}
