namespace Patio.Game.Tests;

public sealed class RoundFlowTests : IDisposable
{
    private readonly PlayedGame game = new(start: false);
    private readonly List<string> steps = [];

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_record_is_right_before_the_layout_brings_the_tray_and_the_round_with_it()
    {
        Start();
        Expect("SetMode", "TakeUpRecord", "CheckBoard", "PrepareBed", "LayOutScreen", "BeginOrGoOnAfterLessons", "ShowScores", "RestoreBoard", "Deal", "TellOfReplay");

        ScoreManager.Instance.setBestScore(100);
        RecordData.lData.gameState = 2;
        Start();
        Expect("LayOutScreen", "RenewRecord", "ChooseOffer", "Deal", "TellOfReplay", "ShowScores");
    }

    [Fact]
    public void A_new_round_has_its_record_and_its_offer_before_it_has_a_tray()
    {
        Start();
        steps.Clear();

        GameScene.Instance.ReplayGame();

        Expect("EndStreak", "RenewRecord", "ClearScreen", "ShowNoPoints", "ChooseOffer", "EnterAndDeal", "TellOfReplay");
    }

    private void Start()
    {
        game.Begin();
        steps.Clear();
        RoundFlow.StepTaken += steps.Add;
        game.RunUntil(() => game.Stage.Scenes.ActiveName == "gameScene");
        game.Run(0.1);
    }

    /// <summary>Other steps may stand between these.</summary>
    private void Expect(params string[] order) => Assert.Equal(order, steps.Where(order.Contains).Distinct());
}
