using HotFixTag.EventSystem;
using Patio.Engine;

namespace Patio.Game;

/// <summary>The shelf beside the cat. Points fill its groove with gold, and a jar opens when the gold has reached it.</summary>
public sealed class TopBoxProgress : Component
{
    private const float growSeconds = 0.5f;

    /// <summary>Seconds in which the last open jar is seen, before new ones take their places.</summary>
    private const float secondsToSeeAllOpen = 3;

    [FromDrawing] private SceneObject shelf = null!;
    [FromDrawing("chest-bar-gold")] private Picture progress = null!;
    [FromDrawing("chest-1")] private TreasureBox first = null!;
    [FromDrawing("chest-2")] private TreasureBox second = null!;
    [FromDrawing("chest-3")] private TreasureBox big = null!;

    private Chests chests = null!;
    private Tween? growing;

    /// <summary>All jars are open and still to be seen.</summary>
    private bool isFull;

    private TreasureBox[] Boxes => [first, second, big];

    /// <summary>The player has more points, which may open a jar.</summary>
    public void UpdateProgress()
    {
        if (RoundState.Current.Mode.Kind != PlayMode.Classic) return;
        if (chests.Open() is not var (chest, turns))
        {
            if (!isFull) Grow(PlaceOf(chests.Opened, chests.Progress));
            return;
        }

        DataStorage.setHdata();
        EventDataManger.Instance.RotateGet();
        EventDataManger.Instance.ChestGet();
        Grow(PlaceOf(chest + 1, 0));
        Owner.Timer(growSeconds).OnDone(() =>
        {
            Boxes[chest].Open(turns);
            EventCenter.Broadcast(EventId.GetProgressBox);
        });
        if (chests.Opened > 0) return;
        isFull = true;
        Owner.Timer(secondsToSeeAllOpen).OnDone(ShowAll);
    }

    protected override void OnStarted()
    {
        chests = new(RoundState.Current);
        ShowAll();
        ShowWhereItCounts();
        Listen(call => ScoreManager.Instance.AddScoreEvent += call, call => ScoreManager.Instance.AddScoreEvent -= call, UpdateProgress);
        Listen(call => ScoreManager.Instance.SetScoreEvent += call, call => ScoreManager.Instance.SetScoreEvent -= call, ShowProgress);
        this.Listen<bool>(EventId.EntryShortGuide, MakeRoomForLessons);
        Listen(call => RecordData.RoundReset += call, call => RecordData.RoundReset -= call, ShowWhereItCounts);

        // The jars stand a little otherwise in a wide window.
        Listen(call => Owner.Stage.Resized += call, call => Owner.Stage.Resized -= call, ShowProgress);
        if (GameScene.Instance is { } scene) Listen(call => scene.ChangeModel += call, call => scene.ChangeModel -= call, ChangeBoard);
    }

    /// <summary>Each classic board has its own jars.</summary>
    private void ChangeBoard()
    {
        ShowAll();
        ShowWhereItCounts();
    }

    /// <summary>Levels have points of their own, which open nothing. To a newcomer the jars come with his second round.</summary>
    private void ShowWhereItCounts() => shelf.Active = RoundState.Current.Mode.Kind == PlayMode.Classic && !FirstRound.IsPlain;

    /// <summary>Their texts stand where the shelf is.</summary>
    private void MakeRoomForLessons(bool areOver)
    {
        if (areOver) ShowWhereItCounts();
        else shelf.Active = false;
    }

    private void ShowAll()
    {
        isFull = false;
        for (var chest = 0; chest < Boxes.Length; chest++)
        {
            Boxes[chest].Owner.Active = chest < chests.Count;
            Boxes[chest].Show(chest < chests.Opened);
        }

        ShowProgress();
    }

    /// <summary>A new round has begun, or a move was undone.</summary>
    private void ShowProgress()
    {
        if (!isFull) Grow(PlaceOf(chests.Opened, chests.Progress));
    }

    private void Grow(float fill)
    {
        growing?.Stop();
        growing = Owner.Animate(progress.Fill, fill, growSeconds, now => progress.Fill = now);
    }

    /// <summary>How much of the groove is gold between a jar and the one before it.</summary>
    private float PlaceOf(int opened, float part)
    {
        var groove = progress.Owner;
        return float.Lerp(After(opened), After(Math.Min(opened + 1, chests.Count)), part);

        float After(int jars) => jars == 0 ? 0 : (groove.PlaceOf(Boxes[jars - 1].Owner).X - groove.Bounds.Min.X) / groove.Size.X;
    }
}
