using Patio.Engine;
using Patio.Game;
using ZaroRivi.Level;

namespace PuzzleGame;

/// <summary>All pictures, five in a row: those that were painted, the one on the table, and blanks for what is still to come.</summary>
public sealed class PopupPuzzleList : Component
{
    private const float ArriveTime = 0.15f;
    private const float ScrollTime = 1;
    private const int Columns = 5;

    [FromDrawing] public SceneObject itemNormal = null!;
    [FromDrawing] public SceneObject itemSpecial = null!;
    [FromDrawing] private SceneObject blankNormal = null!;
    [FromDrawing] private SceneObject blankClosing = null!;
    [FromDrawing("list")] private ScrollView Viewport = null!;
    [FromDrawing("content")] private Grid Content = null!;
    [FromDrawing] private Label painted = null!;

    public void colse() => Get<BasePopup>()!.ClosePopup();

    protected override void OnStarted()
    {
        Owner.GetOrAdd<Group>().Alpha = 0;
        Owner.FadeTo(1, ArriveTime);
        var (levels, progress) = (PuzzleLevelDataManager.Instance.LevelDataList, PuzzleSceneControl.Progress);
        painted.Key = new("jigsaw_painted", progress.Painted, levels.Count);
        foreach (var level in levels)
        {
            var isSpecial = JigsawProgress.IsSpecial(level.levelId);
            if (progress.IsLocked(level.levelId)) LevelPlate.Put((isSpecial ? blankClosing : blankNormal).Copy(Content.Owner), level.levelId);
            else (isSpecial ? itemSpecial : itemNormal).Copy(Content.Owner).Get<PuzzleItem>()!.initItemData(level);
        }

        // The row of the picture on the table is the first one to be seen, if the list is long enough for that.
        Content.Arrange();
        var row = RecordData.hData.PuzzleCurrentLevelID / Columns;
        var target = Math.Min(row * Content.Cell.Y, Viewport.Length);
        if (target > 0) Viewport.Content.Animate(0, target, ScrollTime, now => Viewport.Scroll = now);
    }
}
