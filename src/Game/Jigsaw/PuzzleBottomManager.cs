using System.Numerics;
using Patio.Engine;

namespace PuzzleGame;

/// <summary>
/// The tray: lines of slots that scroll when there are more pieces than it can show. The drawing has the first slots, and with
/// them the way it scrolls: sideways, or downwards. Where there is room a line has two slots.
/// </summary>
public sealed class PuzzleBottomManager : Component
{
    private const float ScrollTime = 0.3f;

    /// <summary>A picture of so many pieces has small ones, which lie closer together.</summary>
    private const int ManyPieces = 16;

    /// <summary>Between the highest pieces of two lines that lie below each other.</summary>
    private const float Gap = 26;

    /// <summary>So much more may lie between them where few pieces leave room: a picture's parts look alike.</summary>
    private const float MoreGap = 60;

    [FromDrawing("tray-view")] private ScrollView _scrollView = null!;
    [FromDrawing("tray-arrow-left")] private SceneObject leftImage = null!;
    [FromDrawing("tray-arrow-right")] private SceneObject rightImage = null!;
    [FromDrawing] private SceneObject firstSlot = null!;
    [FromDrawing] private SceneObject slotBeside = null!;
    [FromDrawing] private SceneObject nextSlot = null!;
    [FromDrawing] private SceneObject largeFirstSlot = null!;
    [FromDrawing] private SceneObject smallFirstSlot = null!;
    [FromDrawing] private SceneObject smallSlotBeside = null!;
    [FromDrawing] private SceneObject smallNextSlot = null!;

    /// <summary>The first slot, the other one of its line if there is room for two, and the first of the next line.</summary>
    private (SceneObject First, SceneObject Beside, SceneObject Next) slots;

    /// <summary>Where the first line begins in the content, and from there to the next one.</summary>
    private Vector2 start, step;

    private int slotsInLine = 1;

    /// <summary>The width and the height that no piece of the picture exceeds.</summary>
    private Vector2 largest;

    /// <summary>How wide the two widest pieces are together: they may lie beside each other.</summary>
    private float widestPair;

    /// <summary>Of the pieces in the tray, in their order.</summary>
    private IReadOnlyList<float> widths = [];

    /// <summary>Where the content lies as long as nobody has scrolled.</summary>
    private Vector2 corner;

    /// <summary>How far the player has scrolled. The tray may have become shorter since, and be as long again when a piece comes back.</summary>
    private float scrolled;

    /// <summary>On the way to where an arrow leads.</summary>
    private Motion? glide;
    private float goal;

    /// <summary>Holds the pieces. Its origin is its upper left corner.</summary>
    public SceneObject Content => _scrollView.Content;

    private SceneObject View => _scrollView.Owner;

    /// <summary>From one line to the next as the drawing has it: to the right, or downwards.</summary>
    private Vector2 DrawnStep => View.PlaceOf(slots.Next) - View.PlaceOf(slots.First);

    private bool IsHorizontal => DrawnStep.X > 1;

    /// <summary>From one line to the next.</summary>
    private float Spacing => step.Length();

    /// <summary>The slot's scale in the content.</summary>
    private float SlotScale => slots.First.World.M11 / Content.World.M11;

    /// <summary>
    /// How large pieces are in the content, all of them: the largest still finds room. Lines that lie below each other are as far
    /// apart as the highest piece needs, and two in a line share its width.
    /// </summary>
    public float PieceScale
    {
        get
        {
            var room = slots.First.Size;
            if (IsHorizontal) return SlotScale * Math.Min(1, Math.Min(room.X / largest.X, room.Y / largest.Y));
            return slots.Beside.ActiveInTree ? Math.Min(SlotScale, 2 * SlotScale * room.X / widestPair) : SlotScale * Math.Min(1, room.X / largest.X);
        }
    }

    /// <summary>Where a slot is in the content.</summary>
    public Vector2 Slot(int index)
    {
        var place = start + index / slotsInLine * step;
        if (slotsInLine == 1) return place;
        var column = View.PlaceOf(slots.Beside) - View.PlaceOf(slots.First);
        var isSecond = index % 2 == 1;
        if (isSecond) place += column;
        if (IsHorizontal) return place;

        // A wide piece takes some of the room of the one beside it.
        var more = Excess(index) - Excess(index ^ 1);
        return place + new Vector2((isSecond ? -more : more) / 2, 0);

        float Excess(int slot) => slot < widths.Count ? Math.Max(0, widths[slot] * PieceScale - SlotScale * slots.First.Size.X) : 0;
    }

    /// <summary>Another picture comes, of these pieces.</summary>
    /// <param name="areLarge">Its cells are larger than usual.</param>
    public void Prepare(IReadOnlyCollection<SceneObject> pieces, bool areLarge)
    {
        largest = new(pieces.Max(static piece => piece.Size.X), pieces.Max(static piece => piece.Size.Y));
        widestPair = pieces.Select(static piece => piece.Size.X).OrderDescending().Take(2).Sum();
        slots = pieces.Count < ManyPieces ? (areLarge ? largeFirstSlot : firstSlot, slotBeside, nextSlot) : (smallFirstSlot, smallSlotBeside, smallNextSlot);
        ScrollToStart();
    }

    /// <summary>Makes room for the pieces that belong there now.</summary>
    /// <param name="widths">Theirs, in their order.</param>
    public void ChangeScorellViewContent(IReadOnlyList<float> widths)
    {
        this.widths = widths;
        var firstSeen = step == default ? 0 : (int)MathF.Round(Vector2.Distance(corner, Content.Position) / step.Length()) * slotsInLine;
        slotsInLine = slots.Beside.ActiveInTree ? 2 : 1;
        corner = new(View.Bounds.Min.X, View.Bounds.Max.Y);
        (start, step) = (View.PlaceOf(slots.First) - corner, DrawnStep);
        var isHorizontal = IsHorizontal;
        var lines = Math.Max(1, (widths.Count + slotsInLine - 1) / slotsInLine);
        if (!isHorizontal)
        {
            var height = PieceScale * largest.Y + Gap;
            step = new(0, -Math.Clamp((View.Size.Y - Gap) / lines, height, height + MoreGap));
            start.Y = -(height + Gap) / 2;
        }

        var way = Vector2.Normalize(step);
        var room = Math.Abs(Vector2.Dot(View.Size, way));
        var length = 2 * Vector2.Dot(start, way) + (lines - 1) * Spacing;
        if (length > room && length < room + Spacing / 2)
        {
            // All find room if they move together a little.
            length = room;
            step = way * room / lines;
            start += way * (room / lines / 2 - Vector2.Dot(start, way));
        }

        // In a window of another shape the same pieces are seen.
        var isAsBefore = isHorizontal == _scrollView.IsHorizontal;
        var scroll = isAsBefore ? _scrollView.Scroll : firstSeen / slotsInLine * step.Length();

        // Who sees the end may have been further on before a piece left.
        scrolled = isAsBefore && scroll > _scrollView.Length - 1 ? Math.Max(scrolled, scroll) : scroll;
        (_scrollView.IsHorizontal, Content.Position) = (isHorizontal, corner);
        Content.Size = isHorizontal ? new(length, View.Size.Y) : new(View.Size.X, length);
        _scrollView.FollowsHand = length > room;

        // A shorter content may have to move up. What lies in it stays where it is seen, and glides from there to its slot.
        _scrollView.Scroll = scrolled;
        foreach (var piece in Content.Children) piece.Position += way * (_scrollView.Scroll - scroll);
        setImageState();
    }

    public void ScrollToStart() => _scrollView.Scroll = scrolled = 0;

    public void ScrollBack() => ScrollBy(-2 * Spacing);

    public void ScrollOn() => ScrollBy(2 * Spacing);

    /// <summary>The point of the canvas where a slot is, or would just come into view.</summary>
    public Vector2 Seen(int index) => InView(Content.ToWorld(Slot(index)), Spacing / 2);

    /// <summary>That point of the canvas, or the nearest one in the part of the tray that is seen.</summary>
    public Vector2 InView(Vector2 point, float margin = 0)
    {
        var (place, seen) = (View.FromWorld(point), View.Bounds);
        return View.ToWorld(_scrollView.IsHorizontal
            ? place with { X = Math.Clamp(place.X, seen.Min.X + margin, seen.Max.X - margin) }
            : place with { Y = Math.Clamp(place.Y, seen.Min.Y + margin, seen.Max.Y - margin) });
    }

    /// <summary>A piece that is let go there goes back: on the tray, and between it and the window's edge.</summary>
    public bool Takes(Vector2 point)
    {
        var place = View.FromWorld(point);
        return _scrollView.IsHorizontal ? place.Y <= View.Bounds.Max.Y : place.X >= View.Bounds.Min.X;
    }

    protected override void OnCreated() => slots = (firstSlot, slotBeside, nextSlot);

    protected override void OnFrame(float seconds) => setImageState();

    /// <summary>An arrow shows where nearly a whole piece is hidden.</summary>
    private void setImageState()
    {
        leftImage.Active = _scrollView.Scroll > 0.9f * Spacing;
        rightImage.Active = _scrollView.Length - _scrollView.Scroll > 0.9f * Spacing;
    }

    private void ScrollBy(float way)
    {
        // Each of several quick clicks counts.
        var from = glide is { IsOver: false } ? goal : _scrollView.Scroll;
        goal = Math.Clamp(from + way, 0, _scrollView.Length);
        Content.StopTweens();
        glide = Content.Animate(_scrollView.Scroll, goal, ScrollTime, now => _scrollView.Scroll = now);
    }
}
