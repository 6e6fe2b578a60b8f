using Patio.Engine;

namespace Patio.Game;

/// <summary>
/// Saves the records soon after each change, now and then, and whenever the player leaves. Where the settings want each change
/// written at once it does nothing.
/// </summary>
public sealed class Saver : Component
{
    /// <summary>Seconds from a change until it is written. Who plays calmly has had all points of his move by then.</summary>
    private const float Settled = 0.95f;

    private bool isDue;

    protected override void OnCreated()
    {
        Listen(call => Owner.Stage.FocusLost += call, call => Owner.Stage.FocusLost -= call, Save);
        Listen(call => DataStorage.Changed += call, call => DataStorage.Changed -= call, SaveSoon);
        Run(SaveAgainAndAgain());
    }

    /// <summary>An ad may have changed something, too.</summary>
    protected override void OnPaused(bool paused)
    {
        if (!Owner.Stage.Scenes.IsOpen("loading") && (paused || NativeCall.Instance is { ShowAdsIntoBackground: true })) Save();
    }

    private static void Save()
    {
        if (GameConfig.PollingSaveDataSwitch) DataStorage.Save();
    }

    private static IEnumerator<Wait> SaveAgainAndAgain()
    {
        while (true)
        {
            Save();
            yield return Wait.RealSeconds(PlatformBridge.GetPollingSaveDataTime());
        }
    }

    /// <summary>
    /// If the program dies after that, the move is not lost. Later changes don't put the save off, or somebody who plays
    /// quickly would never have one.
    /// </summary>
    private void SaveSoon()
    {
        if (isDue) return;
        isDue = true;
        After(Settled, () =>
        {
            // First: a save that fails must not be the last one.
            isDue = false;
            if (!DataStorage.IsPutOff()) Save();
        });
    }
}
