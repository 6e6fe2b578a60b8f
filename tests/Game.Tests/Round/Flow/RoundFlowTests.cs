/*
 * Records the steps that RoundFlow announces and checks their order for a first start, a start
 * after an ended round and a replay. Start begins the game and listens before the game scene is
 * reached, so the early steps are heard too. Expect looks only at the steps it is given and at the
 * first time each occurs.
 */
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
        Expect("SetMode", "TakeUpRecord", "PrepareBed", "LayOutScreen", "BeginOrGoOnAfterLessons", "ShowScores", "RestoreBoard", "Deal", "TellOfReplay");

        ScoreManager.Instance.setBestScore(100);
        // The round is marked as over, so the next start has to renew the record and choose an
        // offer instead of restoring the board.
        RecordData.lData.gameState = 2;
        Start();
        Expect("LayOutScreen", "RenewRecord", "ChooseOffer", "Deal", "TellOfReplay", "ShowScores");
    }

    [Fact]
    public void A_new_round_has_its_record_and_its_offer_before_it_has_a_tray()
    {
        Start();
        // The steps of the start are dropped, so that only those of the replay are compared.
        steps.Clear();

        GameScene.Instance.ReplayGame();

        Expect("EndStreak", "RenewRecord", "ClearScreen", "ShowNoPoints", "ChooseOffer", "EnterAndDeal", "TellOfReplay");
    }

    /// <summary>
    /// With its time over by a minute the package is switched off and its time is cleared by the
    /// replay; with a minute left both stay.
    /// </summary>
    [Theory]
    [InlineData(-1, false)]
    [InlineData(1, true)]
    public void A_package_of_pieces_is_given_back_when_its_time_is_over(int minutesLeft, bool stays)
    {
        Start();
        (RecordData.hData.ColdTIme, RecordData.hData.InUseSwitch) = (Surroundings.Now.AddMinutes(minutesLeft), true);

        GameScene.Instance.ReplayGame();

        Assert.Equal((stays, stays), (RecordData.hData.InUseSwitch, RecordData.hData.ColdTIme > DateTime.MinValue));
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
