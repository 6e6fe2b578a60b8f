using Patio.Engine;
using Patio.Game;
using ZaroRivi.Level;

namespace PuzzleGame;

/// <summary>All pictures: those that were painted, the one on the table, and blanks for what is still to come.</summary>
public sealed class PopupPuzzleList : Component
{
    private const float ArriveTime = 0.15f;
    private const float ScrollTime = 1;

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
        LayerManager.MakeRoomForBanner(Owner);
        Owner.GetOrAdd<Group>().Alpha = 0;
        Owner.FadeTo(1, ArriveTime);
        var (levels, progress) = (PuzzleLevelDataManager.Instance.LevelDataList, PuzzleSceneControl.Progress);
        painted.Key = new("jigsaw_painted", progress.Painted, levels.Count);
        foreach (var level in levels)
        {
            var isSpecial = PuzzleTool.GetLevelType(level.levelId) == 1;
            if (progress.IsLocked(level.levelId)) LevelPlate.Put((isSpecial ? blankClosing : blankNormal).Copy(Content.Owner), level.levelId);
            else (isSpecial ? itemSpecial : itemNormal).Copy(Content.Owner).Get<PuzzleItem>()!.initItemData(level);
        }

        Content.Arrange();

        // The drawing has room for the shipped pictures, and more of them grow upwards, too.
        Viewport.Scroll = 0;
        var target = Target();
        if (target > 0) Viewport.Content.Animate(0, target, ScrollTime, now => Viewport.Scroll = now);
        Listen(call => Owner.Stage.Resized += call, call => Owner.Stage.Resized -= call, LayAgain);
    }

    /// <summary>How far the list scrolls for the row of the picture on the table: it is the first one to be seen, if the list is long enough for that.</summary>
    private float Target()
    {
        // New content may have fewer pictures, while one of the others still lies on the table.
        var items = Content.Owner.Children;
        if (items.Count == 0) return 0;
        var current = Math.Min(RecordData.hData.PuzzleCurrentLevelID, items.Count - 1);
        var place = Content.Owner.Bounds.Max.Y - items[current].Y - Content.Cell.Y / 2;
        return Math.Min(place, Viewport.Length);
    }

    /// <summary>A wide window has longer rows.</summary>
    private void LayAgain()
    {
        Content.Arrange();
        Viewport.Content.StopTweens();
        Viewport.Scroll = Target();
    }
}
