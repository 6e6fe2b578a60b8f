using System.Numerics;
using SkiaSharp;

namespace Patio.Engine;

/// <summary>
/// The running game: the tree of objects, its time, the pointer, the canvas. A host feeds it input and time and asks
/// it for a picture: the window program does, and <see cref="HeadlessHost"/> without any display.
/// </summary>
public sealed class Stage : IDisposable
{
    /// <summary>The design everything is drawn for. A window of other proportions shows more, never less.</summary>
    public static readonly Vector2 Design = new(1080, 1920);

    /// <summary>What drawings count by in a wide window: places on a canvas of this size.</summary>
    public static readonly Vector2 WideDesign = new(1920, 1080);

    /// <summary>A picture that took longer, a sleeping laptop for one, does not make the game jump.</summary>
    private const double LongestFrame = 0.1;

    /// <summary>A little less, for who wakes up late. Some of the game's steps look for what has changed meanwhile.</summary>
    private const double LongestSleep = 0.09;

    [ThreadStatic] private static Stage? current;

    private readonly Lineup steppers = new(static type => type.Steps);
    private readonly Lineup lateSteppers = new(static type => type.StepsLate);
    private readonly Lineup framers = new(static type => type.Frames);
    private readonly Lineup pauseListeners = new(static type => type.HearsPause);
    private readonly List<Component> starting = [];
    private readonly List<SceneObject> leaving = [];
    private readonly StageContext context;
    private readonly SynchronizationContext? outerContext = SynchronizationContext.Current;
    private bool toldStart;
    private bool isAway;
    private float footer;
    private double drawAgain = double.PositiveInfinity;
    private Vignette? drawnAgain;
    private double lastChange;
    private double nextMove = double.PositiveInfinity;

    public Stage(TimeProvider? clock = null)
    {
        current = this;
        Clock = clock ?? TimeProvider.System;
        Speaker = new SilentOutput(Clock);
        context = new StageContext(this);
        SynchronizationContext.SetSynchronizationContext(context);
        Game = new Timeline(this);
        Above = new Timeline(this);
        GameRoot = new SceneObject("game", this, Game);
        Kept = new SceneObject("kept", this, null);
        Scenes = new Scenes(this);
        Kept.AttachTo(GameRoot);
        Overlay = new SceneObject("overlay", this, Above);
        Pointer = new Pointer(this);
        Keyboard = new Keyboard(this);
        Texts = new Texts(this);
        Resize((int)Design.X, (int)Design.Y);
    }

    /// <summary>The stage of this thread. Only the game's own thread has one.</summary>
    public static Stage Current => current ??
        throw new InvalidOperationException("No game runs on this thread: bring the answer back with await or Post first");

    /// <summary>Wall clock and timers; a test turns it by hand.</summary>
    public TimeProvider Clock { get; }

    /// <summary>Silent until the host has a loudspeaker to give.</summary>
    public IAudioOutput Speaker { get; set; }

    public Timeline Game { get; }

    /// <summary>The time of the overlay, which goes on while the game is frozen.</summary>
    public Timeline Above { get; }

    public Scenes Scenes { get; }

    /// <summary>The parent of what survives a change of scene; drawn above the scenes.</summary>
    public SceneObject Kept { get; }

    /// <summary>The parent of what covers everything and goes on while the game stands still.</summary>
    public SceneObject Overlay { get; }

    public Pointer Pointer { get; }

    public Keyboard Keyboard { get; }

    public Texts Texts { get; }

    /// <summary>Called when the player lets go of a button: the moment for its sound.</summary>
    public Action<Button>? ButtonReleased { get; set; }

    /// <summary>What the player sees at this moment, from a host that shows him pictures. It stays until he asks for the next one.</summary>
    public Func<SKImage?>? LastPicture { get; set; }

    /// <summary>He goes on seeing that, whatever changes: what comes next is only painted meanwhile.</summary>
    public bool HoldsLastPicture
    {
        get;
        set
        {
            field = value;
            NeedsDrawing = true;
        }
    }

    /// <summary>The visible part of the canvas in canvas units: at least the design, more on one side of it.</summary>
    public Vector2 CanvasSize { get; private set; }

    /// <summary>Drawings lie in their wide arrangement.</summary>
    public bool IsWide { get; private set; }

    /// <summary>Pixels in one canvas unit.</summary>
    public float PixelScale { get; private set; }

    public Vector2 PixelSize { get; private set; }

    /// <summary>
    /// Canvas units at the lower edge of the window that the canvas leaves free, for a strip which must not cover anything. It
    /// lies below the canvas: objects of the overlay can stand there.
    /// </summary>
    public float Footer
    {
        get => footer;
        set
        {
            if (footer == value) return;
            footer = value;
            Fit();
        }
    }

    /// <summary>Set by whatever changes the picture; an untouched stage is not drawn again.</summary>
    public bool NeedsDrawing
    {
        get;
        set
        {
            field = value;
            Changed.Clear();
            IsStirring |= value;
        }
    } = true;

    /// <summary>How often time has passed. One turn may bring many steps, and is drawn after the last of them.</summary>
    public long Turns { get; private set; }

    /// <summary>Something was missing when the stage was last drawn, since its picture was still being made.</summary>
    public bool IsUnfinished { get; internal set; }

    /// <summary>
    /// For how many seconds the host may sleep if nobody touches anything: until something is due, and never while
    /// anything moves.
    /// </summary>
    public double Quiet
    {
        get
        {
            if (Above.RealSeconds - lastChange < 0.1) return 0;
            var due = Math.Min(IsFrozen ? LongestSleep : Game.Quiet, Above.Quiet);
            return Math.Max(0, Math.Min(LongestSleep, Math.Min(due, nextMove - Above.RealSeconds)));
        }
    }

    /// <summary>No steps, timers, tweens or touches below the overlay. See <see cref="Freeze"/>.</summary>
    public bool IsFrozen { get; private set; }

    /// <summary>The player doesn't see the game: the window is away, or the overlay covers it.</summary>
    public bool IsPaused { get; private set; }

    /// <summary>Takes the errors of callbacks, so that one of them does not end the game. Without it they are thrown.</summary>
    public Action<Exception>? Faulted { get; set; }

    /// <summary>The canvas has another size: whoever hangs on its edges moves.</summary>
    public event Action? Resized;

    /// <summary>Comes first, for what others measure from.</summary>
    internal event Action? Fitted;

    /// <summary>The window lost the focus: a good moment to save, no reason to stop.</summary>
    public event Action? FocusLost;

    /// <summary>The player looks at the window again.</summary>
    public event Action? FocusGained;

    /// <summary>How much more sun falls on what is just being drawn.</summary>
    internal float Light { get; set; }

    internal SceneObject GameRoot { get; }

    /// <summary>Where the canvas has its origin, in pixels from the upper left corner of the window.</summary>
    internal Vector2 Middle => new(PixelSize.X / 2, (PixelSize.Y - Footer * PixelScale) / 2);

    /// <summary>Something has changed since the last turn that may go on at any moment: the host must not sleep now.</summary>
    internal bool IsStirring { get; set; }

    /// <summary>The walls that may hide all behind them.</summary>
    internal List<Cover> Covers { get; } = [];

    /// <summary>What needs drawing lies all in these; none means the whole screen.</summary>
    internal List<Vignette> Changed { get; } = [];

    /// <summary>
    /// What has kept its place for so many seconds rests, and deserves a picture made for just this place. Less, and a
    /// hand that stops for a moment or a cat that breathes would have new ones made all the time.
    /// </summary>
    internal double RestTime { get; set; } = 0.2;

    public void Resize(int width, int height)
    {
        var size = new Vector2(Math.Max(1, width), Math.Max(1, height));
        if (size == PixelSize) return;
        PixelSize = size;
        Fit();
    }

    /// <summary>The first object of that name in all open scenes and in what outlives them. Hidden ones count.</summary>
    public SceneObject? Find(string name) => GameRoot.Find(name) ?? Overlay.Find(name);

    /// <summary>All components of a kind in all open scenes and in what outlives them; hidden ones on request.</summary>
    public List<T> GetAll<T>(bool hiddenToo = false) where T : class
    {
        var found = GameRoot.GetAll<T>(hiddenToo);
        found.AddRange(Overlay.GetAll<T>(hiddenToo));
        return found;
    }

    /// <summary>From a pixel of the window (from its upper left corner) to the canvas.</summary>
    public Vector2 FromPixels(Vector2 pixel) => (pixel - Middle) * new Vector2(1, -1) / PixelScale;

    public Vector2 ToPixels(Vector2 point) => point * new Vector2(1, -1) * PixelScale + Middle;

    /// <summary>Lets the time of one picture pass: input first, then the game's steps, then what moves.</summary>
    public void Advance(double seconds)
    {
        current = this;
        seconds = Math.Clamp(seconds, 0, LongestFrame);
        nextMove = double.PositiveInfinity;
        if (!IsFrozen) context.Drain();
        Pointer.Deliver();
        Keyboard.Deliver();
        if (IsFrozen) Game.MakeUp();
        else Game.Advance(seconds);
        Above.Advance(seconds);
        if (!IsFrozen) Frame(Game, seconds);
        Frame(Above, seconds);
        DestroyLeaving();
        Pointer.Look();
        if (IsStirring) lastChange = Above.RealSeconds;
        if (Above.RealSeconds >= drawAgain)
        {
            drawAgain = double.PositiveInfinity;
            Change(drawnAgain);
        }

        IsStirring = false;
        Turns++;
    }

    /// <summary>Runs an action on the game's thread at the start of its next frame.</summary>
    public void Post(Action action) => context.Post(static call => ((Action)call!)(), action);

    /// <summary>Tells the game that the player has left the window (minimised, closed) or come back.</summary>
    public void Pause(bool paused)
    {
        isAway = paused;
        NoteWhetherSeen();
    }

    /// <summary>
    /// The overlay covers the game. The game hears that it is left, then stands still with all that it plays, and knows
    /// nothing of the span until <see cref="Thaw"/>.
    /// </summary>
    public void Freeze()
    {
        if (IsFrozen) return;
        NoteWhetherSeen(covered: true);
        IsFrozen = true;
        Speaker.Hold(true);
    }

    public void Thaw()
    {
        if (!IsFrozen) return;
        IsFrozen = false;
        Speaker.Hold(false);
        NoteWhetherSeen();
    }

    public void LoseFocus() => FocusLost?.Invoke();

    public void GainFocus() => FocusGained?.Invoke();

    public void Dispose()
    {
        GameRoot.DestroyNow();
        Overlay.DestroyNow();
        SynchronizationContext.SetSynchronizationContext(outerContext);
        if (current == this) current = null;
    }

    /// <summary>That object looks different now, if anybody can see it.</summary>
    internal void Change(SceneObject target)
    {
        var isKnown = NeedsDrawing && Changed.Count == 0;
        if ((isKnown && IsStirring) || IsHidden(target)) return;
        IsStirring = true;
        if (!isKnown) Change(Vignette.Around(target));
    }

    /// <summary>Whatever moves by itself tells in each turn when it goes on, so that the host may sleep until then.</summary>
    internal void MoveIn(double seconds) => nextMove = Math.Min(nextMove, Above.RealSeconds + seconds);

    /// <summary>Asks for another picture when what moves now may have come to rest.</summary>
    internal void DrawLater(SceneObject moving)
    {
        var place = Vignette.Around(moving);
        drawnAgain = double.IsInfinity(drawAgain) || drawnAgain == place ? place : null;
        drawAgain = Math.Min(drawAgain, Above.RealSeconds + RestTime);
    }

    /// <summary>It lies behind a page, or in something that has faded away.</summary>
    private static bool IsHidden(SceneObject target)
    {
        for (var at = target; at is not null; at = at.Parent)
        {
            if (at.IsCovered || (at != target && at.Get<Group>() is { Enabled: true, Alpha: <= 0 })) return true;
        }

        return false;
    }

    private void Change(Vignette? place)
    {
        if (NeedsDrawing && Changed.Count == 0) return;
        if (place is null || !NeedsDrawing) NeedsDrawing = true;
        if (place is not null && !Changed.Contains(place)) Changed.Add(place);
    }

    /// <summary>Runs a callback so that its error hurts nobody else.</summary>
    internal void Guard<T>(T subject, Action<T> call)
    {
        try
        {
            call(subject);
        }
        catch (Exception exception) when (Faulted is not null)
        {
            Report(exception);
        }
    }

    internal void Report(Exception exception)
    {
        if (Faulted is null) System.Runtime.ExceptionServices.ExceptionDispatchInfo.Throw(exception);
        Faulted(exception);
    }

    internal void Enlist(Component component)
    {
        var type = ComponentType.Of(component.GetType());
        if (!component.IsStarted) starting.Add(component);
        steppers.Add(component, type);
        lateSteppers.Add(component, type);
        framers.Add(component, type);
        pauseListeners.Add(component, type);
    }

    internal void Discharge(Component component)
    {
        var type = ComponentType.Of(component.GetType());
        starting.Remove(component);
        steppers.Remove(component, type);
        lateSteppers.Remove(component, type);
        framers.Remove(component, type);
        pauseListeners.Remove(component, type);
    }

    internal void DestroyLater(SceneObject target)
    {
        if (!target.IsDestroyed && !leaving.Contains(target)) leaving.Add(target);
    }

    internal void Step(Timeline time)
    {
        StartNew(time);
        steppers.Run(this, time, 0, static (component, _) => component.OnStep());
        time.RunWaiting();

        // Who came to life since the step began is not started yet.
        lateSteppers.Run(this, time, 0, static (component, _) =>
        {
            if (component.IsStarted) component.OnLateStep();
        });
        time.RunFrameEnd();
        DestroyLeaving();
        if (toldStart || time != Game) return;
        toldStart = true;
        TellPause();
    }

    private void Fit()
    {
        var wasWide = IsWide;
        IsWide = PixelSize.X >= 1.25f * PixelSize.Y;
        PixelScale = IsWide ? PixelSize.Y / (WideDesign.Y + footer) : Math.Min(PixelSize.X / Design.X, PixelSize.Y / (Design.Y + footer));
        CanvasSize = PixelSize / PixelScale - new Vector2(0, footer);
        NeedsDrawing = true;
        if (IsWide != wasWide)
        {
            GameRoot.Rearrange();
            Overlay.Rearrange();
        }

        Pointer.Fit();
        Fitted?.Invoke();
        Resized?.Invoke();
    }

    private void NoteWhetherSeen(bool covered = false)
    {
        var paused = isAway || IsFrozen || covered;
        if (IsPaused == paused) return;
        IsPaused = paused;
        TellPause();
    }

    private void Frame(Timeline time, double seconds) => framers.Run(this, time, (float)seconds, static (component, passed) =>
    {
        if (component.IsStarted) component.OnFrame(passed);
    });

    /// <summary>Everybody hears it, frozen or not: it is the moment to save.</summary>
    private void TellPause() => pauseListeners.Run(this, null, IsPaused ? 1f : 0f, static (component, flag) => component.OnPaused(flag > 0));

    /// <summary>Whatever has just come to life, instead of within the next step.</summary>
    internal void StartNew()
    {
        if (!IsFrozen) StartNew(Game);
        StartNew(Above);
    }

    internal void StartNew(Timeline time)
    {
        // What a start brings to life starts in the same frame.
        for (var i = 0; i < starting.Count;)
        {
            var component = starting[i];
            if (component.Time != time)
            {
                i++;
                continue;
            }

            starting.RemoveAt(i);
            component.IsStarted = true;
            Guard(component, static started => started.OnStarted());
            i = 0;
        }
    }

    private void DestroyLeaving()
    {
        for (var i = 0; i < leaving.Count; i++) leaving[i].DestroyNow();
        leaving.Clear();
    }
}
