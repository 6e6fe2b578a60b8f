using System.Numerics;
using Patio.Engine;
using static ZaroRivi.BestScore.BestScoreManager;

namespace Patio.Game;

/// <summary>Praises the player with one word at a time.</summary>
public static class EffectManager
{
    /// <summary>Over the upper half of the bed.</summary>
    private static readonly Vector2 newBestPlace = new(0, 200);

    private static PraiseWord? onScreen;
    private static BestScoreType? newBestWaits;

    /// <summary>Lines that were cleared at once, each number once, while other words were on the screen.</summary>
    private static readonly List<(int Lines, Func<Vector2, Vector2> Place)> tipsWait = [];

    static EffectManager() => StaticState.OnReset(() =>
    {
        (onScreen, newBestWaits) = (null, null);
        tipsWait.Clear();
    });

    public enum PraiseWordType
    {
        Combo = 10,
        Streak = 20,
        BestScore = 30,
    }

    /// <summary>For a combo or a streak. A word that is still there makes room, since this one tells of the latest move.</summary>
    /// <param name="count">Lines of the combo, or clearing moves in a row.</param>
    /// <param name="place">Finds room for a word of that size, in the layer that lies over the whole screen.</param>
    public static void playPraiseWord(PraiseWordType type, int count, Func<Vector2, Vector2> place)
    {
        var texts = LayerManager.Instance.Owner.Stage.Texts;
        var text = texts.Get(type == PraiseWordType.Combo ? "combo_tips" : "streak_tips");
        Show(type, count > 1 ? $"{text} ×{count}" : text, Math.Min(0.55f + 0.1f * count, 1.05f), place);
    }

    /// <summary>Says how good it is to clear so many lines at once: from two to five, which stands for more, too. It waits for the words before it.</summary>
    public static void playDestroyTips(int lines, Func<Vector2, Vector2> place)
    {
        if (lines is < 2 or > 5 || tipsWait.Any(tip => tip.Lines == lines)) return;
        tipsWait.Add((lines, place));
        if (!onScreen.Exists()) GoOn();
    }

    /// <summary>The round has beaten the best score of a period. That is told after what the move itself is praised for.</summary>
    public static void playNewBest(BestScoreType period)
    {
        newBestWaits = period;
        if (onScreen.Exists()) return;

        // The tiles of a move count before its word is there.
        LayerManager.Instance.After(0, static () =>
        {
            if (newBestWaits is { } waits && !onScreen.Exists()) ShowNewBest(waits);
        });
    }

    /// <summary>The round is over, or another one begins: nothing of the last move stays behind.</summary>
    public static void Withdraw()
    {
        newBestWaits = null;
        tipsWait.Clear();
        if (onScreen.Exists()) onScreen.MakeRoom();
        onScreen = null;
        AddScore.Withdraw();
    }

    private static void ShowNewBest(BestScoreType period)
    {
        newBestWaits = null;
        Show(PraiseWordType.BestScore, LayerManager.Instance.Owner.Stage.Texts.Get(PeriodTexts.NewBest(period)), 1, static _ => newBestPlace);
        AudioManager.Instance.PlayNewBestScoreAudio();
    }

    private static void Show(PraiseWordType type, string? text, float scale, Func<Vector2, Vector2> place)
    {
        if (onScreen.Exists()) onScreen.MakeRoom();
        var banner = AssetManager.Instance.getPraiseWord((int)type);
        banner.AttachTo(LayerManager.Instance.destroyAnimationLayer);
        banner.Scale = new(scale);
        var word = onScreen = banner.Get<PraiseWord>()!;
        word.Say(text, () =>
        {
            if (onScreen == word) GoOn();
        });
        banner.Position = place(word.Size * scale);
    }

    private static void GoOn()
    {
        onScreen = null;

        // Meanwhile the round may be over, or another one may have begun.
        var isNews = RecordData.hData.newHightScore || RecordData.lData.breakBestType != (int)BestScoreType.End;
        if (newBestWaits is { } period && RecordData.lData.gameState != RoundStage.Over && isNews) ShowNewBest(period);
        newBestWaits = null;
        if (RoundRules.Current.Tray.IsOver) tipsWait.Clear();
        if (onScreen is not null || tipsWait is not [var (lines, place), ..]) return;
        tipsWait.RemoveAt(0);
        var key = lines switch
        {
            2 => "clear_tip_good",
            3 => "clear_tip_awesome",
            4 => "clear_tip_excellent",
            _ => "clear_tip_fantastic",
        };
        Show(PraiseWordType.Combo, LayerManager.Instance.Owner.Stage.Texts.Get(key), 0.8f, place);
    }
}
