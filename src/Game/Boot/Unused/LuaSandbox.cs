using System.Runtime.InteropServices;
using System.Text;
using KeraLua;

namespace Patio.Game;

/// <summary>
/// Runs scripts that can only count and write texts: no files, no programs, no other code than the text that is given. One
/// that doesn't come to an end is stopped.
/// </summary>
public sealed class LuaSandbox : IDisposable
{
    private const string Library = "lua54";
    private const int Patience = 10_000_000;

    /// <summary>Finalizers, and what handles an error on the spot, run while nothing can stop them.</summary>
    private const string Prelude = """
        load, loadfile, dofile = nil
        local set, get, fail, try = setmetatable, rawget, error, pcall
        function setmetatable(object, meta)
            if meta and get(meta, "__gc") then fail("no finalizers here") end
            return set(object, meta)
        end
        function xpcall(call, handler, ...)
            local function finish(ok, ...)
                if ok then return true, ... end
                return false, handler(...)
            end
            return finish(try(call, ...))
        end
        """;

    private static readonly Lazy<IntPtr> raise = new(static () => NativeLibrary.GetExport(NativeLibrary.Load(Library, typeof(Lua).Assembly, null), "lua_error"));

    private readonly Lua lua = new(openLibs: false);
    private readonly LuaHookFunction stop;
    private bool isStopped;

    public LuaSandbox()
    {
        stop = Stop;
        lua.OpenBasicLibrary();
        lua.OpenStringLibrary();
        lua.OpenTableLibrary();
        lua.OpenMathLibrary();
        Run(Encoding.ASCII.GetBytes(Prelude));
    }

    public void Dispose() => lua.Dispose();

    /// <summary>What a script has defined is there for the next one. Fails with what is wrong with it.</summary>
    public void Run(byte[] script)
    {
        isStopped = false;
        lua.SetTop(0);
        lua.SetHook(stop, LuaHookMask.Count, Patience);
        var status = lua.LoadBuffer(script, "chunk", "t");
        if (status == LuaStatus.OK) status = lua.PCall(0, 0, 0);
        if (isStopped) throw new TimeoutException("the script doesn't end");
        if (status != LuaStatus.OK) throw new InvalidOperationException(lua.ToString(-1));
    }

    [DllImport(Library)]
    private static extern void lua_sethook(IntPtr state, IntPtr hook, int mask, int count);

    /// <summary>
    /// From now on each step is an error, so that a script which catches one meets the next. The errors are raised by the
    /// library itself: one raised from here would jump over our own calls, which the platform doesn't allow.
    /// </summary>
    private void Stop(IntPtr state, IntPtr _)
    {
        isStopped = true;
        lua_sethook(state, raise.Value, (int)LuaHookMask.Count, 1);
    }
}
