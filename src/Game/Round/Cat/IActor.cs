namespace ZaroRivi.TopUi;

/// <summary>Who shows the cat's moods.</summary>
public interface IActor
{
    /// <summary>Nobody has touched the game for a while.</summary>
    bool IsAlone { get; }

    /// <summary>Plays a clip of the cat's drawing in place of the one before, whose end nobody hears of any more.</summary>
    void Play(string clip, Action? done = null, bool loop = false);
}
