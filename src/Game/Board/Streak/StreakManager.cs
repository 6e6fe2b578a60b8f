using HotFixTag.EventSystem;
using Patio.Game;

namespace Manager;

/// <summary>
/// Decides when a run of clearing moves ends. The run itself is counted by the move, in the record, since score and
/// praise need its new length before anything else happens.
/// </summary>
public sealed class StreakManager(StreakSettings settings, RecordData.HighFrequencyData record)
{
    public enum Model
    {
        /// <summary>The first move without a clear ends the run, and there is no streak mode.</summary>
        Old,

        /// <summary>A few moves without a clear are forgiven.</summary>
        Block,

        /// <summary>Only time ends the run, and only in streak mode.</summary>
        Time,
    }

    private int MaxIntervalBlock;
    private float MaxIntervalTime;

    public StreakManager() : this(StreakSettings.Load(), RoundState.Current.High) { }

    public Model StreakModel => settings.Model;

    public bool IsStreakState { get; private set; }

    /// <summary>The run is a streak that the screen celebrates.</summary>
    private bool IsLongEnough => StreakModel != Model.Old && settings.Trigger != -1 && record.ContinuedClearCount >= Math.Max(settings.Trigger, 1);

    /// <summary>After a move that cleared and was counted.</summary>
    public void ClearBlock()
    {
        OpenWindow();
        if (!IsLongEnough) return;
        EventCenter.Broadcast(EventId.EntryStreak);
        if (!IsStreakState) record.StreakModeStartCount++;
        IsStreakState = true;
    }

    /// <summary>After a move that cleared nothing.</summary>
    public void UnClearBlock()
    {
        if (StreakModel == Model.Time) return;
        if (StreakModel == Model.Block && --MaxIntervalBlock > 0) return;
        MaxIntervalBlock = 0;
        exitStreak();
    }

    public void Update(float deltaTime)
    {
        if (!IsStreakState) return;
        if (StreakModel == Model.Time)
        {
            // A window of no length never closes.
            if (MaxIntervalTime <= 0) return;
            MaxIntervalTime -= deltaTime;
        }

        record.TimeInStreakMode += deltaTime;
        if (StreakModel == Model.Time && MaxIntervalTime <= 0) exitStreak();
    }

    /// <summary>
    /// The run has another length without a move, after an undo or when its round is back on the screen: the mode begins or ends
    /// with it, and nobody counts that.
    /// </summary>
    public void Follow()
    {
        OpenWindow();
        var wasStreak = IsStreakState;
        IsStreakState = IsLongEnough;

        // Also when it goes on: the bed that shines may be a new one.
        if (IsStreakState) EventCenter.Broadcast(EventId.EntryStreak);
        else if (wasStreak) EventCenter.Broadcast(EventId.ExitStreak);
    }

    /// <summary>Another mode or a new round: the run doesn't go on there.</summary>
    public void ChangeModel()
    {
        exitStreak();
        MaxIntervalBlock = 0;
        MaxIntervalTime = settings.Window;
    }

    private void OpenWindow()
    {
        MaxIntervalBlock = settings.Tolerated + 1;
        MaxIntervalTime = settings.Window;
    }

    private void exitStreak()
    {
        var length = record.ContinuedClearCount;
        if (length > 1)
        {
            Count(length);
            EventDataManger.Instance.SendContinueClear(length);
        }

        // The mode can be set to start with the first clear: it has to end on the screen even then.
        if (IsStreakState) EventCenter.Broadcast(EventId.ExitStreak);
        record.ContinuedClearCount = 0;
        IsStreakState = false;
    }

    private void Count(int length)
    {
        record.StreakNumMax = Math.Max(record.StreakNumMax, length);
        switch (length)
        {
            case 2: record.StreakNum2++; break;
            case 3: record.StreakNum3++; break;
            case 4: record.StreakNum4++; break;
            case 5: record.StreakNum5++; break;
            case 6: record.StreakNum6++; break;
            case 7: record.StreakNum7++; break;
            default: record.StreakNum8++; break;
        }
    }
}
