using Patio.Engine;
using Patio.Game;

namespace HotFixTag;

// What there is to see: water that rises from left to right, and the stars on it.
public sealed partial class TopProgress
{
    private const int unitsPerStep = 13;

    /// <summary>How far the water goes in a full bar.</summary>
    public int sumProgressLength = 935;

    [FromDrawing("star-bar-water")] public Picture progress = null!;

    /// <summary>Lies over the water and lights it up while it rises.</summary>
    [FromDrawing("star-bar-light")] public Picture progressLight = null!;

    /// <summary>The last star rides on the water's edge. Here stars land.</summary>
    [FromDrawing("riding-star")] public SceneObject star = null!;

    [FromDrawing("star-sparks")] public Particles starParticle = null!;

    /// <summary>What a full bar has for the player.</summary>
    [FromDrawing("star-bar-reward")] public SceneObject boxImage = null!;

    /// <summary>A hollow for each star but the last, which ends at the reward.</summary>
    [FromDrawing("star-place")] public SceneObject place = null!;

    private readonly List<SceneObject> left = [];
    private int progressLength;
    private float starInitPosition;
    private float width;

    /// <summary>The step to which the water rises; 0 while it rests.</summary>
    private int transformToTagWidth;

    /// <summary>Each star that lands makes it faster, so that it keeps up with many.</summary>
    private int progressSpeed;

    /// <summary>Stars whose steps the water may take now. The others are still in the air.</summary>
    private int landed;

    private bool startTopAnimationTag;

    /// <summary>A star has landed: it lights up, and the water carries it on.</summary>
    public void GatherStar()
    {
        // An undo or a new round may have come while it flew: then nothing waits for it.
        if (landed == allProgressList.Count) return;
        landed++;
        AudioManager.Instance.PlayStarAuido();
        star.Active = true;
        if (!startTopAnimationTag) starParticle.Play();
        star.StopTweens();
        star.Scale = new(0.8f);
        star.Sequence().Then(star.ScaleTo(1.2f, 0.2f)).Then(star.ScaleTo(1, 0.2f)).Unscaled();

        // Not in the star's own sequence, which ends when the next star lands.
        Owner.Timer(0.2f).Unscaled().OnDone(Rise);
    }

    /// <summary>The top bar drops in with a new round: nothing sparkles on the way.</summary>
    public void StartTopUIAnimation()
    {
        startTopAnimationTag = true;
        starParticle.Clear();
    }

    public void StopTopUiAnimation()
    {
        startTopAnimationTag = false;
        if (star.Active) starParticle.Play();
    }

    private void LayOut()
    {
        progressLength = sumProgressLength / ProgressData.ProgressCount;
        starInitPosition = star.X;
        for (var step = 1; step < ProgressData.ProgressCount; step++)
        {
            var hollow = place.Copy(place.Parent);
            hollow.SiblingIndex = place.SiblingIndex;
            hollow.X = starInitPosition + step * progressLength;
            hollow.Active = true;
            left.Add(hollow.Find("left-star")!);
        }
    }

    private void Rise()
    {
        // The water that another star has set in motion may have been here already.
        if (landed == 0) return;
        progressSpeed++;
        transformToTagWidth = allProgressList[0];
        progressLight.FadeTo(0.59f, 0.16f).Unscaled();
    }

    private void Flow()
    {
        var goal = progressLength * transformToTagWidth;
        Show(Math.Min(width + unitsPerStep * progressSpeed, goal));
        if (width < goal) return;

        var isFull = transformToTagWidth == ProgressData.ProgressCount;
        allProgressList.RemoveAt(0);
        landed--;
        transformToTagWidth = landed > 0 ? allProgressList[0] : 0;
        if (landed == 0)
        {
            progressSpeed = 0;
            progressLight.FadeTo(0, 0.4f).Unscaled();
        }

        if (isFull) BeFull();
    }

    private void BeFull()
    {
        Show(0);
        PlatformBridge.LogTopicEvent(GameConfig.TOP_PROGRESS_STAR, "openbox_step", High.openboxStep);
        PlatformBridge.LogTopicEvent(GameConfig.TOP_PROGRESS_STAR, "openbox");
        High.openboxStep = 0;
        OfferReward();
    }

    private void Show(float units)
    {
        width = units;
        progress.Fill = progressLight.Fill = units / progress.Owner.Size.X;
        star.Active = units > 0;
        star.X = starInitPosition + units;

        // A star stays behind in its hollow when the water carries the next one on.
        for (var step = 0; step < left.Count; step++) left[step].Active = units > (step + 1) * progressLength;
    }
}
