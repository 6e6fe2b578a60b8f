using Patio.Engine;
using Patio.Game;

namespace ZaroRivi.Level;

/// <summary>Lies on a blank in the list of pictures and names the player's level that opens it.</summary>
public sealed class LevelPlate : Component
{
    /// <summary>The list scrolls to its place first.</summary>
    private const float SecondsToExplain = 1;

    /// <summary>Above it stands the title of the list.</summary>
    private const float TextBelow = 220;

    [FromDrawing("opens-at")] private Label lockLabel = null!;

    private static RecordData.LowFrequencyData Low => RecordData.lData;

    /// <summary>For a picture that waits only until the one before it is done there is no plate.</summary>
    public static void Put(SceneObject blank, int picture)
    {
        var levels = LevelManager.Instance;
        if (picture < levels.OpenPictures || levels.GetLevelRank(picture + 1) is not (> 0 and var level)) return;
        var plate = Drawings.Load("jigsaw-level-plate").Copy(blank).Get<LevelPlate>()!;
        plate.lockLabel.Key = new("player_level", level);

        // Who has come to the end of the first ones wonders why. Later a new level has told him already.
        if (Low.showLevelListGuide || Low.currentLevel != levels.MinUnlockJigsawLevel || picture != levels.OpenPictures) return;
        if (RecordData.hData.PuzzlePassLevelIds.Contains(picture - 1)) plate.After(SecondsToExplain, plate.Explain);
    }

    private void Explain()
    {
        Low.showLevelListGuide = true;
        DataStorage.setLdata();
        var canvas = PopupManger.Instance.IsExistDialog(DudoZuza.PuzzleLevelList)!;
        var guide = GuideManager.Open(canvas, canvas);
        guide.StartRectGuide(Owner.Parent!, new(220, 250), "jigsaw_level_guide", offsetY: -TextBelow);
        guide.GivesWay = true;
    }
}
