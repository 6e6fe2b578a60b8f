using HotFixTag.EventSystem;
using Patio.Engine;
using Patio.Game;

namespace HotFixTag.Bonus;

/// <summary>Explains a player's first bonus level: what must go, and that there are no more pieces than those.</summary>
public static class BonusGuide
{
    private const string name = "BonusLevelGuide";

    /// <summary>The steps of <see cref="RecordData.HighFrequencyData.NewBonusGuideState"/>.</summary>
    private const int pieces = 2;

    private static GuideManager? shown;

    static BonusGuide() => StaticState.OnReset(() => shown = null);

    /// <summary>The player has been told what a bonus level is, or left that level in the middle of it: it doesn't come again.</summary>
    public static bool HasCome => High.NewBonusGuideState != 0;

    /// <summary>The first level still lies in the dusk: behind the card with its goal, then behind what explains it.</summary>
    public static bool IsOn => shown.Exists() || (!HasCome && PopupManger.Instance.IsExistDialog(DudoZuza.PopupBonusTarget) is not null);

    private static RecordData.HighFrequencyData High => RecordData.hData;

    /// <summary>To be called when a level begins. Comes once.</summary>
    public static void ShowInLevel()
    {
        if (HasCome || RoundState.Current.Mode is not BonusMode mode || !CollectionGameLevelScore.Instance.Exists()) return;
        High.NewBonusGuideState = 1;
        SendBonusEvents.SendGuide(name, "step_1_show");
        var text = mode.Goal.IsFlowers ? "bonus_level_guide_text_1_flower" : "bonus_level_guide_text_1_block";

        // The cells go with the level, and with them what is said of it.
        var guide = Open(LayerManager.Instance.ChessBoardBg!.Find("cells")!, text, 560, () => ShowPieces(mode));
        guide.TellsOfBed = true;

        // In a tall window the text stands where the cat lies.
        guide.Owner.Add(new CatAway { Panel = guide.TextPlate });
    }

    private static void ShowPieces(BonusMode mode)
    {
        // He may have left meanwhile.
        if (RoundState.Current.Mode != mode || ChessManager.Instance.bottomStage is not { } tray) return;
        High.NewBonusGuideState = pieces;

        // Who has a piece in his hand already wants to see the board.
        if (ChessManager.Instance.isDownTarget)
        {
            End();
            return;
        }

        SendBonusEvents.SendGuide(name, "step_2_show");
        Open(tray.BlockGroupBg, new TextKey("bonus_level_guide_text_2", mode.Level.blockGroupIdPos.Count), 200, End);
    }

    private static void End()
    {
        High.NewBonusGuideState++;
        SendBonusEvents.SendGuide(name, "finish");
    }

    private static GuideManager Open(SceneObject target, TextKey? text, float textAbove, Action next)
    {
        // The menu can be opened meanwhile, and comes over it.
        var layer = LayerManager.Instance.destroyAnimationLayer;
        var guide = shown = GuideManager.Open(layer, layer);
        guide.GivesWay = guide.LiesOnTiles = true;
        guide.SecondsToRead = 1;

        // That is no second half of a double click, and a quick hand may have won before this is over.
        guide.Listen(EventId.Pick_block, guide.EndRectGuide);
        guide.CloseCB = next;
        guide.StartRectGuide(target, null, text, offsetY: textAbove);
        guide.Run(EndWithLevel(guide, RoundState.Current.Mode));
        return guide;
    }

    /// <summary>A daily level takes over the bed as it is.</summary>
    private static IEnumerator<Wait> EndWithLevel(GuideManager guide, Mode level)
    {
        yield return Wait.Until(() => RoundState.Current.Mode != level);
        guide.EndRectGuide();
    }
}
