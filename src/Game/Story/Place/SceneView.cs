using System.Numerics;
using HotFixTag.EventSystem;
using Patio.Engine;
using Patio.Game;

namespace MiniGame;

/// <summary>
/// The place on the screen: shows what can be mended next, how a thing looks when it is, and how a finished place is swept. All of
/// that is in the settings already.
/// </summary>
public sealed class SceneView : Component
{
    /// <summary>Seconds after the last thing was mended.</summary>
    private const float broomComes = 0.5f, broomGoes = 4.75f, panelComes = 5.75f;

    private const float sunTime = 0.8f;

    /// <summary>Of a place's drawing, in its own units.</summary>
    public static readonly Vector2 Middle = new(856, 1024);

    [FromDrawing("progress")] private ActionProgressBar progressBar = null!;
    [FromDrawing("interaction")] private InteractionArea interactionArea = null!;

    /// <summary>Fills what a very narrow window shows above and below the place.</summary>
    [FromDrawing] private SceneObject wall = null!;

    /// <summary>Catches clicks and keys of who doesn't want to wait.</summary>
    [FromDrawing] private SceneObject skip = null!;

    /// <summary>Holds the place.</summary>
    [FromDrawing] private SceneObject view = null!;

    private MainStoryResource? place;
    private SceneObject? broom;

    /// <summary>The thing to which the player is led, until he begins to mend it.</summary>
    private int? guided;

    private static DataManager Story => DataManager.Instance;

    private SceneData Scene => place!.Input;

    /// <summary>How large a place is shown, and how far below the middle of the window.</summary>
    public static (float Zoom, float Depth) Fitting(Stage stage)
    {
        var canvas = stage.CanvasSize;
        if (!stage.IsWide) return (Math.Min(canvas.Y / 2048, canvas.X / 1152), 0);
        var zoom = 0.72f * Math.Max(Math.Min(1, canvas.X / 1600), canvas.X / 2534);
        return (zoom, 134 * zoom);
    }

    /// <summary>Puts the place up. False if it can't be shown.</summary>
    public bool Init(SceneData scene)
    {
        place = MainStoryResource.Create(scene, view);
        if (place is null) return false;
        progressBar.Init(Scene.ActionCount, Scene.FinishedItemCount);
        Fit();
        return true;
    }

    public void StartPlay()
    {
        if (place is null) return;
        FireEvent(SceneEvent.Start);
        FireEvent(SceneEvent.ItemLive);
        if (!Scene.Finished)
        {
            StoryReports.Begun();
            PlayGuide();
            return;
        }

        // Its thanks still wait: the player left before he took them.
        PlayMainRoleHappy();
        Complete();
    }

    /// <summary>Points to what can be mended next.</summary>
    public void PlayGuide() => After(0.1f, () =>
    {
        if (place is null || Scene.Finished) return;
        var index = Scene.GetUnFinishIndex();
        interactionArea.SetInfo(Scene, index, place.GetGuidePoint(index), place.ItemHighlight(index));
        guided = index;
        FireEvent(SceneEvent.GuideStart, index);
    });

    /// <summary>A thing is mended.</summary>
    public void PlayFixing(int index)
    {
        if (place is null) return;
        Scene.FinishItem(index);
        FireEvent(SceneEvent.ItemFinished);
        interactionArea.TryHide();
        var after = place.ItemAfter(index);
        place.ShowItem(index, isMended: true);
        after.Scale = default;
        AudioManager.Instance.PlayFile("mended");
        after.Sequence()
            .Then(after.ScaleTo(1.2f, 0.217f))
            .Then(after.ScaleTo(0.95f, 0.167f))
            .Then(after.ScaleTo(1, 0.167f))
            .Then(() => FireEvent(SceneEvent.ItemLive))
            .Then(static () => StoryReports.OfferInterstitial(static places => places.jigsaw_complete, "story_jigsaw_complete"));
        FireEvent(SceneEvent.ItemReplaced);
        progressBar.UpdateProgress(index);
        After(0.5f, PlayMainRoleHappy);
        if (!Scene.Finished) return;
        FireEvent(SceneEvent.Finish);
        Complete();
    }

    /// <summary>The player doesn't want to see the broom to its end.</summary>
    public void Hurry()
    {
        if (!skip.Active) return;
        CancelCalls();
        LetSunIn();
        Thank();
    }

    protected override void OnEnabled()
    {
        Listen(call => Owner.Stage.Resized += call, call => Owner.Stage.Resized -= call, Fit);
        Listen(call => Story.AnimFixingCallback += call, call => Story.AnimFixingCallback -= call, PlayFixing);
        this.Listen<bool>(EventId.GuideAnim, OnItemClick);
    }

    /// <summary>The bubble has made way for a picture. For the panel that tells of too few stars it does so, too.</summary>
    private void OnItemClick(bool isShown)
    {
        if (isShown || guided is not { } index || !Scene.Item(index).IsPaid) return;
        guided = null;
        FireEvent(SceneEvent.ItemClicked, index);
    }

    private void FireEvent(SceneEvent sceneEvent, int itemIndex = 0)
    {
        foreach (var observer in place!.Root.GetAll<IEventObserver>(hiddenToo: true))
        {
            try
            {
                observer.OnEvent(sceneEvent, itemIndex);
            }
            catch (Exception exception)
            {
                // It only adorns the place, and the player wants to go on.
                Log.Error(exception);
            }
        }
    }

    private void Fit()
    {
        if (place is null) return;
        var (zoom, depth) = Fitting(Owner.Stage);
        place.Root.Scale = new(zoom);
        place.Root.Position = new(0, -depth);
        wall.Active = zoom * 2048 < Owner.Stage.CanvasSize.Y - 1;
        if (broom is null) return;

        // It stands on the same ground, and reaches above the middle.
        broom.Scale = new(zoom);
        broom.Position = new(0, depth * 0.415f);
    }

    public void PlayMainRoleHappy()
    {
        FireEvent(SceneEvent.PeopleHappy);
        if (place!.Role?.Get<ClipPlayer>() is not { } role)
        {
            PlayGuide();
            return;
        }

        role.Play("happy", done: () =>
        {
            if (Scene.Finished) return;
            role.Play("sad");
            PlayGuide();
        });
    }

    private void Complete()
    {
        skip.Active = true;
        After(broomComes, () =>
        {
            broom = Drawings.Load("story-broom").Copy(view);
            AudioManager.Instance.PlayFile("broom");
            Fit();
        });
        After(broomGoes, () =>
        {
            LetSunIn();
            AudioManager.Instance.PlayFile("thanks");
        });
        After(panelComes, Thank);
    }

    /// <summary>The dusty ground stays below: this one has yet to be painted.</summary>
    private void LetSunIn()
    {
        var sun = place!.Ground(isAfter: true);
        if (sun.Active) return;
        sun.Active = true;
        sun.GetOrAdd<Group>().Alpha = 0;
        sun.FadeTo(1, sunTime);
    }

    private void Thank()
    {
        skip.Active = false;
        broom?.Destroy();
        broom = null;
        PopupManger.Instance.ShowUnasked(DudoZuza.MiniSceneFinishPopup);
    }
}
