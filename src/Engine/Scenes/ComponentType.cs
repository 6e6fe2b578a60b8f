/*
 * Reflects over a component class the first time it is asked for and keeps the answer per type.
 * The stage's lineups read the four flags to decide who gets which call, so a component without an
 * override never enters that list. Bind resolves marked fields by searching the owner's tree. Copy
 * serves SceneObject.Copy, which must first have built the whole twin tree, because links are
 * translated through its finished map of copies.
 */
using System.Collections.Concurrent;
using System.Reflection;
using System.Text;

namespace Patio.Engine;

/// <summary>What the engine must know about a component class, looked up once.</summary>
internal sealed class ComponentType
{
    private const BindingFlags Declared = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
    /// <summary>
    /// Shared by all stages. Two threads may both build an entry for a type, but GetOrAdd hands
    /// both the one that was stored.
    /// </summary>
    private static readonly ConcurrentDictionary<Type, ComponentType> known = [];

    private readonly List<(FieldInfo Field, string Name, bool Optional)> bound = [];
    private readonly List<FieldInfo> copied = [];

    private ComponentType(Type type)
    {
        Steps = Overrides(type, nameof(Component.OnStep));
        StepsLate = Overrides(type, nameof(Component.OnLateStep));
        Frames = Overrides(type, nameof(Component.OnFrame));
        HearsPause = Overrides(type, nameof(Component.OnPaused));
        // Reflection on a derived class does not return the private fields of its bases, so each
        // level is asked for its own. The walk stops before Component, whose fields are neither
        // bound nor copied here.
        for (var level = type; level is not null && level != typeof(Component); level = level.BaseType)
        {
            foreach (var field in level.GetFields(Declared))
            {
                if (field.GetCustomAttribute<FromDrawingAttribute>() is { } mark)
                    bound.Add((field, mark.Name ?? DrawingName(field.Name), mark.Optional));
                else if (IsData(field, level))
                    copied.Add(field);
            }
        }
    }

    public bool Steps { get; }

    public bool StepsLate { get; }

    public bool Frames { get; }

    public bool HearsPause { get; }

    public static ComponentType Of(Type type) => known.GetOrAdd(type, static t => new ComponentType(t));

    /// <summary>Fills the marked fields from the objects below the component's own.</summary>
    public void Bind(Component component)
    {
        foreach (var (field, name, optional) in bound)
        {
            // A value that is already set wins over the drawing.
            if (field.GetValue(component) is not null) continue;
            // Find looks only below the owner, so the owner's own name is tested first.
            var target = component.Owner.Name == name ? component.Owner : component.Owner.Find(name);
            object? value = field.FieldType == typeof(SceneObject) ? target : target?.Get(field.FieldType);
            if (value is not null)
                field.SetValue(component, value);
            else if (!optional)
                throw new DrawingException($"{component.Owner.Origin}: {component.GetType().Name} needs " +
                    (target is null ? $"an object \"{name}\" below \"{component.Owner.Name}\"" : $"a {field.FieldType.Name} on \"{name}\""));
        }
    }

    /// <summary>
    /// Copies what was set on a component: its public fields and properties. Listeners, lists and private state belong to
    /// one object and start anew; links to objects inside the copied tree lead to their copies.
    /// </summary>
    public void Copy(Component from, Component to, Dictionary<SceneObject, SceneObject> copies)
    {
        foreach (var field in copied) field.SetValue(to, Copy(field.GetValue(from), copies));
    }

    private static object? Copy(object? value, Dictionary<SceneObject, SceneObject> copies)
    {
        switch (value)
        {
            case SceneObject target:
                return copies.GetValueOrDefault(target, target);
            // Twin goes by position in the component list, so both lists must still have the same
            // order. A component outside the copied tree falls through to the default and stays
            // shared.
            case Component { Owner: { } owner } other when copies.TryGetValue(owner, out var copy):
                return copy.Twin(other);
            // Array covariance brings every one-dimensional array of references here, nested ones
            // included. The clone keeps its element type, and the source array is left untouched.
            case object?[] many:
                many = (object?[])many.Clone();
                for (var i = 0; i < many.Length; i++) many[i] = Copy(many[i], copies);
                return many;
            case Array numbers:
                return numbers.Clone();
            default:
                return value;
        }
    }

    /// <summary>"bestScore" and "BestScore" are "best-score" in a drawing.</summary>
    internal static string DrawingName(string member)
    {
        var name = new StringBuilder();
        foreach (var letter in member.TrimStart('_'))
        {
            // "_bestScore" loses its underscore, then S adds a dash: "best-score". A leading
            // capital adds none, but "HTMLView" becomes "h-t-m-l-view".
            if (char.IsUpper(letter) && name.Length > 0) name.Append('-');
            name.Append(char.ToLowerInvariant(letter));
        }

        return name.ToString();
    }

    private static bool Overrides(Type type, string method) =>
        type.GetMethod(method, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)!.DeclaringType != typeof(Component);

    private static bool IsData(FieldInfo field, Type level)
    {
        var type = field.FieldType;
        if (typeof(Delegate).IsAssignableFrom(type)) return false;
        // Strings and arrays are enumerable too, yet count as data.
        if (type != typeof(string) && !type.IsArray && typeof(System.Collections.IEnumerable).IsAssignableFrom(type)) return false;
        if (field.IsPublic) return !field.IsInitOnly;
        if (!field.Name.StartsWith('<')) return false;
        // An auto-property's backing field carries its name in angle brackets: "<Speed>…" gives
        // "Speed". It is copied only if getter and setter are both public.
        var property = level.GetProperty(field.Name[1..field.Name.IndexOf('>')], Declared);
        return property is { CanWrite: true, SetMethod.IsPublic: true, GetMethod.IsPublic: true };
    }
}
