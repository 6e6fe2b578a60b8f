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

    /// <summary>Only where jars hold keys.</summary>
    private BlockGroupKey? keys;

    private Chests chests = null!;
    private Tween? growing;

    /// <summary>All jars are open and still to be seen.</summary>
    private bool isFull;

    private TreasureBox[] Boxes => [first, second, big];

    /// <summary>The player has more points, which may open a jar.</summary>
    public void UpdateProgress()
    {
        if (RoundState.Current.Mode.Kind != PlayMode.Classic) return;
        if (chests.Open() is not var (chest, content))
        {
            if (!isFull) Grow(PlaceOf(chests.Opened, chests.Progress));
            return;
        }

        DataStorage.setHdata();
        Grow(PlaceOf(chest + 1, 0));
        isFull |= chests.Opened == 0;
        if (Chests.Wait)
        {
            Boxes[chest].Wait(content);
            return;
        }

        Report();
        Owner.Timer(growSeconds).OnDone(() => Open(chest, content));
    }

    protected override void OnStarted()
    {
        chests = new(RoundState.Current);
        if (Chests.HoldKeys) keys = BlockGroupKey.AddTo(Owner);
        LetClick();

        // What a click on a jar says is true of those that the game brings.
        foreach (var box in Boxes) box.Get<Explains>()!.Enabled = !Chests.HoldKeys && !Chests.Wait;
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
    private void ShowWhereItCounts() => ShowShelf(RoundState.Current.Mode.Kind == PlayMode.Classic && !FirstRound.IsPlain);

    /// <summary>Their texts stand where the shelf is.</summary>
    private void MakeRoomForLessons(bool areOver)
    {
        if (areOver) ShowWhereItCounts();
        else ShowShelf(false);
    }

    private void ShowShelf(bool isSeen)
    {
        shelf.Active = isSeen;
        if (keys is not null) keys.Owner.Active = isSeen;
    }

    private static void Report()
    {
        if (!Chests.HoldKeys) EventDataManger.Instance.RotateGet();
        EventDataManger.Instance.ChestGet();
    }

    private void LetClick()
    {
        for (var chest = 0; chest < Boxes.Length; chest++)
        {
            var clicked = chest;
            Boxes[chest].Clicked += () => Click(clicked);

            // Where jars wait for a click, all of them feel like buttons.
            if (Chests.Wait) Boxes[chest].Owner.Add<Button>();
        }

        var turns = RoundState.Current.Turns;
        Listen(call => turns.TookIn += call, call => turns.TookIn -= call, ShowTaken);
    }

    private void Click(int chest)
    {
        var waited = Boxes[chest].Take();
        EventDataManger.Instance.ChestClick(waited > 0);
        if (waited == 0)
        {
            Boxes[chest].Hop();
            return;
        }

        var turns = RoundState.Current.Turns.TakeIn(waited);
        DataStorage.setHdata();
        Report();
        Open(chest, turns);
    }

    /// <summary>Turns that waited in jars may come to the player elsewhere, as on the home screen. Then nothing waits any more.</summary>
    private void ShowTaken()
    {
        if (RoundState.Current.Turns.Coming > 0 || Array.TrueForAll(Boxes, static box => box.Waiting == 0)) return;
        if (isFull)
        {
            ShowAll();
            return;
        }

        foreach (var box in Boxes.Where(static box => box.Waiting > 0)) box.Show(isOpen: true);
    }

    private void Open(int chest, int content)
    {
        Boxes[chest].Open(content, keys);
        if (isFull && Array.TrueForAll(Boxes, static box => box.Waiting == 0)) Owner.Timer(secondsToSeeAllOpen - growSeconds).OnDone(ShowAll);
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
