using HotFixTag.BaseDifficult;
using Patio.Engine;

namespace Patio.Game;

/// <summary>Begins a classic round whose pieces come by their number of cells, in one of six degrees, or by chance.</summary>
public sealed class demoClick : Component
{
    private const int cellSum = 5;

    /// <param name="tag">1 to 6 for a degree, 7 for chance. It holds until the program ends.</param>
    public void PointerClick(int tag)
    {
        switch (tag)
        {
            case >= 1 and <= 6:
                BaseDifficult.Instance.ChosenType = cellSum;
                GameConfig.diffLevel = tag;
                break;
            case 7:
                BaseDifficult.Instance.ChosenType = 0;
                break;
        }

        // Nothing goes by it at present.
        if (tag is >= 4 and <= 6) GameConfig.Diff5Group = tag == 4 ? 20 : 10;
        RecordData.hData.sumCount = 1;
        TQTestConfig.Close();
        GameScene.Instance.ReplayGame();
    }
}
