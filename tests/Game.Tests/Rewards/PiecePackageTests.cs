/*
 * Lends extra shapes to a played game and checks when they end. A test lends them through the
 * shop's unlock button or, more directly, through SuccessData. It then turns the clock, replays,
 * restarts or enters a level, and looks at InUseSwitch, the Lent shapes or the ShopVideo dialog.
 * Records, managers and configuration are static, so they must be set on the running game, while
 * Settings are given before Start.
 */
using HotFixTag.Bonus;
using Patio.Engine;
using ZaroRivi;

namespace Patio.Game.Tests;

/// <summary>Lent for five minutes.</summary>
public sealed class PiecePackageTests : IDisposable
{
    private readonly PlayedGame game = new();

    private static RecordData.HighFrequencyData Record => RecordData.hData;

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_moment_lends_it_until_a_round_begins_after_its_time()
    {
        Open("after_rotate");
        // The video has to be ready before the click, since watching it is what lends the shapes.
        game.RunUntil(PlatformBridge.isRewardVideoReady);
        game.Click("unlock-button");
        game.RunUntil(() => Record.InUseSwitch);
        // The switch can be on while the stage is still frozen, so the thaw is awaited as well
        // before more is clicked.
        game.RunUntil(() => !game.Stage.IsFrozen);
        game.Run(0.5);
        // Three characters are compared, so a label from 5:00 to 5:09 passes.
        Assert.Equal((true, "5:0"), (game.Find("use-switch").Active, game.Find("package-time").Get<Label>()!.Text[..3]));

        // One click puts the switch off and the next puts it on, so the round goes on with the
        // shapes in use.
        game.Click("use-switch");
        Assert.False(Record.InUseSwitch);
        game.Click("use-switch");
        game.Click("close-button");
        game.Run(1);

        // The round that has begun with it may be played to its end.
        game.Clock.Turn(TimeSpan.FromMinutes(5));
        game.Run(1);
        Assert.True(Record.InUseSwitch);
        game.RunUntil(PlatformBridge.isRewardVideoReady);
        // Time alone has not put the switch off, but the beginning of a new round does. A video is
        // ready beforehand, so the offer can't fail for want of one.
        GameScene.Instance.ReplayGame();
        Assert.False(Record.InUseSwitch);
        game.RunUntil(() => PopupManger.Instance.IsExistDialog(DudoZuza.ShopVideo) is not null);
    }

    [Fact]
    public void Who_has_lent_it_again_in_the_shop_is_not_asked_any_more()
    {
        Open("top");
        game.RunUntil(PlatformBridge.isRewardVideoReady);
        Record.InUseSwitch = true;
        GameScene.Instance.ReplayGame();
        // Lending comes after the replay that found nothing left, but before the offer has opened.
        // Ten seconds then give the offer time to appear if it were still on its way.
        ShopBlockPackageManager.Instance.SuccessData();
        game.Click("close-button");

        game.Run(10);
        Assert.Null(PopupManger.Instance.IsExistDialog(DudoZuza.ShopVideo));
    }

    [Theory]
    [InlineData(false, true)]
    [InlineData(true, false)]
    public void When_it_has_run_out_only_a_classic_round_offers_it_again(bool isBonusLevel, bool isOffered)
    {
        game.Settings = """{"settings": {"Application.Shop.package": "top"}}""";
        game.Start();
        game.Run(1);
        ShopBlockPackageManager.Instance.SuccessData();
        if (isBonusLevel)
        {
            Record.NewBonusGuideState = 3;
            // The level is chosen before the entrance, which is given no argument to say which one
            // is meant.
            BonusManager.Instance.CurrentLevelData = BonusManager.Instance.Day.DicLevelDatas[1];
            BonusManager.Instance.EntranceBonusGame();
            game.Run(4);
        }

        // Six minutes outlast the five that were lent, so the replay finds them over in both
        // cases.
        game.Clock.Turn(TimeSpan.FromMinutes(6));
        game.RunUntil(PlatformBridge.isRewardVideoReady);
        GameScene.Instance.ReplayGame();
        game.Run(8);
        Assert.Equal(isOffered, PopupManger.Instance.IsExistDialog(DudoZuza.ShopVideo) is not null);
    }

    [Fact]
    public void Settings_choose_its_shapes_which_come_only_with_it()
    {
        // The x is no number and is passed over, which leaves the families 15 and 22.
        game.Settings = """{"settings": {"Application.Shop.package": "top", "Application.Shop.packageFamilies": "15,x,22"}}""";
        game.Start();
        game.Run(1);
        HashSet<int> families = [15, 22];
        Assert.DoesNotContain(ShapeTable.Current.All, shape => families.Contains(shape.Type));
        Assert.False(IsDealt());

        ShopBlockPackageManager.Instance.SuccessData();
        Assert.True(IsDealt());

        // Without the setting everything is as it was.
        game.Settings = "{}";
        game.Start();
        Assert.Equal(ShapeTable.Current.Count, ShapeTable.Current.All.Count);

        // Shapes are dealt by chance, so up to twenty rounds are begun and the first hit ends the
        // search. Before the lending all twenty have to go without one.
        bool IsDealt() => Enumerable.Range(0, 20).Any(_ =>
        {
            GameScene.Instance.ReplayGame();
            game.Run(1.5);
            return RoundRules.Current.Tray.Pieces.Any(piece => families.Contains(piece.Shape.Type));
        });
    }

    [Fact]
    public void Levels_do_without_it_and_the_round_has_it_again()
    {
        game.Settings = """{"settings": {"Application.Shop.package": "top"}}""";
        game.Start();
        game.Run(1);
        game.EnterLevel(1);
        // Lending within a level leaves Lent empty, yet it is kept: the change to the classic
        // model brings the shapes out.
        ShopBlockPackageManager.Instance.SuccessData();
        Assert.Empty(ShapeTable.Current.Lent);

        GameScene.Instance.ChangeGameModel(GameConfig.ClassicModel);
        Assert.NotEmpty(ShapeTable.Current.Lent);
        game.EnterLevel(2);
        Assert.Empty(ShapeTable.Current.Lent);
    }

    [Fact]
    public void Who_leaves_after_a_round_finds_the_next_one_without_it()
    {
        game.Settings = """{"settings": {"Application.Shop.package": "top"}}""";
        game.Start();
        game.Run(1);
        ShopBlockPackageManager.Instance.SuccessData();
        (Record.normalBestScore, RecordData.lData.gameState) = (900, RoundStage.Over);

        // The round was marked as over before the restart, so there is none left to be played to
        // its end with the shapes.
        game.Clock.Turn(TimeSpan.FromMinutes(10));
        game.Start();
        Assert.False(Record.InUseSwitch);
        Assert.Empty(ShapeTable.Current.Lent);
    }

    [Fact]
    public void It_runs_out_once()
    {
        // The end lies one second back. The first check reports it and uses it up, otherwise each
        // later check would announce it again.
        Record.ColdTIme = Surroundings.Now.AddSeconds(-1);

        Assert.True(ShopBlockPackageManager.Instance.CheckISTimeOver());
        Assert.False(ShopBlockPackageManager.Instance.CheckISTimeOver());
    }

    [Theory]
    [InlineData("none", false)]
    [InlineData("after_rotate", true)]
    public void The_shop_shows_one_only_where_the_settings_want_it(string place, bool isThere)
    {
        Open(place);
        Assert.Equal(isThere, game.Stage.Find("package(Clone)") is not null);
    }

    private void Open(string place)
    {
        // The place is written straight to the configuration of the running game, and before the
        // shop is shown, because the shop is built by it.
        GameConfig.showBlockPackage = place;
        PopupManger.Instance.show(DudoZuza.PopupShop);
        game.Run(1);
    }
}
