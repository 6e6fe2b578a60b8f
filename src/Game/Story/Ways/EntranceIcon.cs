using System.Numerics;
using FlyEffect;
using HotFixTag.EventSystem;
using Patio.Engine;
using Patio.Game;

namespace MiniGame;

/// <summary>
/// A way to the place that is being mended: a card on the home screen, a button after a round, a small one beside it. It counts the
/// stars for the next thing, and those of the last round arrive at the first two.
/// </summary>
public sealed partial class EntranceIcon : Component
{
    private const int mostStars = 5;
    private const float starInterval = 0.1f;

    /// <summary>Seconds until the first star sets out, and from there until it lands.</summary>
    private const float starsCome = 0.5f, starLands = 0.8f;

    private const float fillTime = 0.8f;

    /// <summary>From where stars come to the card, and to the button.</summary>
    private static readonly Vector2 besideCard = new(-90, 260), belowButton = new(-70, -190);

    /// <summary>It only shows how far the stars go, and asks for nothing.</summary>
    public bool IsQuiet;

    [FromDrawing] private SceneObject storyMendBadge = null!;
    [FromDrawing(Optional = true)] private Label storyGainText = null!;

    // These has only the card.
    [FromDrawing(Optional = true)] private SceneObject? storyPicture = null;
    [FromDrawing(Optional = true)] private SceneObject? storyNewBadge = null;
    [FromDrawing(Optional = true)] private SceneObject? storyLight = null;
    [FromDrawing(Optional = true)] private SceneObject? storyProgress = null;
    [FromDrawing(Optional = true)] private Picture? storyProgressWater = null;
    [FromDrawing(Optional = true)] private Label? storyProgressText = null;
    [FromDrawing(Optional = true)] private SceneObject? storyStar = null;
    [FromDrawing(Optional = true)] private Label? storyState = null;

    private bool isArriving;

    /// <summary>Nothing else on this screen is more urgent.</summary>
    public bool MayHaveBadge
    {
        get;
        set
        {
            if (field == value) return;
            field = value;

            // Where the settings want no such way, it never came to life.
            if (Owner.ActiveInTree) Mark();
        }
    } = true;

    private static DataManager Story => DataManager.Instance;

    private static RecordData.HighFrequencyData High => RecordData.hData;

    private bool IsCard => storyPicture is not null;

    private static bool IsSoon => Story.CheckAllSceneIsFinished();

    /// <summary>Something can be done there now: a thing can be mended, or thanks wait.</summary>
    private static bool IsReady => Story.GetCurrentScene() is { IsClosed: false } place && (place.Finished || place.HasEnoughStars());

    private SceneData Place => Story.GetCurrentScene()!;

    /// <summary>Where no stars arrive, it counts those that the player has.</summary>
    private int Shown => IsQuiet ? StarDataControl.GetStarCount() : StarDataControl.ViewStarCount;

    public void OnButtonClick()
    {
        LogEs("click");
        if (IsSoon)
        {
            PopupManger.Instance.show(DudoZuza.MiniSceneListPopup);
            return;
        }

        if (IsCard) EventDataManager.SendHomeActionEvent("Click_Minigame");
        else
        {
            GameScene.curGameState = Whereabouts.ClassicRound;
            if (!IsQuiet) ReportShortcut("Minigame_Shortcut_Click");
        }

        MainStorySceneActions.GotoMainStoryScene(IsCard);
    }

    /// <summary>The story may come while this screen is seen, or go on after all was mended.</summary>
    protected override void OnCreated() => this.Listen(EventId.ActiveIcon, () =>
    {
        Owner.Active = true;
        if (Owner.ActiveInTree) Refresh(Shown);
    });

    /// <summary>Where nobody can go there is no way.</summary>
    protected override void OnEnabled()
    {
        if (MainStorySceneActions.IsThere && MiniGameStrategyManager.Current.IsMiniGameOpen && (IsSoon ? IsCard : Place.CheckUnlockConditionIsCompleted())) return;
        Owner.Active = false;
    }

    protected override void OnStarted()
    {
        Run(TellOfShow());
        if (!IsCard && !IsQuiet) ReportShortcut("Minigame_Shortcut_Show");
        Refresh(Shown);
        if (IsQuiet)
        {
            Listen(call => StarDataControl.OnStarCountChanged += call, call => StarDataControl.OnStarCountChanged -= call, Refresh);
            return;
        }

        ShowGetStarAnimation();

        // The first pictures of this screen need the processor for themselves.
        After(1.5f, MainStorySceneActions.Prepare);
    }

    /// <summary>A round often begins behind the home screen or the map of Journey, where nobody sees its button.</summary>
    private IEnumerator<Wait> TellOfShow()
    {
        if (IsQuiet) yield return Wait.Until(static () => (PopupManger.Instance.IsExistDialog(DudoZuza.JourneyPopupHome) ?? PopupManger.Instance.IsExistDialog(DudoZuza.JourneyPopupMain)) is null);
        LogEs("show");
    }

    /// <param name="stars">As many as the player has seen.</param>
    private void Refresh(int stars)
    {
        var (isReady, isSoon) = (IsReady, IsSoon);
        Mark();
        if (storyPicture is null)
        {
            ShowProgress(stars);
            return;
        }

        // A place that came later may have no small picture here: the first one stands for it.
        var pictures = storyPicture.Children;
        var shown = pictures.FirstOrDefault(picture => picture.Name == (isSoon ? "small-soon" : Place.SceneRawMeta.SceneIcon)) ?? pictures[0];
        foreach (var picture in pictures) picture.Active = picture == shown;
        storyLight!.Active = isReady && !isArriving;
        if (storyLight.Active) Get<ClipPlayer>()!.Play("ready");

        // While stars come the bar shows how they fill it, if there is something to fill.
        var isFilling = !isSoon && (!isReady || (isArriving && Place.GetNeedStars() > 0));
        storyState!.Owner.Active = !isFilling;
        storyState.Key = new(isSoon ? "story_coming_soon" : "story_mend_now");
        storyProgress!.Active = isFilling;
        ShowProgress(stars);
    }

    private void Mark()
    {
        // A place that he doesn't know has a mark of its own.
        var isNew = IsCard && !IsSoon && !High.isIntoScene;
        storyNewBadge?.Active = isNew && MayHaveBadge && !isArriving;
        storyMendBadge.Active = IsReady && !isNew && MayHaveBadge && !isArriving;
    }

    private void ShowProgress(int stars)
    {
        var need = Place.GetNeedStars();
        storyProgressText?.Text = $"{stars}/{need}";
        storyProgressWater?.Fill = ShareOf(stars);
    }

    private float ShareOf(int stars) => Place.GetNeedStars() is var need and > 0 ? Math.Min(1, (float)stars / need) : 1;

    /// <summary>Stars of the last round that the player hasn't seen arrive.</summary>
    private void ShowGetStarAnimation()
    {
        var (seen, now) = (StarDataControl.ViewStarCount, StarDataControl.GetStarCount());
        if (now <= seen || IsSoon)
        {
            // Nothing is left for which they could come.
            StarDataControl.ResetViewStarCount();
            return;
        }

        isArriving = true;
        Refresh(seen);
        var flying = Math.Min(now - seen, mostStars);
        After(starsCome, () =>
        {
            storyGainText.Text = $"+{now - seen}";
            storyGainText.Owner.Parent!.Active = true;
            Get<ClipPlayer>()!.Play("gain");
        });
        for (var star = 0; star < flying; star++) After(starsCome + star * starInterval, FlyStar);
        After(starsCome + starLands, NoteSeen);
        After(starsCome + starLands, () => Owner.Animate(ShareOf(seen), ShareOf(now), fillTime, share => storyProgressWater?.Fill = share));
        After(starsCome + starLands + fillTime, () => ShowProgress(now));

        // The number of new stars has faded by then, and the mark takes its place.
        After(starsCome + 2.8f, () =>
        {
            isArriving = storyGainText.Owner.Parent!.Active = false;
            Get<ClipPlayer>()!.Play("glad");
            After(0.3f, () => Refresh(now));
        });
    }

    /// <summary>To who has left the page meanwhile they come on the next one.</summary>
    private void NoteSeen()
    {
        if (PopupManger.Instance.IsStaying(IsCard ? DudoZuza.JourneyPopupHome : DudoZuza.GameOverDialog)) StarDataControl.ResetViewStarCount();
    }

    private void FlyStar()
    {
        var target = storyStar ?? Owner;
        var flight = FlyEffect.FlyEffect.From(target);
        flight.Owner.Position += IsCard ? besideCard : belowButton;
        flight.PlayFlyAnimation(target, FlyEffectType.MiniGameStar);
    }

    private static void ReportShortcut(string action) =>
        PlatformBridge.logESEvent("ClassicEndPage", new Dictionary<string, object?> { ["Action"] = action });

    private void LogEs(string action)
    {
        High.entrance = IsCard ? "homepage" : IsQuiet ? "classic_game_page" : "classic_end_game";
        StoryReports.Log("Story_Icon", new() { ["Entrance"] = High.entrance, ["Status"] = IsSoon ? "coming_soon" : High.isIntoScene ? "old" : "new", ["Action"] = action });
    }
}
