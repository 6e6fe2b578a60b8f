using Patio.Engine;

namespace Patio.Game;

/// <summary>Shows how a round ends, with and without a new best score. The round itself goes on.</summary>
public sealed class TQTestGameState : Component
{
    public void ShowGameOver()
    {
        TQTestConfig.Close();
        PopupManger.Instance.show(DudoZuza.GameOverDialog);
    }

    public void NewRecordGameOver()
    {
        RecordData.hData.newHightScore = true;
        ShowGameOver();
    }
}
