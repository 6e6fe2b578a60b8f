/*
 * Connects the hint logic in HintPlan with the game's events, the screen and the player's record.
 * Moves, picks and passing time go into the plan, which decides when a hint is due and answers
 * through its Changed event. Show then lights the cells and the piece, or puts them out when there
 * is no hint. Each hint shown is counted in the record, and the counts of a round are reported and
 * zeroed at replay or game over.
 */
using HotFixTag.EventSystem;
using Patio.Engine;
using Patio.Game;

namespace ZaroRivi;

/// <summary>Shows hints to who doesn't find a move: the cells glow softly, and the piece that belongs there.</summary>
public sealed partial class ViruVadiRederez : Component
{
    private HintPlan plan = null!;

    /// <summary>The piece that glows.</summary>
    private BlockGroup? lit;

    private static RecordData.LowFrequencyData Player => RecordData.lData;

    protected override void OnCreated()
    {
        ApplyDefault();
        var rules = RoundRules.Current;
        plan = new(rules.State, rules.Tray, HintSettings.Load());
        plan.Changed += Show;
        // Other code clears the hint through this hook, so OnDestroyed must put an empty action in
        // its place, or the hook would go on calling this plan.
        rules.Hooks.ClearHint = plan.Clear;
        Block.Block.ShowsGrey = static () => PlatformBridge.GetBoolToTestNow(GameConfig.HINTBLOCK_TOPIC_ID, "grey_block_hint", true);
    }

    protected override void OnEnabled()
    {
        this.Listen<int, int, int>(EventId.PutBlockGroup, (_, x, y) => plan.Place(x, y));
        this.Listen(EventId.GoBackBlockGroup, plan.Begin);
        this.Listen<int>(EventId.ClickBlockGroup_V1, plan.Pick);
        this.Listen(EventId.DestroyBlockGroup, plan.Clear);
        this.Listen(EventId.ReplayGame, Report);
        this.Listen(EventId.GameOverDialog, Report);
        Listen(call => GameScene.Instance.ChangeModel += call, call => GameScene.Instance.ChangeModel -= call, ReadSettings);
    }

    /// <summary>Nobody looks for a move behind the home screen or the menu.</summary>
    protected override void OnStep() => plan.Step(PopupManger.Instance.GetShowLayerCount() == 0 ? Time.StepTime : 0);

    protected override void OnDestroyed() => RoundRules.Current.Hooks.ClearHint = static () => { };

    /// <summary>A new player gets hints if the settings say so. After that the menu's switch counts.</summary>
    private static void ApplyDefault()
    {
        if (!Player.firstHintEnterGame) return;
        Player.firstHintEnterGame = false;
        Player.hintSwitch = PlatformBridge.GetBoolToTestNow(GameConfig.HINTBLOCK_TOPIC_ID, "hint_default_state", false);
        DataStorage.setLdata();
    }

    /// <summary>
    /// ShowHintCount only marks that the kind was seen, while ShowHintSumCount adds up: after a
    /// third combo hint they hold 1 and 3. The round counters grow until Report zeroes them.
    /// </summary>
    private static void Count(VudeHintType kind)
    {
        switch (kind)
        {
            case VudeHintType.Combo: Player.round_combo_hint_show_times++; break;
            case VudeHintType.ComboChance: Player.round_combo_chance_hint_show_times++; break;
            case VudeHintType.OnlyPut: Player.round_unique_hint_show_times++; break;
        }

        Player.ShowHintCount[kind] = 1;
        Player.ShowHintSumCount[kind] = Player.ShowHintSumCount.GetValueOrDefault(kind) + 1;
        DataStorage.setLdata();
    }

    /// <summary>
    /// A wait that is already running keeps its seconds, because the plan copied them when it
    /// began; the next search or pick reads the new times.
    /// </summary>
    private void ReadSettings() => plan.Settings = HintSettings.Load();

    private void Report()
    {
        Send(VudeHintType.ComboChance, "round_combo_chance_hint_show_times", ref Player.round_combo_chance_hint_show_times);
        Send(VudeHintType.Combo, "round_combo_hint_show_times", ref Player.round_combo_hint_show_times);
        Send(VudeHintType.OnlyPut, "round_unique_hint_show_times", ref Player.round_unique_hint_show_times);
        DataStorage.setLdata();

        // Takes the counter by reference to zero it in the record itself, also for a kind that is
        // switched off and therefore not logged.
        void Send(VudeHintType kind, string name, ref int times)
        {
            if (plan.Settings[kind].IsOn) PlatformBridge.LogTopicEvent(GameConfig.HINTBLOCK_TOPIC_ID, name, times);
            times = 0;
        }
    }

    /// <summary>
    /// Puts out the old hint before anything else, so a new one can follow without a clear between
    /// them, and null needs no more than that.
    /// </summary>
    private void Show(Hint? hint)
    {
        BlockManager.Instance.removeHintTips();
        if (lit.Exists()) lit.HidHintAnimation();
        lit = null;
        if (hint is null) return;

        BlockManager.Instance.ShowHint([.. hint.Spot.Places], hint.HasOutline);
        lit = ChessManager.Instance.bottomStage?.Shown().FirstOrDefault(shown => shown.Piece == hint.Piece);
        lit?.ShowHintAnimation();
        AudioManager.Instance.PlayFile("hint");
        // A kind outside Kinds yields a default tuple with a null name, so it logs no event but is
        // still counted. The name unique_block_hint is sent as unique_hint_show.
        if (HintSettings.Kinds.FirstOrDefault(kind => kind.Kind == hint.Kind).Name is { } name)
            PlatformBridge.LogTopicEvent(GameConfig.HINTBLOCK_TOPIC_ID, name.Replace("_block_", "_") + "_show");
        Count(hint.Kind);
    }
}
