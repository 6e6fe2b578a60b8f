using System.Globalization;
using Patio.Engine;
using Patio.Game;

namespace PuzzleGame;

/// <summary>A picture in the list that can be put on the table.</summary>
public sealed class PuzzleItem : Component
{
    [FromDrawing] private SceneObject picture = null!;

    /// <summary>Lies over what isn't painted yet.</summary>
    [FromDrawing] private SceneObject veil = null!;

    [FromDrawing("current-mark")] private SceneObject lightSke = null!;
    [FromDrawing("number")] private Label levelText = null!;

    private int currentLevel;

    private static RecordData.HighFrequencyData High => RecordData.hData;

    public void initItemData(PuzzleLevelData level)
    {
        currentLevel = level.levelId;
        levelText.Text = (currentLevel + 1).ToString(CultureInfo.InvariantCulture);
        lightSke.Active = currentLevel == High.PuzzleCurrentLevelID;
        veil.Active = !High.PuzzlePassLevelIds.Contains(currentLevel);
        var small = JigsawDrawings.SmallPicture(level, picture);
        (small.Active, small.Position) = (true, default);
        small.Scale = new(Math.Max(picture.Size.X / small.Size.X, picture.Size.Y / small.Size.Y));
    }

    /// <summary>Puts the picture on the table. The one that lies there already stays as it is.</summary>
    public void ItemClick()
    {
        var control = PuzzleSceneControl.Instance!;
        High.PuzzleLevelCount++;
        if (currentLevel != control.GameData.LevelId || control.GameData.GameState != PuzzleGameData.PuzzleGameState.GameRun) control.Change(currentLevel);

        PopupManger.Instance.recyclePopLayer(DudoZuza.PuzzlePopupMenu);
        PopupManger.Instance.IsExistDialog(DudoZuza.PuzzleLevelList)!.Get<PopupPuzzleList>()!.colse();
    }
}
