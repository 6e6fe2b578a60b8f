/*
 * Keeps one shared background worker for queued actions, whose thread starts at the first read of
 * Instance.
 */
using KVF.Lib;

namespace Patio.Game;

/// <summary>Writes the saved records.</summary>
public sealed class GameDataLoopThread : KVFLoopThread
{
    private static readonly Lazy<GameDataLoopThread> instance = new(() => new GameDataLoopThread());

    private GameDataLoopThread() : base(nameof(GameDataLoopThread))
    {
    }

    public static GameDataLoopThread Instance => instance.Value;

    /// <summary>
    /// Asking this creates no thread, whereas reading Instance would.
    /// </summary>
    public static bool IsStarted => instance.IsValueCreated;
}
