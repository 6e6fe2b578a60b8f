namespace Patio.Engine;

/// <summary>Finding objects by name, by path and by what they carry.</summary>
public sealed partial class SceneObject
{
    public T? Get<T>() where T : class
    {
        for (var i = 0; i < components.Count; i++)
        {
            if (components[i] is T found && !components[i].IsDestroyed) return found;
        }

        return null;
    }

    public Component? Get(Type type) => components.Find(component => type.IsInstanceOfType(component));

    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add<T>();

    /// <summary>The first object of that name below this one, a direct child before a deeper one. Hidden ones count.</summary>
    public SceneObject? Find(string name)
    {
        foreach (var child in children)
        {
            if (child.Name == name) return child;
        }

        foreach (var child in children)
        {
            if (child.Find(name) is { } found) return found;
        }

        return null;
    }

    /// <summary>The object at "child/grandchild/…", or none.</summary>
    public SceneObject? FindPath(string path)
    {
        var at = this;
        foreach (var name in path.Split('/', StringSplitOptions.RemoveEmptyEntries))
        {
            at = at.children.Find(child => child.Name == name);
            if (at is null) return null;
        }

        return at;
    }

    /// <summary>All components of a kind on this object and below, in drawing order; hidden ones on request.</summary>
    public List<T> GetAll<T>(bool hiddenToo = false) where T : class
    {
        var found = new List<T>();
        Collect(found, hiddenToo);
        return found;
    }

    public bool IsWithin(SceneObject other)
    {
        for (var at = this; at is not null; at = at.Parent)
        {
            if (at == other) return true;
        }

        return false;
    }

    private void Collect<T>(List<T> found, bool hiddenToo) where T : class
    {
        if (!hiddenToo && !ActiveInTree) return;
        foreach (var component in components)
        {
            if (component is T match) found.Add(match);
        }

        foreach (var child in children) child.Collect(found, hiddenToo);
    }
}
