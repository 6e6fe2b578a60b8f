using System.Diagnostics.CodeAnalysis;

namespace Patio.Engine;

/// <summary>
/// What makes a scene object do something. Its life: created → enabled → <i>the caller's next lines run</i> →
/// started (once, before its first frame) → every frame → late step → disabled → destroyed.
/// </summary>
/// <remarks>An object that is not active yet is created when it becomes active for the first time.</remarks>
public abstract class Component
{
    private List<Routine>? routines;
    private List<(Action Leave, bool EndsWhenDisabled)>? ties;
    private bool enabled = true;
    private bool isEnabling;

    public SceneObject Owner { get; internal set; } = null!;

    /// <summary>True once the object is gone. Fields can still be read, so that a late answer may look at them.</summary>
    public bool IsDestroyed { get; internal set; }

    /// <summary>The time of this object's part of the stage: an overlay goes on while the game stands still.</summary>
    public Timeline Time => Owner.Timeline;

    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value) return;
            enabled = value;
            if (Owner is not { ActiveInTree: true } || IsDestroyed) return;
            Owner.Stage.NeedsDrawing = true;
            if (value) Awaken();
            else Rest();
        }
    }

    internal bool IsCreated { get; private set; }

    /// <summary>Enabled, active and told so.</summary>
    internal bool IsRunning { get; private set; }

    internal bool IsStarted { get; set; }

    protected internal virtual void OnCreated() { }

    protected internal virtual void OnEnabled() { }

    protected internal virtual void OnStarted() { }

    /// <summary>Sixty times a second, whatever the display does.</summary>
    protected internal virtual void OnStep() { }

    /// <summary>After all <see cref="OnStep"/> of the same step.</summary>
    protected internal virtual void OnLateStep() { }

    /// <summary>Once for each picture, at the display's own rate: for what must not lag behind the hand.</summary>
    protected internal virtual void OnFrame(float seconds) { }

    protected internal virtual void OnDisabled() { }

    protected internal virtual void OnDestroyed() { }

    /// <summary>True when the window is minimised or closed, false on return and once at the start.</summary>
    protected internal virtual void OnPaused(bool paused) { }

    /// <summary>
    /// A copy was made of this component's object, which may be in the middle of something: what it has done to places
    /// and sizes so far has to be undone there.
    /// </summary>
    internal virtual void OnCopied(Component copy, IReadOnlyDictionary<SceneObject, SceneObject> copies) { }

    public T? Get<T>() where T : class => Owner.Get<T>();

    /// <summary>
    /// Runs the steps up to their first wait at once, the rest as the waits end. Stops for good when the object is
    /// deactivated or destroyed; disabling this component alone does not stop it.
    /// </summary>
    public Routine Run(IEnumerator<Wait> steps)
    {
        var routine = new Routine(this, steps);
        if (!Owner.ActiveInTree || Owner.IsDestroyed)
        {
            routine.Stop();
            return routine;
        }

        (routines ??= []).Add(routine);
        Time.Start(routine);
        return routine;
    }

    public void StopRoutines()
    {
        if (routines is null) return;
        foreach (var routine in routines.ToArray()) routine.Stop();
        routines.Clear();
    }

    /// <summary>A delayed call that survives deactivation and dies with the object.</summary>
    public void After(float seconds, Action call, string? name = null) => Time.Add(new DelayedCall(this, call, name, seconds, 0, false));

    /// <summary>A call that repeats until it is cancelled or the object is destroyed.</summary>
    public void Every(float first, float interval, Action call, string? name = null) =>
        Time.Add(new DelayedCall(this, call, name, first, interval, false));

    /// <summary>Drops the delayed calls of that name, or all of this component's.</summary>
    public void CancelCalls(string? name = null) => Time.Cancel(this, name);

    /// <summary>
    /// Hears an event until its time is over: from <see cref="OnEnabled"/> until the component is disabled, from anywhere
    /// else until it is destroyed.
    /// <code>Listen(call => sender.Moved += call, call => sender.Moved -= call, Follow);</code>
    /// </summary>
    public void Listen<T>(Action<T> join, Action<T> leave, T handler) where T : Delegate
    {
        // Its own OnEnabled may have hidden the object already: then nobody would ever end this.
        if (IsDestroyed || (isEnabling && !IsRunning)) return;
        join(handler);
        (ties ??= []).Add((() => leave(handler), isEnabling));
    }

    /// <summary>Sets a field that changes the picture. False if it had that value already.</summary>
    private protected bool SetSeen<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return false;
        field = value;
        Owner?.Stage.Change(Owner);
        return true;
    }

    internal void Forget(Routine routine) => routines?.Remove(routine);

    internal void Create()
    {
        if (IsCreated) return;
        IsCreated = true;
        ComponentType.Of(GetType()).Bind(this);
        Owner.Stage.Guard(this, static component => component.OnCreated());
    }

    internal void Awaken()
    {
        Create();
        if (IsRunning || !enabled || IsDestroyed || !Owner.ActiveInTree) return;
        IsRunning = true;
        Owner.Stage.Enlist(this);
        isEnabling = true;
        Owner.Stage.Guard(this, static component => component.OnEnabled());
        isEnabling = false;
    }

    internal void Rest()
    {
        if (!IsRunning) return;
        IsRunning = false;
        Owner.Stage.Discharge(this);
        LeaveAll(disabledOnly: true);
        Owner.Stage.Guard(this, static component => component.OnDisabled());
    }

    internal void End()
    {
        if (IsDestroyed) return;
        Rest();
        StopRoutines();
        if (IsCreated) Owner.Stage.Guard(this, static component => component.OnDestroyed());
        LeaveAll(disabledOnly: false);
        IsDestroyed = true;
    }

    private void LeaveAll(bool disabledOnly)
    {
        if (ties is null) return;
        var over = ties.FindAll(tie => tie.EndsWhenDisabled || !disabledOnly);
        ties.RemoveAll(over.Contains);
        foreach (var (leave, _) in over) Owner.Stage.Guard(leave, static call => call());
    }
}

public static class Existence
{
    /// <summary>False for nothing and for what has been destroyed: the test before a late answer touches a scene.</summary>
    public static bool Exists([NotNullWhen(true)] this Component? component) => component is { IsDestroyed: false };

    /// <inheritdoc cref="Exists(Component?)"/>
    public static bool Exists([NotNullWhen(true)] this SceneObject? target) => target is { IsDestroyed: false };
}
