/*
 * Sorts a place into closed, open or locked in SetMeta, and lets picture, words and buttons follow
 * from that. A closed place can be clicked on the card itself, an open one on enterButton, a
 * locked one on neither. SceneListPopup copies the card and calls SetMeta on each copy, which the
 * click handler relies on. A newly opened place is first shown locked again, and gets its button
 * when the clip is done.
 */
using Patio.Engine;
using Patio.Game;

namespace MiniGame;

/// <summary>A place in the list: mended, open or locked.</summary>
public sealed class SceneListItem : Component
{
    /// <summary>Seconds until the lock of a new place opens.</summary>
    private const float lockTime = 1;

    [FromDrawing("place-picture")] private PlacePicture sceneImg = null!;
    [FromDrawing("place-title")] private Label title = null!;
    [FromDrawing("place-words")] private Label descriptionText = null!;
    [FromDrawing("place-done")] private SceneObject doneImageGo = null!;
    [FromDrawing("place-veil")] private SceneObject mask = null!;
    [FromDrawing("place-lock")] private ClipPlayer LockAnim = null!;
    [FromDrawing] private Button enterButton = null!;

    private SceneData place = null!;

    public void SetMeta(SceneData scene)
    {
        place = scene;
        var story = DataManager.Instance;
        var row = scene.SceneRawMeta;
        // The current place whose condition is not met yet counts as locked, just like those that
        // come after it.
        var isOpen = !scene.IsClosed && scene == story.GetCurrentScene() && scene.CheckUnlockConditionIsCompleted();
        var isLocked = !scene.IsClosed && !isOpen;
        // An open place is drawn wholly unmended here, however many of its things are done.
        sceneImg.Show(scene, scene.IsClosed);
        title.Key = new(row.Title);
        descriptionText.Key = new(scene.IsClosed ? row.SceneCompleteDes : isOpen ? row.SceneNotFinishDes : "minigame_unlock_condition_toast");
        doneImageGo.Active = scene.IsClosed;
        enterButton.Owner.Active = isOpen;
        Get<Button>()!.IsClickable = scene.IsClosed;
        mask.Active = LockAnim.Owner.Active = isLocked;
        // GotoMainStoryScene sets isIntoScene when the player goes to mend, so whoever has been
        // there isn't shown the lock opening.
        if (isOpen && RecordData.hData is { isShowSceneAnim: false, isIntoScene: false }) StartShowUnlockAnim();
    }

    public void OnClickEnterScene()
    {
        // This flag marks a click already taken for both buttons, even on a closed card, where
        // enterButton itself is hidden.
        if (!enterButton.IsClickable) return;
        enterButton.IsClickable = Get<Button>()!.IsClickable = false;
        SceneListPopup.Report("click");
        // OpensHome is kept if it is set, because the list can also be opened from the story
        // scene. A closed place is passed on as the one to visit; null leads to the one being
        // mended.
        MainStorySceneActions.GotoMainStoryScene(GameScene.OpensHome || PopupManger.Instance.IsExistDialog(DudoZuza.JourneyPopupHome) is not null, place.IsClosed ? place : null);
    }

    /// <summary>The place has just opened, and the player sees how.</summary>
    private void StartShowUnlockAnim()
    {
        // SetMeta has already shown the card as open, so the lock is put back until the clip has
        // played.
        enterButton.Owner.Active = false;
        mask.Active = LockAnim.Owner.Active = true;
        After(lockTime, () =>
        {
            AudioManager.Instance.PlayFile("lock-open");
            LockAnim.Play("open", done: () =>
            {
                mask.Active = LockAnim.Owner.Active = false;
                enterButton.Owner.Active = true;
                // Until the clip has ended this stays false, so a list opened again before then
                // can show the lock once more.
                RecordData.hData.isShowSceneAnim = true;
                DataStorage.setHdata();
            });
        });
    }
}
