namespace Patio.Engine;

/// <summary>
/// The open scenes. A scene is a name and the code that fills its root; loading one never finishes inside the call
/// that asked for it.
/// </summary>
public sealed class Scenes
{
    private readonly Stage stage;
    private readonly Dictionary<string, Action<SceneObject>> builders = [];
    private readonly List<SceneObject> open = [];

    internal Scenes(Stage stage)
    {
        this.stage = stage;
        Root = Open("start");
    }

    /// <summary>The root of the active scene, where new objects go.</summary>
    public SceneObject Root { get; private set; }

    public string ActiveName => Root.Name;

    public IReadOnlyList<SceneObject> All => open;

    /// <summary>All scenes have gone and the next one comes: the moment for what lies elsewhere and belonged to them.</summary>
    public event Action? Left;

    public void Register(string name, Action<SceneObject> build) => builders[name] = build;

    public bool IsOpen(string name) => open.Exists(scene => scene.Name == name);

    public void Activate(string name) => Root = open.Find(scene => scene.Name == name) ??
        throw new InvalidOperationException($"The scene \"{name}\" is not open");

    /// <summary>
    /// Opens a scene beside the others, or in place of them. With <paramref name="hold"/> it waits, ready, until
    /// <see cref="SceneLoad.Activate"/> is called.
    /// </summary>
    public SceneLoad Load(string name, bool beside = false, bool hold = false)
    {
        if (!builders.TryGetValue(name, out var build)) throw new InvalidOperationException($"There is no scene \"{name}\"");
        var load = new SceneLoad(hold);
        Wait();
        return load;

        void Wait() => stage.Game.After(0, () =>
        {
            load.IsReady = true;
            if (!load.MayOpen)
            {
                Wait();
                return;
            }

            if (!beside)
            {
                CloseAll();
                Left?.Invoke();
            }

            Root = Open(name);
            build(Root);
            load.IsDone = true;
        }, real: true);
    }

    /// <summary>Closes one of several open scenes at the end of the frame.</summary>
    public void Unload(string name)
    {
        if (open.Find(scene => scene.Name == name) is not { } scene) return;
        open.Remove(scene);
        scene.Destroy();
        if (Root == scene && open.Count > 0) Root = open[^1];
    }

    private void CloseAll()
    {
        // What is destroyed may close other scenes in its turn.
        while (open.Count > 0)
        {
            var scene = open[0];
            open.RemoveAt(0);
            scene.DestroyNow();
        }
    }

    private SceneObject Open(string name)
    {
        var root = new SceneObject(name, stage, null);
        open.Add(root);
        root.AttachTo(stage.GameRoot);
        root.SiblingIndex = open.Count - 1;
        return root;
    }
}

/// <summary>A scene on its way.</summary>
public sealed class SceneLoad(bool hold)
{
    /// <summary>Loaded; it opens as soon as it may.</summary>
    public bool IsReady { get; internal set; }

    public bool IsDone { get; internal set; }

    /// <summary>How far it is: a held scene stops at 0.9.</summary>
    public float Progress => IsDone ? 1 : IsReady ? 0.9f : 0;

    internal bool MayOpen { get; private set; } = !hold;

    public void Activate() => MayOpen = true;
}
