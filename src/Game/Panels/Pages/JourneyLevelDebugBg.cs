using HotFixTag.Bonus;
using Patio.Engine;
using ZaroRivi;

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

        // Who makes levels may have one that asks for nothing, and would never end.
        if (High.journeyNeedCollections.Count == 0) High.currentJourneyScore = High.journeyNeedScore = Math.Max(High.journeyNeedScore, 1);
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

    /// <summary>Shows a map from its first level on. They count from 1.</summary>
    public void GoToMap(int map)
    {
        if (!JourneyManager.Instance.OpenMap(map - 1)) return;
        LeavePopups();
        PopupManger.Instance.show(DudoZuza.JourneyPopupMain);
    }

    /// <summary>Begins a level. They count from 1, across all maps.</summary>
    public void GoToLevel(int level)
    {
        var journey = JourneyManager.Instance;
        if (level < 1 || level > journey.LevelDatas.Total) return;
        var (map, place) = journey.LevelDatas.GetJourneyMapIdUseLevelId(level - 1);
        if (map != High.journeyCurrentMap || !High.isJourneyOpen) journey.OpenMap(map);
        High.journeyLevel = place;
        LeavePopups();
        journey.EntranceGame(isNeedRefreshData: true);
    }

    /// <summary>Begins a bonus level by its id, whether today has it or not.</summary>
    public void GoToBonusLevel(int id)
    {
        var bonus = BonusManager.Instance;
        if (!bonus.Day.DicLevelDatas.TryGetValue(id, out var level)) return;
        bonus.ChooseReturn();
        LeavePopups();
        bonus.CurrentLevelData = level;
        bonus.EntranceBonusGame();
    }

    /// <summary>The panel, and the pages under it on which the player may have been.</summary>
    private static void LeavePopups()
    {
        foreach (var popup in new[] { DudoZuza.TQTestConfig, DudoZuza.PopupMenu, DudoZuza.JourneyPopupHome, DudoZuza.JourneyPopupMain, DudoZuza.GameOverDialog })
            PopupManger.Instance.recyclePopLayer(popup);
    }

    protected override void OnEnabled() => toggleToast.IsOn = GameConfig.TQJourneyToastSwitch;
}
