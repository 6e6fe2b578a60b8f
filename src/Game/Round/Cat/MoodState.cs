namespace ZaroRivi.TopUi;

/// <summary>One thing that the cat does for a while.</summary>
public abstract class MoodState(Moods moods)
{
    protected Moods Moods => moods;

    public abstract void Enter();

    /// <param name="realSeconds">Since the last time, whatever the speed of the game.</param>
    public virtual void Update(float realSeconds) { }
}
