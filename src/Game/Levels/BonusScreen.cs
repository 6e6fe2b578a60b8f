namespace Patio.Game;

/// <summary>A bonus level on the screen. It begins anew whenever it is entered.</summary>
public sealed class BonusScreen(GameScene scene) : LevelScreen(scene)
{
    public override Mode Rules { get; } = new BonusMode(RoundState.Current, [6, 1, 4, 17]);

    protected override bool IsNew => true;

    public override void NothingFits() => Renew(isPlayAnimation: false);

    public override void Won() => Leave();

    protected override void Prepare()
    {
        RecordData.resetBonusData();
        for (var x = 0; x < 5; x++) High.bonusChessData[x, 0] = 1;
    }
}
