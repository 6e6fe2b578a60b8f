using Patio.Engine;

namespace Patio.Game;

/// <summary>
/// Tells the player, once, that nothing can be saved: only he can make room on his disk. He plays on, and the game goes on
/// trying.
/// </summary>
public sealed class SaveNotice : Component
{
    private const float SecondsToRead = 2.5f;

    private static bool wasTold;

    static SaveNotice() => StaticState.OnReset(static () => wasTold = false);

    protected override void OnStarted() => Run(Watch());

    /// <summary>Nearly always in vain, so an "await" would keep this scene in memory long after it is gone.</summary>
    private static IEnumerator<Wait> Watch()
    {
        yield return SafeFile.Refused;
        if (wasTold) yield break;
        wasTold = true;
        PopupManger.Instance.Gate.Ask(new(OpeningRank.Alert, Tell) { Scope = OpeningScope.Game });
    }

    private static void Tell() => ToastManager.Instance.ShowNewNormalToast(Stage.Current.Texts.Get("not_saved_toast"), SecondsToRead);
}
