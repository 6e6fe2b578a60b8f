/*
 * Chooses between two kinds of special level by SpecialLevelOffer.Model, once to fill the window
 * and again to start play. With a model, OnStarted leaves the drawn pictures and changes the note
 * at most, and EntranceBonus switches the game model. Without one, the window shows the
 * collection, and EntranceBonus enters its next open level.
 */
using HotFixTag.Bonus;
using Patio.Engine;

namespace Patio.Game;

/// <summary>Offers a special level, or the next one of the collection. The round waits meanwhile.</summary>
public sealed class PopupGameLevelEntrance : Component
{
    [FromDrawing] private Label note = null!;
    [FromDrawing] private SceneObject levelPicture = null!;
    [FromDrawing] private SceneObject collectionPicture = null!;
    [FromDrawing] private SceneObject offerTime = null!;
    [FromDrawing] private CountDown offerTimeText = null!;

    public void EntranceBonus()
    {
        ClosePopup();
        BonusManager.Instance.isBackHome = BonusReturn.Round;
        if (SpecialLevelOffer.Model is not { } model)
        {
            CollectionGameLevel();
            return;
        }

        // Reports would else name the bonus level that was played last.
        BonusManager.Instance.CurrentLevelData = null;
        GameScene.Instance.ChangeGameModel(model);
        BonusManager.Instance.StartRunningTime();
        // Comes after the change of model, because the goal window reads the level from
        // PuzzleScreen.Current when it starts.
        PopupManger.Instance.show(DudoZuza.PopupLevelGaemTarget);
    }

    public void ClosePopup() => Get<BasePopup>()!.ClosePopup();

    protected override void OnStarted()
    {
        RecordData.lData.sumEntrancePopupCount++;
        RecordData.hData.popupEntranceBonues++;
        DataStorage.setLdata();
        // A stage whose blockCount is 0 keeps the note as it was drawn; with 3 the note gets that
        // number.
        if (SpecialLevelOffer.Model is not { } model) ShowCollection(LevelCollection.OfNow());
        else if (SpecialStage.Next(model).Stages[0].blockCount is > 0 and var mayStay) note.Key = new("level_goal_stage", mayStay);
    }

    /// <summary>Who has won all that are open sees what the others want.</summary>
    private static void CollectionGameLevel()
    {
        if (LevelCollection.OfNow().Next is not { } level)
        {
            PopupManger.Instance.show(DudoZuza.SpecialCollection);
            return;
        }

        BonusManager.Instance.CurrentLevelData = level;
        BonusManager.Instance.EntranceBonusGame();
    }

    private void ShowCollection(LevelCollection collection)
    {
        (levelPicture.Active, collectionPicture.Active, offerTime.Active) = (false, true, collection.End is not null);
        // A collection without an end hides the clock and starts no countdown. Otherwise the popup
        // closes by itself when the time is up.
        if (collection.End is { } end) offerTimeText.StartCounDown(end, ClosePopup);
        if (collection.Next is { type: not 0 }) note.Key = "level_goal_flowers";
    }
}
