using Patio.Engine;
using Patio.Game;

namespace ZaroRivi;

public sealed partial class ResourcesManager
{
    public Dictionary<string, byte[]> Scripts { get; } = [];

    public void LoadLuaFile()
    {
        if (EventDataManger.Instance.getHotfixModelEnable()) LoadLuaFileAsync(GameConfig.HotFixLua, static () => LuaManager.Instance?.LoadHotfixLuaFile());
    }

    /// <summary>A counted load of a script. One that is here already isn't run again.</summary>
    /// <remarks>Scripts may come only with the game's own content, of which every file was checked.</remarks>
    public void LoadLuaFileAsync(string address, Action callback) => Count(() =>
    {
        var script = ContentFiles.Get($"scripts/{Path.GetFileName(address)}.lua").ReadBytes();
        if (Scripts.TryAdd(address, script)) callback();
    });
}
