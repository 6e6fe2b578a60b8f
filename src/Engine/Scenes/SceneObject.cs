using System.Numerics;

namespace Patio.Engine;

/// <summary>
/// A thing in the tree of the stage: a place, a size and components. The order of siblings is the order of drawing.
/// Positions count upwards from the parent's origin, in canvas units; turns are degrees against the clock.
/// </summary>
public sealed partial class SceneObject
{
    private readonly List<SceneObject> children = [];
    private readonly List<Component> components = [];
    private readonly Timeline? timeline;
    private Vector2 position;
    private Vector2 scale = Vector2.One;
    private Vector2 size;
    private float rotation;
    private (float Scale, float Depth) pressed = (1, 0);
    private float light;
    private Vector2 shift;
    private bool active = true;

    /// <summary>A new object below that parent, or else in the open scene.</summary>
    public SceneObject(string name, SceneObject? parent = null)
        : this(name, Stage.Current, null) => Attach(parent ?? Stage.Scenes.Root, Matrix3x2.Identity, false);

    /// <summary>A root or a template: it stands in no tree until somebody puts it there.</summary>
    internal SceneObject(string name, Stage stage, Timeline? timeline)
    {
        Name = name;
        Stage = stage;
        this.timeline = timeline;
        ActiveInTree = timeline is not null;
    }

    public string Name { get; set; }

    public Stage Stage { get; }

    public SceneObject? Parent { get; private set; }

    public IReadOnlyList<SceneObject> Children => children;

    public IReadOnlyList<Component> Components => components;

    /// <summary>Where it was drawn ("popup.svg, line 40"), for the text of an error.</summary>
    public string? Origin { get; set; }

    public bool IsDestroyed { get; private set; }

    /// <summary>Touches end here, or at the first ancestor that handles them, even if nothing is to be seen.</summary>
    public bool CatchesTouches { get; set; }

    public Vector2 Position
    {
        get => position;
        set => Change(ref position, value);
    }

    public float X
    {
        get => position.X;
        set => Position = new(value, position.Y);
    }

    public float Y
    {
        get => position.Y;
        set => Position = new(position.X, value);
    }

    public Vector2 Scale
    {
        get => scale;
        set => Change(ref scale, value);
    }

    public float Rotation
    {
        get => rotation;
        set => Change(ref rotation, value);
    }

    public Vector2 Size
    {
        get => Wide?.Size is { } wide && Stage.IsWide ? wide : size;
        set
        {
            if (Wide?.Size is null || !Stage.IsWide)
            {
                Change(ref size, value);
            }
            else if (Wide.Size != value)
            {
                Wide = Wide with { Size = value };
                Stage.Change(this);
            }
        }
    }

    /// <summary>How it gives way under a finger. On top of its own place and scale, so that it never disturbs who moves these.</summary>
    internal (float Scale, float Depth) Pressed
    {
        get => pressed;
        set => Change(ref pressed, value);
    }

    /// <summary>It was left out of the latest picture, since a <see cref="Cover"/> hides it.</summary>
    internal bool IsCovered { get; set; }

    /// <summary>How many of its children, from the first one on, the next picture leaves out for that reason.</summary>
    internal int CoveredChildren { get; set; }

    internal WideArrangement? Wide { get; set; }

    /// <summary>
    /// It is drawn at whole pixels wherever it is. What scrolls, or is large and follows the hand, would else need pictures for each
    /// fraction, and those that it has take several times as long to draw between two pixels.
    /// </summary>
    public bool KeepsToPixels { get; set; }

    /// <summary>How far an <see cref="Anchor"/> has taken it with the window's edge. On top of its own place, too.</summary>
    internal Vector2 Shift
    {
        get => shift;
        set => Change(ref shift, value);
    }

    /// <summary>How much more sun it catches, with all below it: 0 as drawn, 1 under the pointer.</summary>
    internal float Light
    {
        get => light;
        set => Change(ref light, value);
    }

    /// <summary>Where the origin lies in the object's own rectangle: (0, 0) its lower left corner, (1, 1) the upper right one.</summary>
    public Vector2 Pivot { get; set; } = new(0.5f);

    /// <summary>The rectangle that it covers, around its own origin.</summary>
    public Box Bounds => new(-Pivot * Size, (Vector2.One - Pivot) * Size);

    /// <summary>Its own flag. Only <see cref="ActiveInTree"/> tells whether it lives.</summary>
    public bool Active
    {
        get => active;
        set
        {
            if (active == value) return;
            active = value;
            Stage.Change(this);
            Refresh();
        }
    }

    public bool ActiveInTree { get; private set; }

    /// <summary>The clock that rules this part of the tree.</summary>
    public Timeline Timeline
    {
        get
        {
            var top = this;
            while (top.Parent is { } parent) top = parent;
            return top.timeline ?? Stage.Game;
        }
    }

    /// <summary>Its place among its siblings: the last one is drawn on top. An index past the end means last.</summary>
    public int SiblingIndex
    {
        get => Parent?.children.IndexOf(this) ?? 0;
        set
        {
            if (Parent is null) return;
            Parent.children.Remove(this);
            Parent.children.Insert(Math.Clamp(value, 0, Parent.children.Count), this);
            Stage.NeedsDrawing = true;
        }
    }

    internal List<SceneObject> ChildList => children;

    internal List<Component> ComponentList => components;

    /// <summary>Moves it below another parent and keeps its own values: position, turn and scale now count from there.</summary>
    public void AttachTo(SceneObject parent) => Attach(parent, Matrix3x2.Identity, false);

    /// <summary>Moves it below another parent and keeps its place on the screen.</summary>
    public void AttachInPlace(SceneObject parent) => Attach(parent, World, true);

    /// <summary>Takes it along when another scene replaces the open one.</summary>
    public void KeepAcrossScenes() => AttachInPlace(Stage.Kept);

    public void MoveToFront() => SiblingIndex = int.MaxValue;

    public T Add<T>() where T : Component, new()
    {
        var component = new T();
        Add(component);
        return component;
    }

    public Component Add(Component component)
    {
        component.Owner = this;
        components.Add(component);
        CatchesTouches |= component is IPointerHandler;
        Stage.NeedsDrawing = true;
        if (ActiveInTree) component.Awaken();
        return component;
    }

    /// <summary>Destroys it at the end of the frame, or that many seconds later.</summary>
    public void Destroy(float seconds = 0)
    {
        if (seconds > 0) Timeline.After(seconds, () => Destroy());
        else Stage.DestroyLater(this);
    }

    /// <summary>It also leaves a parent with which it was destroyed before: whoever clears a list may wait for that.</summary>
    public void DestroyNow()
    {
        End();
        Parent?.children.Remove(this);
        Parent = null;
        Stage.NeedsDrawing = true;
    }

    /// <summary>A copy of this object or template with everything below it, named "… (Clone)" without the blank.</summary>
    public SceneObject Copy(SceneObject? parent = null)
    {
        var copies = new Dictionary<SceneObject, SceneObject>();
        var copy = CopyTree(copies);
        foreach (var (from, to) in copies)
        {
            for (var i = 0; i < from.components.Count; i++)
                ComponentType.Of(from.components[i].GetType()).Copy(from.components[i], to.components[i], copies);
        }

        foreach (var (from, to) in copies)
        {
            for (var i = 0; i < from.components.Count; i++) from.components[i].OnCopied(to.components[i], copies);
        }

        copy.Name = Name + "(Clone)";
        copy.Attach(parent ?? Stage.Scenes.Root, Matrix3x2.Identity, false);
        return copy;
    }

    internal Component Twin(Component other) => components[other.Owner.components.IndexOf(other)];

    internal void Refresh()
    {
        var now = timeline is not null || (active && (Wide?.Only ?? Stage.IsWide) == Stage.IsWide && Parent is { ActiveInTree: true });
        if (now == ActiveInTree || IsDestroyed) return;
        ActiveInTree = now;

        // Hooks may add, move or destroy things, so both lists are read anew at each turn.
        for (var i = 0; i < components.Count && ActiveInTree == now; i++)
        {
            if (now)
            {
                components[i].Awaken();
            }
            else
            {
                components[i].Rest();
                components[i].StopRoutines();
            }
        }

        ForEachChild(static child => child.Refresh());
    }

    /// <summary>The window went from wide to tall or back: some objects are there only in one of them.</summary>
    internal void Rearrange()
    {
        Refresh();
        ForEachChild(static child => child.Rearrange());
    }

    private SceneObject CopyTree(Dictionary<SceneObject, SceneObject> copies)
    {
        var copy = new SceneObject(Name, Stage, null)
        {
            position = position,
            scale = scale,
            rotation = rotation,
            size = size,
            Pivot = Pivot,
            active = active,
            CatchesTouches = CatchesTouches,
            Origin = Origin,
            Wide = Wide,
        };
        copies.Add(this, copy);
        foreach (var component in components)
        {
            var twin = (Component)Activator.CreateInstance(component.GetType())!;
            twin.Owner = copy;
            twin.Enabled = component.Enabled;
            copy.components.Add(twin);
        }

        foreach (var child in children)
        {
            var twin = child.CopyTree(copies);
            twin.Parent = copy;
            copy.children.Add(twin);
        }

        return copy;
    }

    private void Attach(SceneObject parent, Matrix3x2 place, bool keepPlace)
    {
        if (IsDestroyed) return;
        if (parent.IsWithin(this)) throw new InvalidOperationException($"\"{Name}\" can't become its own child");
        Parent?.children.Remove(this);
        Parent = parent;
        parent.children.Add(this);
        if (keepPlace && Matrix3x2.Invert(parent.World, out var back)) Place(WithoutWindow(place * back));
        Stage.NeedsDrawing = true;
        Refresh();
    }

    private void End()
    {
        if (IsDestroyed) return;
        IsDestroyed = true;
        for (var i = 0; i < components.Count; i++) components[i].End();
        ForEachChild(static child => child.End());
        ActiveInTree = false;
    }

    /// <summary>Reaches every child, though hooks may move or destroy its siblings. Who is asked twice must not mind.</summary>
    private void ForEachChild(Action<SceneObject> call)
    {
        for (var i = 0; i < children.Count; i++)
        {
            var child = children[i];
            call(child);
            if (i >= children.Count || children[i] != child) i = -1;
        }
    }

    private void Change<T>(ref T field, T value) where T : struct, IEquatable<T>
    {
        if (field.Equals(value)) return;
        field = value;
        Stage.Change(this);
    }

    public override string ToString() => Name;
}
