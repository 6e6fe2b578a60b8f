using HotFixTag.EventSystem;
using Patio.Engine;
using static Patio.Game.RotateStrategyManager;

namespace Patio.Game;

// How many turns are left. The plate behind the number grows with it.
public sealed partial class BlockGroupRotate
{
    private const float PlateWidth = 268;
    private const float TextWidth = 120;
    private const float DigitWidth = 30;

    /// <summary>More digits make the plate wider.</summary>
    private const int DigitsWithRoom = 3;
    private const float AddButtonWidth = 70;

    [FromDrawing] public SceneObject tool = null!;
    [FromDrawing] public SceneObject RotateTxtBg = null!;
    [FromDrawing] private SceneObject rotateReach = null!;
    [FromDrawing("rotate-count")] public Label text = null!;
    [FromDrawing("rotate-sparks")] private ClipPlayer rotateParticle = null!;

    /// <summary>Leads to where there are more turns.</summary>
    [FromDrawing("rotate-add-button")] public Button AddRotateBtn = null!;

    private float textX;
    private float addButtonX;

    /// <summary>The number on the plate; none yet at first.</summary>
    private long shown = -1;

    private Tween? counting;

    /// <summary>Turns that were won elsewhere fly here, or are just counted up.</summary>
    private static bool AreOnTheirWay => Shield.IsUp && RoundState.Current.Turns.Coming > 0;

    /// <summary>
    /// Where turns fly to. A player's first ones bring the tool with them: to somebody who never had any it would be a button
    /// that does nothing.
    /// </summary>
    public SceneObject AwaitTurns()
    {
        if (!tool.Active)
        {
            tool.Active = true;
            tool.PopIn();
        }

        return rotateButton.Owner;
    }

    /// <summary>The number of turns has changed.</summary>
    public void ChangeRotateBlockGroupCount()
    {
        AddRotateBtn.Owner.Active = RoundRules.Current.Hooks.HasMoreTurns() && High.sumRotateUserCount > 0;
        if (AddRotateBtn.Owner.Active) ReportAddButton("Show");

        var count = High.rotateBlockGroupCount;
        if (count > 0 && !High.AFRoundoverGetrotate)
        {
            High.AFRoundoverGetrotate = true;
            EventDataManger.Instance.AFRoundOverGetRotate();
        }

        tool.Active = High.AFRoundoverGetrotate || AreOnTheirWay;
        counting?.Stop();

        // New turns are counted up before the player's eyes.
        if (shown >= 0 && count > shown) counting = Owner.Count(shown, count, 0.3f, ShowCount);
        else ShowCount(count);
        if (count <= 0 && !IsClickUse) closeRotateModel();
    }

    /// <summary>Turns have arrived that flew here.</summary>
    public void LabelAnimation()
    {
        ChangeRotateBlockGroupCount();
        Run(CheckRoundWhenSeen());
        if (IsAtFirstGet) Glow(IsNews && Turnable.Any());
    }

    public void ClickAddRotateBtn()
    {
        if (!High.AFGamePageStoreClick)
        {
            High.AFGamePageStoreClick = true;
            EventDataManger.Instance.AFGamePageStoreClick();
        }

        Offer(DudoZuza.PopupShop);
        EventDataManger.Instance.ClickGameShopButton();
    }

    private static void Offer(DudoZuza popup)
    {
        PopupManger.Instance.show(popup);
        ReportAddButton("Click");
    }

    private static void ReportAddButton(string action) =>
        PlatformBridge.Events?.Log("Rotate_Add_Button", new Dictionary<string, object?> { ["Action"] = action });

    /// <summary>The round may have waited for new turns. But they fly to the home screen, too, and behind that nobody would see what comes of it.</summary>
    private static IEnumerator<Wait> CheckRoundWhenSeen()
    {
        yield return Wait.Until(static () => PopupManger.Instance.GetShowLayerCount() == 0);
        CheckRound();
    }

    private void ShowCount(long count)
    {
        shown = count;
        ShowButton();
        text.Text = $"×{count}";
        var more = DigitWidth * Math.Max(0, text.Text.Length - 1 - DigitsWithRoom);
        var width = PlateWidth + more + (AddRotateBtn.Owner.Active ? AddButtonWidth : 0);

        text.Width = TextWidth + more;
        text.Owner.X = textX + more / 2;
        AddRotateBtn.Owner.X = addButtonX + more;
        RotateTxtBg.Size = rotateReach.Size = RotateTxtBg.Size with { X = width };
        tool.X = -width / 2;
    }

    /// <summary>The button feels what lands on it.</summary>
    private void RotateAnim()
    {
        if (!EventDataManger.Instance.HasTurnSparks()) return;
        var button = rotateButton.Owner;
        var scale = rotateSwitch ? pressedScale : 1;
        var pulse = button.Sequence();
        foreach (var size in (ReadOnlySpan<float>)[0.95f, 1, 1.05f, 1]) pulse.Then(button.ScaleTo(size * scale, 0.05f));
        rotateParticle.Owner.Active = true;
        rotateParticle.Play("fly");
    }

    /// <summary>Turns that were won elsewhere are counted up before the player's eyes, and are his only then.</summary>
    private void CountUp(int count, Action done)
    {
        var owned = High.rotateBlockGroupCount;
        Owner.Count(owned, owned + count, 0.3f, ShowCount).Ease(Ease.Linear).Delay(0.1f).OnDone(() =>
        {
            RoundState.Current.Turns.TakeIn();
            LabelAnimation();
            EventCenter.Broadcast<Action<bool>?>(EventId.NewStoryPop, null);
            done();
        });
    }
}
