using Tools;

namespace Patio.Game;

public sealed partial class GameScene
{
    /// <summary>Marks who finds the game too hard (1) or too easy (2) on his second day, by the points of his rounds.</summary>
    public static void newDiffMode()
    {
        var (high, low) = (RecordData.hData, RecordData.lData);
        if (TimeTools.GetLoginDay(false) != 2) return;
        var mean = high.gameOverCount == 0 ? 0 : high.score / high.gameOverCount;
        if (GameConfig.difficultEasyEnable && mean < GameConfig.difficultEasyMeanScore) low.difficultTag = 1;
        if (GameConfig.difficultHardEnable && mean > GameConfig.difficultHardMeanScore) low.difficultTag = 2;
    }
}
