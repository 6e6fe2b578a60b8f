using System.Numerics;
using Patio.Engine;

namespace PuzzleGame;

/// <summary>The tray: a strip of slots that scrolls when there are more pieces than it can show.</summary>
public sealed class PuzzleBottomManager : Component
{
    /// <summary>Between two slots.</summary>
    private const float BlockGroupSpacing = 250;

    private const float FirstSlot = 160;

    /// <summary>As many find room side by side if they move together a little.</summary>
    private const int Fitting = 4;

    private const float ScrollTime = 0.3f;

    [FromDrawing("tray-view")] private ScrollView _scrollView = null!;
    [FromDrawing("tray-arrow-left")] private SceneObject leftImage = null!;
    [FromDrawing("tray-arrow-right")] private SceneObject rightImage = null!;

    private int count;

    /// <summary>On the way to where an arrow leads.</summary>
    private Motion? glide;
    private float goal;

    public SceneObject Content => _scrollView.Content;

    /// <summary>Where a slot is in the content.</summary>
    public Vector2 Slot(int index) => new(count == Fitting ? Content.Size.X * (index + 0.5f) / Fitting : FirstSlot + BlockGroupSpacing * index, 0);

    /// <summary>Makes room for that many pieces.</summary>
    public void ChangeScorellViewContent(int pieces)
    {
        count = pieces;
        var scroll = _scrollView.Scroll;
        Content.Size = new(pieces == Fitting ? _scrollView.Owner.Size.X : BlockGroupSpacing * (pieces - 1) + 2 * FirstSlot, Content.Size.Y);
        _scrollView.FollowsHand = pieces > Fitting;

        // A shorter content may have to move up. What lies in it stays where it is seen, and glides from there to its slot.
        _scrollView.Scroll = scroll;
        foreach (var piece in Content.Children) piece.X += _scrollView.Scroll - scroll;
        setImageState();
    }

    public void ScrollToStart() => _scrollView.Scroll = 0;

    public void ScrollLeft() => ScrollBy(-2 * BlockGroupSpacing);

    public void ScrollRight() => ScrollBy(2 * BlockGroupSpacing);

    /// <summary>The point of the canvas where a slot is, or would just come into view.</summary>
    public Vector2 Seen(int index) => InView(Content.ToWorld(Slot(index)), BlockGroupSpacing / 2);

    /// <summary>That point of the canvas, or the nearest one in the strip that is seen.</summary>
    public Vector2 InView(Vector2 point, float margin = 0)
    {
        var view = _scrollView.Owner;
        var place = view.FromWorld(point);
        return view.ToWorld(place with { X = Math.Clamp(place.X, view.Bounds.Min.X + margin, view.Bounds.Max.X - margin) });
    }

    public bool IsUnder(Vector2 point) => _scrollView.Owner.FromWorld(point).Y <= _scrollView.Owner.Bounds.Max.Y;

    protected override void OnFrame(float seconds) => setImageState();

    /// <summary>An arrow shows where nearly a whole piece is hidden.</summary>
    private void setImageState()
    {
        leftImage.Active = _scrollView.Scroll > 0.9f * BlockGroupSpacing;
        rightImage.Active = _scrollView.Length - _scrollView.Scroll > 0.9f * BlockGroupSpacing;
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
