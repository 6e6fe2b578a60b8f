using Patio.Engine;

namespace Patio.Game;

// What there is to see: water that rises from left to right, and what rides on it.
public abstract partial class RewardBar
{
    private const int unitsPerStep = 13;

    /// <summary>What a mark needs around it. Where there is less they are smaller, and stand a little apart from the reward at the end.</summary>
    private const int roomForMark = 80, roomForReward = 20;

    /// <summary>Seconds that the water stays lit after it has arrived, and that a full bar takes to empty then.</summary>
    private const float afterglow = 0.4f, secondsToEmpty = 0.3f;

    /// <summary>How far the water goes in a full bar.</summary>
    public int sumProgressLength = 935;

    /// <summary>How far the water goes in a wide window, for a bar that is shorter there.</summary>
    public int? wideProgressLength;

    [FromDrawing("bar-water")] public Picture progress = null!;

    /// <summary>Lies over the water and lights it up while it rises.</summary>
    [FromDrawing("bar-light")] public Picture progressLight = null!;

    /// <summary>The last one that came rides on the water's edge. Here they land.</summary>
    [FromDrawing("riding-mark")] public SceneObject star = null!;

    [FromDrawing("mark-sparks")] public Particles starParticle = null!;

    /// <summary>What a full bar has for the player.</summary>
    [FromDrawing("bar-reward")] public SceneObject boxImage = null!;

    /// <summary>A hollow for each. Bars that take many have none.</summary>
    [FromDrawing("mark-place", Optional = true)] public SceneObject? place;

    /// <summary>The marks that lie in the hollows.</summary>
    private readonly List<SceneObject> left = [];
    private float starInitPosition;
    private float width;
    private int length;
    private float markScale = 1;

    /// <summary>The step to which the water rises; none while it rests.</summary>
    private BarStep? transformToTagWidth;

    /// <summary>The full bar is still seen, and about to be shown empty.</summary>
    private Motion? emptying;

    /// <summary>Each one that lands makes it faster, so that it keeps up with many.</summary>
    private int progressSpeed;

    /// <summary>Those whose steps the water may take now. The others are still in the air.</summary>
    private int landed;

    /// <summary>One has landed: it lights up, and the water carries it on.</summary>
    protected void Land()
    {
        // An undo or a new round may have come while it flew: then nothing waits for it.
        if (landed == allProgressList.Count) return;
        landed++;
        AudioManager.RingInRound(SoundLanding);
        star.Active = true;
        if (!IsEntering) starParticle.Play();
        star.StopTweens();
        star.Scale = new(0.8f * markScale);
        star.Sequence().Then(star.ScaleTo(1.2f * markScale, 0.2f)).Then(star.ScaleTo(markScale, 0.2f)).Unscaled();

        // Not in the mark's own sequence, which ends when the next one lands.
        Owner.Timer(0.2f).Unscaled().OnDone(Rise);
    }

    protected abstract void SoundLanding();

    /// <summary>Water that has reached the reward waits there until it can be paid.</summary>
    protected virtual bool StaysFull => false;

    /// <summary>From one hollow to the next, and from the last one to the reward.</summary>
    private int Spacing => (markScale < 1 ? length - roomForReward : length) / (left.Count + 1);

    /// <summary>The water has reached the reward.</summary>
    protected virtual void BeFull()
    {
        // The last mark has to be seen shining. If another one lands meanwhile, its water begins at once.
        width = 0;
        emptying = Owner.Animate(1, 0, secondsToEmpty, Fade).Delay(afterglow).Unscaled().OnDone(() => Show(0));
        OfferReward();
    }

    private void LayOut()
    {
        starInitPosition = star.X;
        var need = Rewards.Rest.Need;
        for (var step = 1; place is not null && step <= need; step++)
        {
            var hollow = place.Copy(place.Parent);
            hollow.SiblingIndex = place.SiblingIndex;
            hollow.Active = true;
            left.Add(hollow.Find("left-mark")!);
        }

        Stretch();
        Listen(call => Owner.Stage.Resized += call, call => Owner.Stage.Resized -= call, Stretch);
    }

    /// <summary>The bar may be shorter in a wide window.</summary>
    private void Stretch()
    {
        var part = length == 0 ? 0 : width / length;
        length = Owner.Stage.IsWide ? wideProgressLength ?? sumProgressLength : sumProgressLength;
        markScale = left.Count == 0 ? 1 : Math.Min(1, length / (left.Count + 1f) / roomForMark);
        star.Scale = new(markScale);
        for (var step = 1; step <= left.Count; step++)
        {
            var hollow = left[step - 1].Parent!;
            (hollow.X, hollow.Scale) = (starInitPosition + step * Spacing, new(markScale));
        }

        // The hollows may be nearer to each other now than the bar is shorter.
        Show(allProgressList.Count == 0 ? UnitsOf(Rewards.Rest) : part * length);
    }

    private void Rise()
    {
        // The water that another one has set in motion may have been here already.
        if (landed == 0) return;
        progressSpeed++;
        transformToTagWidth = allProgressList[0];
        progressLight.FadeTo(0.59f, 0.16f).Unscaled();
    }

    private void Flow(BarStep step)
    {
        var goal = UnitsOf(step);
        Show(Math.Min(width + unitsPerStep * progressSpeed, goal));
        if (width < goal || (step.IsFull && StaysFull)) return;

        allProgressList.RemoveAt(0);
        landed--;
        transformToTagWidth = landed > 0 ? allProgressList[0] : null;
        if (landed == 0)
        {
            progressSpeed = 0;
            progressLight.FadeTo(0, afterglow).Unscaled();
        }

        if (step.IsFull) BeFull();
    }

    private void Show(float units)
    {
        emptying?.Stop();
        Fade(1);
        width = units;
        progress.Fill = progressLight.Fill = units / progress.Owner.Size.X;
        star.Active = units > 0;

        // A mark stays behind in its hollow when the water carries the next one on. From the last hollow it flows on alone.
        star.X = starInitPosition + (left.Count == 0 ? units : Math.Min(units, left.Count * Spacing));
        foreach (var mark in left) mark.Active = star.X > mark.Parent!.X;
    }

    /// <summary>The water, and the marks on it.</summary>
    private void Fade(float alpha)
    {
        progress.Alpha = alpha;
        foreach (var mark in left.Append(star)) mark.GetOrAdd<Group>().Alpha = alpha;
    }

    private int UnitsOf(BarStep step) => step.IsFull ? length : step.Count * (left.Count == 0 ? length / step.Need : Spacing);
}
