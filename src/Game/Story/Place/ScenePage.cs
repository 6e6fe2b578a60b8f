using HotFixTag.EventSystem;
using Patio.Engine;
using Patio.Game;

namespace MiniGame;

/// <summary>The screen of a place: what lies around it, and the way back.</summary>
public sealed class ScenePage : Component
{
    [FromDrawing] private SceneObject backButton = null!;
    [FromDrawing] private SceneObject placesButton = null!;
    [FromDrawing] private SceneObject starBalance = null!;
    [FromDrawing("progress")] private SceneObject progressObj = null!;

    private float progressPlace;

    private SceneView View => Get<SceneView>()!;

    private static bool HasMended => DataManager.Instance.SceneMetas.Any(static place => place.IsClosed);

    public void Back()
    {
        var isMended = (DataManager.Instance.Visited ?? DataManager.ShownPlace).Finished;
        MainStorySceneActions.BackToHomeSceneFromMainStory();
        if (!isMended) StoryReports.OfferInterstitial(static places => places.quit, "story_exit");
    }

    /// <summary>There he may look at what is mended.</summary>
    public void ShowPlaces() => PopupManger.Instance.show(DudoZuza.MiniSceneListPopup);

    protected override void OnCreated() => progressPlace = progressObj.X;

    protected override void OnStarted()
    {
        placesButton.Active = HasMended;
        PlaceProgress();
        if (DataManager.Instance.Visited is { } mended)
        {
            if (View.Init(mended)) View.PlayMainRoleHappy();
            progressObj.Active = starBalance.Active = false;
            return;
        }

        // Without a picture of the place there is still the way back.
        progressObj.Active = View.Init(DataManager.ShownPlace);
        StoryReports.Entered();
        View.StartPlay();
        StoryReports.OfferInterstitial(static places => places.enter, "story_enter");
        DataStorage.setHdata();
    }

    protected override void OnEnabled()
    {
        this.Listen<bool>(EventId.GuideAnim, UpdateUIShow);

        // A picture is on its way, and would open over the list.
        this.Listen(EventId.StarCostAnim, () => placesButton.Active = false);
        Listen(call => Owner.Stage.Resized += call, call => Owner.Stage.Resized -= call, PlaceProgress);
    }

    /// <summary>Hides what would shine through that which lies in front of the place.</summary>
    private void UpdateUIShow(bool isShown)
    {
        backButton.Active = starBalance.Active = progressObj.Active = isShown;
        placesButton.Active = isShown && HasMended;
    }

    /// <summary>In a wide window that is not very wide it makes room for the highest bubble.</summary>
    private void PlaceProgress()
    {
        var isNarrow = Owner.Stage is { IsWide: true, CanvasSize.X: < 1600 };
        progressObj.Scale = new(isNarrow ? 0.75f : 1);
        progressObj.X = progressPlace + (!isNarrow ? 0 : Owner.Stage.Texts.IsLeftwards ? 97.5f : -97.5f);
    }
}
