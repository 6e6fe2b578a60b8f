using System.Numerics;
using Patio.Engine;
using static ZaroRivi.BestScore.BestScoreManager;

namespace Patio.Game;

/// <summary>Praises the player with one word at a time.</summary>
public static class EffectManager
{
    /// <summary>How far a new best score reaches down from the upper edge of its place.</summary>
    private const float heightOfBest = 135;

    /// <summary>What the latest move is praised for.</summary>
    private static PraiseWord? onScreen;

    /// <summary>Tells of a new best score. It has a place of its own, and stays for its time however quickly the player goes on.</summary>
    private static PraiseWord? newBest;

    /// <summary>The round has beaten the best score of that period, and nobody has told yet.</summary>
    private static BestScoreType? newBestWaits;

    /// <summary>Lines that were cleared at once, each number once, while other words were on the screen.</summary>
    private static readonly List<(int Lines, Func<Vector2, Vector2> Place)> tipsWait = [];

    static EffectManager() => StaticState.OnReset(() =>
    {
        (onScreen, newBest, newBestWaits) = (null, null, null);
        tipsWait.Clear();
    });

    public enum PraiseWordType
    {
        Combo = 10,
        Streak = 20,
        BestScore = 30,
    }

    /// <summary>Where a new best score that is told ends, if there is one: other words have room below.</summary>
    public static float? NewBestEnd => newBest.Exists() ? newBest.Owner.Y - newBest.Size.Y * newBest.Owner.Scale.Y / 2 : null;

    /// <summary>Where something is said now and stays for its time. What is leaving already doesn't count.</summary>
    public static IEnumerable<Box> Taken =>
        AddScore.Seen.Select(static points => points.Owner).Concat(onScreen.Exists() ? [onScreen.Owner] : []).Select(static said => said.Get<FadesUnderPiece>()!.Place);

    private static List<PraiseWord> Words => LayerManager.Instance.destroyAnimationLayer.GetAll<PraiseWord>();

    private static bool IsRoundSeen =>
        RecordData.lData.gameState == RoundStage.Playing && RoundState.Current.Mode.Kind == PlayMode.Classic && PopupManger.Instance.GetShowLayerCount() == 0;

    /// <summary>A new best score would be told right over them.</summary>
    private static bool ArePointsAtUpperEdge => AddScore.Seen.Exists(static points => points.Get<FadesUnderPiece>()!.Place.Max.Y > AtUpperEdge(default).Y - heightOfBest);

    /// <summary>For a combo or a streak. A word that is still there makes room, since this one tells of the latest move.</summary>
    /// <param name="count">Lines of the combo, or clearing moves in a row.</param>
    /// <param name="place">Finds room for a word of that size, in the layer that lies over the whole screen.</param>
    public static void playPraiseWord(PraiseWordType type, int count, Func<Vector2, Vector2> place)
    {
        var texts = LayerManager.Instance.Owner.Stage.Texts;
        var text = texts.Get(type == PraiseWordType.Combo ? "combo_tips" : "streak_tips");
        Show(type, count > 1 ? $"{text} ×{count}" : text, Math.Min(0.55f + 0.1f * count, 1.05f), place);
    }

    /// <summary>Comes in the place of the word that has just been said, when that has gone. Never if it is withdrawn.</summary>
    public static void AfterWord(Action next) => onScreen!.Then(next);

    /// <summary>Ends the word for an earlier move, since the points of the latest one would come up behind it.</summary>
    public static void MakeRoom()
    {
        if (onScreen.Exists()) onScreen.MakeRoom();
        onScreen = null;
    }

    /// <summary>Says how good it is to clear so many lines at once: from two to five, which stands for more, too. It waits for the words before it.</summary>
    public static void playDestroyTips(int lines, Func<Vector2, Vector2> place)
    {
        if (lines is < 2 or > 5 || tipsWait.Any(tip => tip.Lines == lines)) return;
        tipsWait.Add((lines, place));
    }

    /// <summary>
    /// The round has beaten the best score of a period. That is told after what the move itself is praised for, and when the player sees
    /// the round: he may have opened a page right after his move.
    /// </summary>
    public static void playNewBest(BestScoreType period) => newBestWaits = period;

    /// <summary>Says what waits, one word after the other. To be called again and again.</summary>
    public static void GoOn()
    {
        if (onScreen.Exists() || newBest.Exists()) return;
        if (newBestWaits is { } period && IsRoundSeen && !ArePointsAtUpperEdge)
        {
            newBestWaits = null;
            if (!IsBeaten(period)) return;
            Show(PraiseWordType.BestScore, LayerManager.Instance.Owner.Stage.Texts.Get(PeriodTexts.NewBest(period)), 0.7f, AtUpperEdge);
            AudioManager.Instance.PlayNewBestScoreAudio();
            return;
        }

        if (RoundRules.Current.Tray.IsOver) tipsWait.Clear();
        if (tipsWait is not [var (lines, place), ..] || AddScore.Seen.Count > 0) return;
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

    /// <summary>Nothing fits any more. Until the page comes that says so there is time for the points of the last clear, but not for words.</summary>
    public static void FallSilent()
    {
        foreach (var word in Words) word.MakeRoom();
    }

    /// <summary>The round is over or left, or its last move taken back: nothing that is said of it stays behind. A best score that still stands is told later.</summary>
    public static void Withdraw()
    {
        tipsWait.Clear();
        (onScreen, newBest) = (null, null);
        foreach (var word in Words) word.Withdraw();
        foreach (var points in AddScore.Seen) points.Withdraw();
    }

    /// <summary>Over the uppermost row of the bed, where it covers least. Its crown needs the room above, which is narrow in a wide window.</summary>
    private static Vector2 AtUpperEdge(Vector2 size)
    {
        var bed = LayerManager.Instance.chessBoardLayer;
        return bed.Position + new Vector2(0, (bed.Size.Y - size.Y) / 2 - 24);
    }

    /// <summary>Another round may have begun meanwhile, or the move been taken back.</summary>
    private static bool IsBeaten(BestScoreType period) => RecordData.hData.newHightScore || RecordData.lData.breakBestType <= (int)period;

    private static void Show(PraiseWordType type, string? text, float scale, Func<Vector2, Vector2> place)
    {
        MakeRoom();
        var banner = AssetManager.Instance.getPraiseWord((int)type);
        banner.AttachTo(LayerManager.Instance.destroyAnimationLayer);
        banner.Scale = new(scale);
        var word = banner.Get<PraiseWord>()!;
        word.Say(text, () =>
        {
            if (onScreen == word) onScreen = null;
            if (newBest == word) newBest = null;
        });
        banner.Position = place(word.Size * scale);
        if (type == PraiseWordType.BestScore) newBest = word;
        else onScreen = word;
    }
}
