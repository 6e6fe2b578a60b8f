using Patio.Engine;

namespace Patio.Game;

/// <summary>Ways through Journey that take a player hours.</summary>
public sealed class JourneyLevelDebugBg : Component
{
    [FromDrawing] private Toggle toggleToast = null!;

    private static RecordData.HighFrequencyData High => RecordData.hData;

    /// <summary>Meets the goal. The tray finds out, and the level ends as if the last move had done it.</summary>
    public void CompleteTheLevel()
    {
        TQTestConfig.Close();
        if (!GameScene.Instance.IsJourney)
        {
            ToastManager.Instance.ShowNewNormalToast("This is no level of Journey");
            return;
        }

        if (GameConfig.GameModel == GameConfig.JourneyScoreModel) High.currentJourneyScore = High.journeyNeedScore;
        else foreach (var kind in High.journeyNeedCollections.Keys.ToArray()) High.journeyNeedCollections[kind] = 0;
        RoundRules.Current.Tray.TestLater(0);
    }

    public void ToggleClick(bool isOn) => GameConfig.TQJourneyToastSwitch = isOn;

    /// <summary>Leaves any round for the home screen.</summary>
    public void GoHome()
    {
        GameScene.curGameState = Whereabouts.BetweenRounds;
        TQTestConfig.Close();
        PopupManger.Instance.recyclePopLayer(DudoZuza.PopupMenu);
        PopupManger.Instance.show(DudoZuza.JourneyPopupHome);
    }

    protected override void OnEnabled() => toggleToast.IsOn = GameConfig.TQJourneyToastSwitch;
}
