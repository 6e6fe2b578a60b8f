/*
 * Checks that a log level chosen by hand wins over the one set automatically at the start,
 * whatever the latter is. Log.Write and the level are static, so Dispose puts both back for other
 * tests.
 */
using com.zudodovuve.data;
using Patio.Engine;

namespace Patio.Game.Tests;

public sealed class AdHelperLogTests : IDisposable
{
    private readonly Action<string, string> usualLog = Log.Write;

    public void Dispose()
    {
        Log.Write = usualLog;
        StaticState.Reset();
    }

    [Theory]
    [InlineData(null, AdHelperLogLevel.Error, "E")]
    [InlineData(null, AdHelperLogLevel.Debug, "DIWE")]
    [InlineData(AdHelperLogLevel.Info, AdHelperLogLevel.Error, "IWE")]
    public void The_level_that_somebody_has_chosen_outlasts_that_of_the_start(AdHelperLogLevel? chosen, AdHelperLogLevel atStart, string expected)
    {
        var heard = "";
        // The first letter of a line names its level, so "IWE" means that only the detail was left
        // out.
        Log.Write = (_, line) => heard += line[0];
        if (chosen is { } level) AdHelper.SetLogLevel(level);
        AdHelperLog.SetLogLevel(atStart, auto: true);

        AdHelperLog.D("a detail");
        AdHelperLog.I("news");
        AdHelperLog.W("a warning");
        AdHelperLog.E("an error");

        Assert.Equal(expected, heard);
    }
}
