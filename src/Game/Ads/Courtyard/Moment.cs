using Patio.Engine;

namespace Patio.Game;

/// <summary>
/// A few quiet seconds that fill the window while the game stands still. A ring fills; when it is gold, the moment has paid
/// and closes by itself.
/// </summary>
public sealed class Moment : Component
{
    /// <summary>For pictures that are seen for the first time. Longer than that, nobody wants to look into the dusk.</summary>
    private const double Patience = 0.6;

    [FromDrawing] public ClipPlayer countdown = null!;
    [FromDrawing] public Picture countdownRing = null!;
    [FromDrawing] public SceneObject reward = null!;
    [FromDrawing] public SceneObject closeButton = null!;
    [FromDrawing] public SceneObject endButton = null!;

    /// <summary>How long it asks whether somebody really wants to leave.</summary>
    private const float SecondsToAsk = 3;

    private SceneObject scene = null!;
    private float seconds;
    private bool wasDrawn;
    private bool hasPaid;
    private bool isClosed;
    private bool isOver;

    /// <summary>The ring is gold. If nobody listens, there is nothing to earn: the ring only tells when it is over.</summary>
    public event Action? Earned;

    /// <summary>It is over, early or not, and the game goes on.</summary>
    public event Action? Closed;

    /// <summary>Freezes the game and covers it.</summary>
    /// <param name="stage">Where.</param>
    /// <param name="drawing">Which moment.</param>
    /// <param name="seconds">Until the ring is full.</param>
    /// <param name="sign">What it pays, one of the drawn "reward-…"; empty for none of them.</param>
    public static Moment Show(Stage stage, string drawing, float seconds, string sign)
    {
        // Whatever can go wrong must do so before the game stands still.
        var (frame, scene) = (Drawings.Load("moment"), Drawings.Load(drawing));
        stage.Freeze();
        var moment = frame.Copy(stage.Overlay).Get<Moment>()!;
        moment.scene = scene.Copy(moment.Owner);

        // Right in front of the dusk.
        moment.scene.SiblingIndex = 1;
        moment.seconds = seconds;
        if (moment.reward.Find("reward-" + sign) is { } drawn) drawn.Active = true;
        moment.Run(moment.Play());
        return moment;
    }

    /// <summary>Leaving it ends the round, so one slip of the hand isn't enough.</summary>
    public bool IsLastChance { get; set; }

    /// <summary>The player wants to go.</summary>
    public void Leave()
    {
        if (IsLastChance && !hasPaid) Ask();
        else Close();
    }

    /// <summary>Ends it at once, paid or not.</summary>
    public void Close()
    {
        if (isClosed) return;
        isClosed = true;
        StopRoutines();
        countdownRing.Owner.StopTweens();
        Owner.StopTweens();
        var all = Owner.Get<Group>()!;
        (all.CatchesTouches, all.FadesAsOne) = (false, true);
        Owner.FadeTo(0, 0.2f).OnDone(() =>
        {
            GoOn();
            Owner.Destroy();
        });

        // What was paid for begins when it can be seen. Who got nothing needn't wait for it.
        if (!hasPaid) GoOn();
    }

    private void Ask()
    {
        (closeButton.Active, endButton.Active) = (false, true);
        endButton.PopIn();
        Owner.Stage.Pointer.Surprise(endButton, isQuestion: true);
        After(SecondsToAsk, () => (closeButton.Active, endButton.Active) = (true, false));
    }

    private void GoOn()
    {
        if (isOver) return;
        isOver = true;
        Owner.Stage.Thaw();
        Closed?.Invoke();
    }

    /// <summary>The picture of this frame is drawn right after it.</summary>
    protected override void OnFrame(float seconds) => wasDrawn = true;

    private IEnumerator<Wait> Play()
    {
        // The press is answered before the pictures are made, for which almost nothing to see is enough.
        Owner.GetOrAdd<Group>().Alpha = Arrival.Unseen;
        Owner.FadeTo(1, 0.12f);
        var look = scene.GetOrAdd<Group>();
        (look.Alpha, look.FadesAsOne) = (Arrival.Unseen, true);
        var since = Time.RealSeconds;
        yield return Wait.Until(() => (wasDrawn && !Owner.Stage.IsUnfinished) || Time.RealSeconds - since > Patience);
        scene.FadeTo(1, 0.25f);
        scene.Get<ClipPlayer>()!.Play("moment");
        yield return countdownRing.Owner.Animate(0, 1, seconds, part => countdownRing.Fill = part).Ease(Ease.Linear);
        if (Earned is not null)
        {
            hasPaid = true;
            Earned();
            countdown.Play("earned");
            AudioManager.Instance.PlayStarAuido();
            yield return Wait.Seconds(0.6);
        }

        Close();
    }
}
