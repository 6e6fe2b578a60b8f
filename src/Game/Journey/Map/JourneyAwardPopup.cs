/*
 * Shows the medal over the map and holds the map's progress until it is done. OnStarted hides the
 * map's title, fills in picture and name and lets the medal spring up. A click brings the title
 * back, flies the medal to the level just won and lets Land close the popup.
 * JourneyMapProgressManager checks IsAwardPopupClick each frame, so both Land and OnDestroyed set
 * it.
 */
using HotFixTag.Journey;
using Patio.Engine;
using Patio.Game;

namespace ZaroRivi.BestScore.Journey;

/// <summary>A new medal: a click sends it to its level on the map, which waits for it.</summary>
public sealed class JourneyAwardPopup : Component
{
    [FromDrawing] private SceneObject medal = null!;
    [FromDrawing("medal-picture")] private Picture gemImage = null!;
    [FromDrawing] private SceneObject medalBranches = null!;
    [FromDrawing] private SceneObject mask = null!;
    [FromDrawing] private SceneObject titles = null!;
    [FromDrawing] private Label medalNameText = null!;

    private bool isLeft;

    private static JourneyManager Journey => JourneyManager.Instance;

    private static SceneObject? Map => PopupManger.Instance.IsExistDialog(DudoZuza.JourneyPopupMain);

    public void OnClick()
    {
        // A second click during the flight would start the tweens and Land again.
        if (isLeft) return;
        isLeft = true;
        mask.FadeTo(0, 0.3f);
        titles.FadeTo(0, 0.3f);
        medalBranches.FadeTo(0, 0.3f);
        Map?.Get<JourneyPopupMain>()?.ShowTitle(true);
        var path = Map?.GetAll<JourneyMapProgressManager>() is [var found, ..] ? found : null;
        // With no map open, or the level not yet put together, the medal stays where it is; Land
        // still follows.
        if (path?.GetCurNode() is { } level)
        {
            medal.MoveToWorld(level.WorldPosition, 0.8f).Ease(Ease.CubicInOut);
            // Shrinks to 0.72 / 2.4 = 0.3 of its size.
            medal.ScaleTo(0.72f / 2.4f, 0.8f).Ease(Ease.CubicInOut);
        }

        // As long as the flight, so the medal has arrived when Land runs.
        After(0.8f, Land);
    }

    protected override void OnStarted()
    {
        Map?.Get<JourneyPopupMain>()?.ShowTitle(false);
        gemImage.Art = JourneyScenery.Medal(Journey.GetCurrentMap(), Journey.GetAwardId());
        medalNameText.Text = Journey.GetJourneyNameByIndex(Journey.GetCurrentMap());
        medal.Scale = new(0.6f);
        medal.Sequence().Then(medal.ScaleTo(1.06f, 0.35f)).Then(medal.ScaleTo(1, 0.15f).Ease(Ease.SineInOut));
        AudioManager.Instance.playPassLevelPopup();
    }

    /// <summary>However it goes, the map goes on.</summary>
    protected override void OnDestroyed() => Journey.IsAwardPopupClick = true;

    /// <summary>The level shows its medal before this one fades.</summary>
    private void Land()
    {
        Journey.IsAwardPopupClick = true;
        Get<BasePopup>()!.ClosePopup();
    }
}
