using Patio.Engine;
using ZaroRivi;

namespace Patio.Game;

/// <summary>Runs the script that mends the game between two versions, if one was loaded.</summary>
public sealed class LuaManager : Component
{
    private LuaSandbox luaEnv = null!;

    static LuaManager() => StaticState.OnReset(() => Instance = null);

    public static LuaManager? Instance { get; private set; }

    /// <summary>What the script did before an error stays done.</summary>
    public void LoadHotfixLuaFile()
    {
        try
        {
            luaEnv.Run(ResourcesManager.Instance.Scripts[GameConfig.HotFixLua]);
        }
        catch (Exception exception)
        {
            Log.Error(exception);
            EventDataManger.Instance.ExceptionEvent("HotFixException", "HotFixLuaFile");
        }
    }

    protected override void OnCreated()
    {
        Instance = this;
        luaEnv = new();
        Owner.KeepAcrossScenes();
    }

    protected override void OnDestroyed() => luaEnv.Dispose();
}
