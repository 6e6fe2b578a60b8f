using System.Numerics;

namespace Patio.Engine;

/// <summary>
/// Turns what the window reports (in pixels, from its upper left corner) into events on objects. The topmost object
/// that catches touches wins, and the event climbs from there to the first ancestor that handles it.
/// </summary>
public sealed class Pointer
{
    /// <summary>Canvas units that a hand may tremble. Beyond that it moves, and drags what it holds.</summary>
    internal const float Tremble = 12;

    private const float SecondsToLight = 0.12f;

    /// <summary>Until a hand can have noticed that there is something else below it now.</summary>
    private const double SecondsToNotice = 0.3;

    /// <summary>From the first half of a double click to the second. Whoever presses every half second means each press.</summary>
    internal const double SecondsOfDoubleClick = 0.45;

    /// <summary>Whoever presses one button again and again doesn't wait longer. After that he has turned to what lies there now.</summary>
    private const double SecondsToRepeat = 1;

    private readonly Stage stage;
    private readonly Queue<Input> inputs = [];
    private Press? press;
    private Press? unheard;
    private SceneObject? lit;
    private bool isInWindow;
    private Vector2? pixel;

    /// <summary>What a click would reach where the pointer is, and since when if it has come to the pointer, not the pointer to it.</summary>
    private (SceneObject? Target, Vector2 Point, double Since) below = (null, new(float.PositiveInfinity), double.NegativeInfinity);

    /// <summary>The last press that met what it was meant for.</summary>
    private (SceneObject? Target, double Time) meant = (null, double.NegativeInfinity);

    private Surprise? surprise;

    internal Pointer(Stage stage) => this.stage = stage;

    private enum Kind { Move, Press, Release, Wheel, Leave }

    private double Now => stage.Above.RealSeconds;

    /// <summary>Where the pointer is on the canvas.</summary>
    public Vector2 Position { get; private set; }

    /// <summary>The primary pointer is held, on an object or not.</summary>
    public bool IsDown { get; private set; }

    /// <summary>
    /// How often it was pressed, the second halves of double clicks not counted. Whoever asks only once in a step would miss a quick
    /// click with <see cref="IsDown"/>.
    /// </summary>
    public int Presses { get; private set; }

    /// <summary>It rests on something to press or to pick up, or holds it.</summary>
    public bool IsHand { get; private set; }

    /// <summary>The object that the held pointer is moving.</summary>
    public SceneObject? Dragged => press?.Dragging == true ? press.DragTarget : null;

    public void Move(Vector2 pixel, int id = 0) => inputs.Enqueue(new(Kind.Move, id, pixel, default));

    public void Down(Vector2 pixel, int id = 0) => inputs.Enqueue(new(Kind.Press, id, pixel, default));

    public void Up(Vector2 pixel, int id = 0) => inputs.Enqueue(new(Kind.Release, id, pixel, default));

    public void Wheel(Vector2 pixel, Vector2 amount) => inputs.Enqueue(new(Kind.Wheel, 0, pixel, amount));

    /// <summary>It is outside the window, or was a finger that has been lifted: it rests on nothing.</summary>
    public void Leave() => inputs.Enqueue(new(Kind.Leave, 0, default, default));

    /// <summary>The topmost object at that point that catches touches.</summary>
    public SceneObject? ObjectAt(Vector2 point) =>
        HitTest.Find(stage.Overlay, point) ?? (stage.IsFrozen ? null : HitTest.Find(stage.GameRoot, point));

    /// <summary>That object has opened by itself. In its first moment it is pressed only by who has seen it.</summary>
    /// <param name="isQuestion">It grows out of a button that was pressed. Then the second half of a double click is no answer.</param>
    public void Surprise(SceneObject target, bool isQuestion = false) => surprise = new(target, Position, Now, isQuestion);

    /// <summary>A click in the middle of that object would reach it.</summary>
    internal bool CanClick(SceneObject target) =>
        target.ActiveInTree && Handler<IPointerClick>(ObjectAt(target.ToWorld(target.Bounds.Center))) == target && surprise?.Covers(target, Now, isKey: true) != true;

    /// <summary>The canvas has changed below a pointer that stands still. Whoever is dragged must not take that for a movement.</summary>
    internal void Fit()
    {
        if (pixel is not { } place) return;
        var shift = stage.FromPixels(place) - Position;
        Position += shift;
        press?.Start += shift;
    }

    /// <summary>Looks again at what it rests on. Things come, go and move below a pointer that stands still.</summary>
    internal void Look(bool hasMoved = false)
    {
        if (press is not null) return;
        var target = ObjectAt(Position);
        NoteWhatIsBelow(target, hasMoved);
        Rest(isInWindow ? target : null);
    }

    /// <summary>Hands out what came in since the last frame.</summary>
    internal void Deliver()
    {
        if (unheard is { } late && !IsOutOfReach(late.Target))
        {
            unheard = null;
            Release(late, late.Last);
        }

        while (inputs.TryDequeue(out var input))
        {
            // Many small moves between two pictures are one.
            while (input.Kind == Kind.Move && inputs.TryPeek(out var next) && next.Kind == Kind.Move && next.Id == input.Id)
                input = inputs.Dequeue();
            Handle(input);
        }
    }

    private void Handle(Input input)
    {
        isInWindow = input.Kind != Kind.Leave;
        if (!isInWindow)
        {
            Look();
            return;
        }

        // A second pointer does nothing while the first one is at work.
        if (press is not null && input.Id != press.Id && input.Kind != Kind.Wheel) return;
        pixel = input.Pixel;
        var position = stage.FromPixels(input.Pixel);
        var delta = position - Position;
        Position = position;
        surprise?.Follow(position, Now);
        var pointer = new PointerEvent(input.Id, position, press?.Start ?? position, delta, input.Pixel, press?.Seconds(stage) ?? 0);
        switch (input.Kind)
        {
            case Kind.Press:
                IsDown = true;
                if (press is null) Begin(pointer);
                break;
            case Kind.Release:
                IsDown = false;
                LetGo(pointer);
                Look();
                break;
            case Kind.Wheel:
                Turn(pointer, input.Wheel);
                break;
            case Kind.Move:
                if (press is null) Look(hasMoved: true);
                else Drag(pointer);
                break;
        }
    }

    /// <summary>A method of its own, or its closure would cost memory at every movement.</summary>
    private void Turn(in PointerEvent pointer, Vector2 amount)
    {
        if (Handler<IPointerWheel>(ObjectAt(pointer.Position)) is { } wheel)
            Tell<IPointerWheel>(wheel, pointer, (handler, at) => handler.OnWheel(at, amount));
    }

    private void Begin(in PointerEvent pointer)
    {
        var target = ObjectAt(pointer.Position);
        NoteWhatIsBelow(target, hasMoved: pointer.Delta != Vector2.Zero);
        var (click, down) = (Handler<IPointerClick>(target), Handler<IPointerDown>(target));

        // Nobody has chosen what the first half of a double click has brought below the pointer, or what came there a moment ago.
        var isSecondHalf = below.Since >= meant.Time && Now - meant.Time < SecondsOfDoubleClick;
        var isMeant = !isSecondHalf && Now - below.Since >= SecondsToNotice && surprise?.Covers(click, Now) != true;
        if (isMeant) meant = (click, Now);
        if (!isSecondHalf) Presses++;
        if (target is null) return;

        Rest(target);
        press = new Press(pointer.Id, pointer.Position, target, Now)
        {
            UpTarget = Handler<IPointerUp>(target),
            ClickTarget = isMeant ? click : null,
            DragTarget = Handler<IPointerDrag>(target),
            Last = pointer,
        };

        // A button that gives way and does nothing would seem broken.
        if (isMeant || down != click) Tell<IPointerDown>(down, pointer, static (handler, at) => handler.OnPointerDown(at));
    }

    /// <summary>
    /// A hand that has gone a short way, as onto the rim of a button, has chosen what it meets there, too. But it may also tremble.
    /// What comes back right after it was pressed is chosen already.
    /// </summary>
    private void NoteWhatIsBelow(SceneObject? target, bool hasMoved)
    {
        target = Handler<IPointerClick>(target);
        if (Vector2.Distance(Position, below.Point) >= Tremble) below = (target, Position, double.NegativeInfinity);
        else if (target is not null && target == meant.Target && Now - meant.Time < SecondsToRepeat) below = (target, below.Point, double.NegativeInfinity);
        else if (target != below.Target) below = (target, below.Point, hasMoved ? below.Since : Now);
    }

    private void Drag(in PointerEvent pointer)
    {
        press!.Last = pointer;
        if (press.DragTarget is not { } target || IsOutOfReach(target)) return;
        if (!press.Dragging)
        {
            if (Vector2.Distance(press.Start, pointer.Position) < Tremble) return;
            press.Dragging = true;
            Light(null);

            // The first step of a drag covers the way since the press, or the object would lag behind by it.
            var first = pointer with { Delta = pointer.Position - press.Start };
            Tell<IPointerDrag>(target, first, static (handler, at) => handler.OnDragBegin(at));
            if (press is not null) Tell<IPointerDrag>(target, first, static (handler, at) => handler.OnDrag(at));
            return;
        }

        Tell<IPointerDrag>(target, pointer, static (handler, at) => handler.OnDrag(at));
    }

    private void LetGo(in PointerEvent pointer)
    {
        if (press is not { } ended) return;
        press = null;
        if (!IsOutOfReach(ended.Target))
        {
            Release(ended, pointer);
            return;
        }

        // What was pressed before the game froze hears of it when time goes on. The pointer is free for the overlay.
        ended.Last = pointer;
        unheard = ended;
    }

    /// <summary>Up comes before the end of the drag: a piece decides on the first what the second one carries out.</summary>
    private void Release(Press ended, in PointerEvent pointer)
    {
        Tell<IPointerUp>(ended.UpTarget, pointer, static (handler, at) => handler.OnPointerUp(at));

        // What was pressed may have moved away under a hand that has stayed.
        var hasStayed = Vector2.Distance(ended.Start, pointer.Position) < Tremble;
        if (ended.Dragging)
            Tell<IPointerDrag>(ended.DragTarget, pointer, static (handler, at) => handler.OnDragEnd(at));
        else if (ended.ClickTarget is { } click && (Handler<IPointerClick>(ObjectAt(pointer.Position)) == click || (hasStayed && CanClick(click))))
            Tell<IPointerClick>(click, pointer, static (handler, at) => handler.OnPointerClick(at));
    }

    private void Rest(SceneObject? target)
    {
        target = Handler<IPressable>(target);
        if (target?.Get<IPressable>() is { CanBePressed: false }) target = null;
        IsHand = target is not null;
        Light(target is null || IsBackground(target) ? null : target);
    }

    /// <summary>A click anywhere presses it: a dusk behind a popup, say. It would light up with all of the window.</summary>
    private bool IsBackground(SceneObject target) =>
        MathF.Abs(target.World.GetDeterminant()) * target.Size.X * target.Size.Y > 0.5f * stage.CanvasSize.X * stage.CanvasSize.Y;

    private void Light(SceneObject? target)
    {
        if (target == lit) return;
        if (lit is not null) Fade(lit, 0);
        if (target is not null) Fade(target, 1);
        lit = target;

        // It belongs to the overlay, for the game stops all that moves a piece when a hand lifts it. Of two such tweens the
        // later one shows last and ends last.
        void Fade(SceneObject changed, float light) =>
            stage.Overlay.Animate(changed.Light, light, SecondsToLight, now => changed.Light = now);
    }

    private bool IsOutOfReach(SceneObject target) => stage.IsFrozen && !target.IsWithin(stage.Overlay);

    private static SceneObject? Handler<T>(SceneObject? target) where T : class, IPointerHandler
    {
        for (; target is not null; target = target.Parent)
        {
            if (target.Get<Group>() is { Enabled: true, Interactable: false }) return null;
            if (target.ComponentList.Exists(static component => component is T && component.Enabled) && HitTest.IsInteractable(target)) return target;
        }

        return null;
    }

    private void Tell<T>(SceneObject? target, in PointerEvent pointer, Action<T, PointerEvent> call) where T : class
    {
        if (target is not { ActiveInTree: true }) return;
        var components = target.ComponentList;
        for (var i = 0; i < components.Count; i++)
        {
            if (components[i] is T handler && components[i].Enabled)
                stage.Guard((handler, pointer, call), static told => told.call(told.handler, told.pointer));
        }
    }

    private readonly record struct Input(Kind Kind, int Id, Vector2 Pixel, Vector2 Wheel);

    private sealed class Press(int id, Vector2 start, SceneObject target, double since)
    {
        public int Id => id;

        public Vector2 Start { get; set; } = start;

        public SceneObject Target => target;

        public SceneObject? UpTarget { get; init; }

        public SceneObject? ClickTarget { get; init; }

        public SceneObject? DragTarget { get; init; }

        public bool Dragging { get; set; }

        public PointerEvent Last { get; set; }

        public float Seconds(Stage stage) => (float)(stage.Above.RealSeconds - since);
    }
}
