namespace Patio.Game;

/// <summary>
/// Services of others that want to know where players come from and what they do. A computer has none of them. They start once the
/// player has agreed, and must fall silent when <see cref="Consent.Changed"/> says that he takes it back.
/// </summary>
public interface ITrackers
{
    /// <param name="appId">Under which it knows the game.</param>
    /// <param name="userId">Under which it knows the player.</param>
    /// <param name="listener">Gets its answers, on the game's thread.</param>
    void InitAppsFlyer(string key, string appId, string userId, KVAppsFlyer listener);

    /// <summary>Events are all that it gets: no crashes, no log. It sends the player no messages either.</summary>
    void InitFlurry(string key);

    void InitFacebook();
}
