/*
 * Checks the entrance animation of a round, the score labels and the buttons of the top bar and
 * menu. The tests start an action through Setting, ScoreManager, GameScene or a click, let game
 * time pass with Run or Step, and then read the scene objects. Heard collects broadcasts of one
 * event from the moment it is created, so its place in a test decides what is counted.
 */
using HotFixTag.EventSystem;
using Patio.Engine;

namespace Patio.Game.Tests;

public sealed class SettingTests : IDisposable
{
    private readonly PlayedGame game = new();

    private static string ScoreText(SceneObject label) => label.Get<Label>()!.Text;

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The second restart comes 0.1 after the first and must replace it. Nothing is dealt at 0.4,
    /// and by 1.4 there is one deal and both parts rest at their zero position.
    /// </summary>
    [Fact]
    public void Two_quick_restarts_deal_one_tray_when_it_has_arrived()
    {
        Heard deals = new(EventId.CreateBlockGropu);

        Setting.Instance!.refreshAni();
        game.Run(0.1);
        Setting.Instance!.refreshAni();
        game.Run(0.3);
        Assert.Empty(deals);

        game.Run(1);
        Assert.Single(deals);
        Assert.Equal(default, game.Find("bottom-stage-bg").Position);
        Assert.Equal(default, game.Find("top-ui-bg").Children.Single().Position);
    }

    [Fact]
    public void What_lies_below_the_tray_comes_in_below_it()
    {
        var (way, tray) = (game.Find("bonus-entrance-button"), game.Find("tray-stone"));
        var home = way.WorldPosition;
        Setting.Instance!.refreshAni();
        // Checked at every step, since the two could cross during the movement and still end up in
        // the right places. The distance must stay above 150.
        for (var step = 0; step < 40; step++)
        {
            game.Step();
            Assert.True(way.WorldPosition.Y < tray.WorldPosition.Y - 150, $"{way.WorldPosition} {tray.WorldPosition}");
        }

        Assert.Equal(home, way.WorldPosition);
    }

    [Fact]
    public void An_entrance_ends_with_its_mode()
    {
        Setting.Instance!.refreshAni();
        game.Run(0.1);
        AutoChangeUI.Instance.ChangeGameModelUI();
        // Listening begins after the change of mode, so a deal made by the change itself is not
        // counted; only one from the abandoned entrance would be.
        Heard deals = new(EventId.CreateBlockGropu);
        game.Run(1);

        // The new layout has taken the round up again, and the old entrance deals no other tray.
        Assert.Empty(deals);
        Assert.Equal(default, game.Find("bottom-stage-bg").Position);
    }

    [Fact]
    public void The_score_counts_up_and_is_simply_there_when_it_is_set()
    {
        var label = game.Find("score");
        ScoreManager.Instance.setScore(1000);
        Assert.Equal("1,000", ScoreText(label));

        ScoreManager.Instance.addScore(300);
        game.Run(0.25);
        // After 0.25 between 200 and 250 of the 300 new points are shown, and by 0.55 all of them.
        Assert.InRange(int.Parse(ScoreText(label).Replace(",", "")), 1200, 1250);
        game.Run(0.3);
        Assert.Equal("1,300", ScoreText(label));

        ScoreManager.Instance.addScore(10);
        // Setting the score while the last 10 points are still counting up must stop the count, or
        // it would write over the 0 during the following run.
        ScoreManager.Instance.setScore(0);
        game.Run(1);
        Assert.Equal("0", ScoreText(label));
    }

    [Fact]
    public void The_settings_can_lead_straight_to_the_jigsaw_until_bonus_levels_wait_at_home()
    {
        Assert.True(game.Find("home-button").Active && !game.Find("game-button").Active);
        // The button type alone is not enough: while firstShowBonus is true, home-button stays.
        // The buttons are chosen again on CheckButtonState, hence the broadcast after each change.
        GameConfig.GameTopButtonType = 1;
        (RecordData.hData.BonusGuideState, RecordData.hData.firstShowBonus) = (100, true);
        EventCenter.Broadcast(EventId.CheckButtonState);
        Assert.True(game.Find("home-button").Active && !game.Find("game-button").Active);

        RecordData.hData.firstShowBonus = false;
        EventCenter.Broadcast(EventId.CheckButtonState);
        Assert.False(game.Find("home-button").Active);
        game.Click("game-button");
        game.Run(1);
        Assert.NotNull(PuzzleGame.PuzzleSceneControl.Instance);
    }

    /// <summary>
    /// A short and a long number, because the crown has to move aside as the text grows.
    /// </summary>
    [Theory]
    [InlineData(7)]
    [InlineData(1_234_567)]
    public void Crown_and_best_score_stay_in_the_middle(int best)
    {
        ScoreManager.Instance.setBestScore(best);
        game.Step();

        var crown = game.Find("best-crown");
        var number = game.Find("best-score");
        var left = crown.ToWorld(crown.Bounds.Min).X;
        // The right edge is taken from the measured text, not from the bounds of the object. Crown
        // and number are centred when the outer edges mirror each other, such as -60 and 60, so
        // their mean is 0.
        var right = number.WorldPosition.X + number.Get<Label>()!.Offset.X + number.Get<Label>()!.TextSize.X;
        Assert.Equal(0, (left + right) / 2, 1f);
    }

    /// <summary>
    /// A value set while the label is inactive must not block later ones: after 2000 was set
    /// unseen, 3000 has to appear at once.
    /// </summary>
    [Fact]
    public void The_best_score_follows_after_it_was_hidden()
    {
        var best = game.Find("best");
        best.Active = false;
        ScoreManager.Instance.setBestScore(2000);
        best.Active = true;
        ScoreManager.Instance.setBestScore(3000);

        Assert.Equal("3,000", ScoreText(best.Find("best-score")!));
    }

    [Fact]
    public void A_new_record_shines_and_grows_until_the_next_round()
    {
        Assert.True(game.Find("best").Active);

        GameScene.Instance.NewRecordEffect();
        Assert.Equal((false, true), (game.Find("best").Active, game.Find("new-best").Active));

        // While the record is shown, the best score has to reach the label of new-best, as the
        // usual one is hidden.
        ScoreManager.Instance.setBestScore(4000);
        Assert.Equal("4,000", ScoreText(game.Find("new-best-score")));

        GameScene.Instance.removeNewRecordEffect();
        Assert.Equal((true, false), (game.Find("best").Active, game.Find("new-best").Active));
    }

    [Fact]
    public void Buttons_of_bar_and_menu_lead_somewhere()
    {
        var felt = 0;
        EventCenter.AddListener(EventId.Button_click, () => felt++);
        game.Click("menu-button");
        game.Run(0.5);
        Assert.Equal(1, felt);
        Assert.NotNull(PopupManger.Instance.IsExistDialog(DudoZuza.PopupMenu));
        // The bar has buttons of the same names, so those of the menu are looked up inside the
        // panel.
        Assert.True(game.Find("panel").Find("home-button")!.ActiveInTree);

        var restarts = 0;
        GameScene.Instance.RestartGame += () => restarts++;
        // Clicked by position, since the name would not tell the menu's button from the one in the
        // bar. This closes the menu and raises RestartGame once; the bar's button then raises it
        // again, which makes 2.
        game.Click(game.Find("panel").Find("restart-button")!.WorldPosition);
        game.Run(1);
        Assert.Null(PopupManger.Instance.IsExistDialog(DudoZuza.PopupMenu));
        game.Click("restart-button");
        Assert.Equal(2, restarts);
    }
}
