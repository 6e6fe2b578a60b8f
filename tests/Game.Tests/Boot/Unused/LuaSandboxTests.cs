/*
 * Runs small Lua scripts in a LuaSandbox and checks what they share, that they end and what they
 * can reach. xUnit creates the class anew for each test case, so no case sees the globals of
 * another.
 */
using System.Text;

namespace Patio.Game.Tests;

public sealed class LuaSandboxTests : IDisposable
{
    private readonly LuaSandbox sandbox = new();

    public void Dispose() => sandbox.Dispose();

    [Fact]
    public void A_script_finds_what_the_one_before_has_defined()
    {
        Run("words = {'b', 'a'} table.sort(words)");

        // Sorting gives 'a', 'b' and floor gives 1, so the joined text is 'ab1' only if both the
        // table and the libraries are there.
        Run("if table.concat(words) .. math.floor(1.5) ~= 'ab1' then error('lost') end");
    }

    /// <summary>
    /// The loops also hide in pcall, a comparer, an error handler and a finalizer, where a limit
    /// that is an ordinary Lua error could be caught or missed.
    /// </summary>
    [Theory]
    [InlineData("while true do end")]
    [InlineData("while true do pcall(function() while true do end end) end")]
    [InlineData("table.sort({2, 1}, function() while true do end end)")]
    [InlineData("while true do pcall(table.sort, {2, 1}, function() while true do end end) end")]
    [InlineData("xpcall(function() while true do end end, function() while true do end end)")]
    [InlineData("setmetatable({}, {__gc = function() while true do end end})")]
    public void One_without_an_end_is_stopped(string script)
    {
        Assert.ThrowsAny<Exception>(() => Run(script));

        // Stopping a script must leave the sandbox usable for the next one.
        Run("x = 1");
    }

    [Fact]
    public void Nothing_leads_out()
    {
        Run("for _, name in ipairs({'io', 'os', 'package', 'require', 'debug', 'coroutine', 'load', 'loadfile', 'dofile'}) do if _G[name] then error(name) end end");

        // These four bytes open a precompiled Lua chunk, which must be refused.
        Assert.ThrowsAny<Exception>(() => sandbox.Run([0x1B, .. "Lua"u8]));
    }

    private void Run(string script) => sandbox.Run(Encoding.UTF8.GetBytes(script));
}
