using Patio.Engine;
using Patio.Game;

namespace MiniGame;

/// <summary>A place is mended. The player sees it once more, and then his thanks: some turns, twice as many for a moment.</summary>
public sealed partial class SceneFinishPopup : Component
{
    private const string tag = "story_multiply_rotate";

    [FromDrawing("finished")] private SceneObject finshObj = null!;
    [FromDrawing("finished-picture")] private PlacePicture picture = null!;
    [FromDrawing("finished-words")] private Label words = null!;
    [FromDrawing("reward")] private SceneObject rewardObj = null!;
    [FromDrawing("reward-count")] private Label rotateNum = null!;
    [FromDrawing("reward-button")] private Button rewardBtn = null!;
    [FromDrawing("reward-button-text")] private Label rewardText = null!;
    [FromDrawing("reward-video-button")] private Button rewardAdBtn = null!;

    private SceneData place = null!;

    private int Reward => place.SceneRawMeta.Reward;

    public void OnNiceBtnClick()
    {
        // The settings may give none, and nobody waits for twice as many of those.
        if (Reward == 0)
        {
            OnRewardBtnClick();
            return;
        }

        (finshObj.Active, rewardObj.Active) = (false, true);
        AudioManager.Instance.PlayRotateOpenBoxAudio();
        rotateNum.Text = $"×{Reward}";
        rewardText.Key = new("take_turns_button", Reward);
        rewardAdBtn.Owner.Active = PlatformBridge.isRewardVideoReady();
        if (rewardAdBtn.Owner.Active) RewardEntrance.Count(tag);
    }

    public void OnRewardBtnClick()
    {
        DataManager.Instance.TakeGift(Reward);
        MainStorySceneActions.BackToHomeSceneFromMainStory();
    }

    public void OnRewardAdBtnClick()
    {
        EventDataManger.Instance.ShouldShowRewardVideo(tag);
        Moments.Ask(tag, RotateRewardDoubleSuccess);
    }

    protected override void OnStarted()
    {
        place = DataManager.ShownPlace;
        AudioManager.Instance.PlayFile("place-done");
        picture.Show(place, isMended: true);
        words.Key = new(place.SceneRawMeta.SceneCompleteDes);
    }

    /// <summary>They are the player's at once, and count up when the game is seen again.</summary>
    private void RotateRewardDoubleSuccess(bool granted)
    {
        if (!granted) return;
        DataManager.Instance.TakeGift(2 * Reward);
        rewardBtn.IsClickable = rewardAdBtn.IsClickable = false;
        Owner.Sequence()
            .Wait(0.5)
            .Then(Owner.Count(Reward, 2 * Reward, 0.5f, now => rotateNum.Text = $"×{now}"))
            .Wait(0.5)
            .Then(MainStorySceneActions.BackToHomeSceneFromMainStory);
    }
}
