/*
 * Runs one built-in daily level whose state lives in High, where a lastDailyLevelId below 0 means
 * that none is under way.
 */
namespace Patio.Game;

/// <summary>A daily level on the screen.</summary>
public sealed class DailyScreen(GameScene scene) : LevelScreen(scene)
{
    private const int gem = 110;

    /// <summary>
    /// Numbers count from 1, and DailyMode repeats them, so each tray brings these same three
    /// shapes.
    /// </summary>
    public override Mode Rules { get; } = new DailyMode(RoundState.Current, [6, 1, 17]);

    protected override bool IsNew => High.lastDailyLevelId < 0;

    public override void NothingFits() => Renew(isPlayAnimation: false);

    public override void Won()
    {
        // Makes IsNew true again until Prepare sets 0.
        High.lastDailyLevelId = -1;
        Leave();
    }

    protected override void Prepare()
    {
        (High.lastDailyLevelId, High.daillyBottomIndex) = (0, 0);
        High.dailyChalengeChessData = new int[GameConfig.chessRank, GameConfig.chessRank];
        High.dailyBottomBlock = new string?[3];
        // DailyMode counts the level as won once no code of 110 or more is left.
        for (var x = 0; x < 5; x++) High.dailyChalengeChessData[x, 0] = gem;
    }
}
