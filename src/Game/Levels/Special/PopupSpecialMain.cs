/*
 * Reads the collection once, when the window starts, and shows it as a count, a bar and either the
 * button or the lock. Both ways onward close this window first: one enters the round with the
 * usual game model and then saves, the other opens the popup for a level.
 */
using Patio.Engine;

namespace Patio.Game;

/// <summary>How much of the collection is won. It leads to the next of its levels while one is open, and back to the classic round.</summary>
public sealed class PopupSpecialMain : Component
{
    [FromDrawing] private SceneObject specialButton = null!;
    [FromDrawing] private SceneObject specialLocked = null!;
    [FromDrawing] private Label specialMissing = null!;
    [FromDrawing] private Picture progress = null!;
    [FromDrawing] private Label specialText = null!;

    public void ShowNoramlGame()
    {
        closePopup();
        GameScene.Instance.EnterRound(EventDataManger.Instance.getGameModel());
        DataStorage.setHdata();
    }

    public void ShowPopupLevelGame()
    {
        closePopup();
        PopupManger.Instance.show(DudoZuza.PopupLevelGame);
    }

    public void closePopup() => Get<BasePopup>()!.ClosePopup();

    protected override void OnStarted()
    {
        var collection = LevelCollection.OfNow();
        var (won, all) = (collection.Won.Count, collection.Levels.Count);
        specialText.Text = $"{won}/{all}";
        // Without the cast, whole-number division would leave the bar at 0 until all are won; 3 of
        // 12 fill a quarter.
        progress.Fill = (float)won / all;
        (specialButton.Active, specialLocked.Active) = (RecordData.hData.unlockPuzzle, !RecordData.hData.unlockPuzzle);
        specialMissing.Key = new("collection_locked", Tools.StringTools.ScoreToString(collection.PointsTo(0)));
    }
}
