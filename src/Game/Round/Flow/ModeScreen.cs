namespace Patio.Game;

/// <summary>
/// A mode on the game screen: how its round or level begins, goes on, restarts and ends. Its rules are those of its
/// <see cref="Rules"/>. Each mode's folder brings its own, see <see cref="Bring"/>, and <see cref="RoundFlow"/> changes between them.
/// </summary>
/// <remarks>
/// In their order: <see cref="TakeUp"/>, then the layout puts bar, tray and bed in place, then <see cref="Begin"/>. The tray
/// calls <see cref="NothingFits"/> or <see cref="Won"/>.
/// </remarks>
public abstract class ModeScreen
{
    private static readonly Dictionary<PlayMode, Func<GameScene, ModeScreen>> all = [];

    public abstract Mode Rules { get; }

    /// <summary>The screens of a mode are made by this. Who puts the game together says it for each.</summary>
    public static void Bring(PlayMode mode, Func<GameScene, ModeScreen> screen) => all[mode] = screen;

    public static ModeScreen For(int model, GameScene scene) => all[GameConfig.ModeOf(model)](scene);

    /// <summary>False right after a level was lost: nobody gives stars then.</summary>
    public virtual bool MayAskForStars => true;

    /// <summary>Finds its record: its round goes on, or a new one must begin.</summary>
    /// <param name="model">The <see cref="GameConfig.GameModel"/> that was asked for.</param>
    public abstract void TakeUp(int model);

    /// <summary>The tray is in place: begins, or goes on with what was saved.</summary>
    public abstract void Begin();

    /// <summary>Begins anew.</summary>
    /// <param name="isPlayAnimation">Bar and tray come in first, and the tray is dealt when it has arrived.</param>
    public abstract void Renew(bool isPlayAnimation);

    /// <summary>The player gives up and begins anew.</summary>
    public virtual void Restart() => Renew(isPlayAnimation: true);

    /// <summary>Nothing can be placed any more.</summary>
    public abstract void NothingFits();

    /// <summary>The level's goal is met.</summary>
    public virtual void Won() { }
}
