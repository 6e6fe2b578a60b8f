using System.Reflection;
using System.Xml.Linq;

namespace Patio.Engine;

/// <summary>Puts the components that a drawing asks for on its objects and sets their fields.</summary>
internal static class DrawnComponents
{
    private const string Prefix = "data-";
    private static readonly Lock guard = new();
    private static readonly Dictionary<string, List<Type>> types = [];
    private static readonly HashSet<Assembly> searched = [];

    static DrawnComponents() => Search(typeof(DrawnComponents).Assembly);

    /// <summary>Lets drawings name the component classes of an assembly.</summary>
    public static void Search(Assembly assembly)
    {
        lock (guard)
        {
            if (!searched.Add(assembly)) return;
            foreach (var type in assembly.GetTypes())
            {
                if (type.IsAbstract || type.ContainsGenericParameters || !type.IsSubclassOf(typeof(Component))) continue;
                var name = ComponentType.DrawingName(type.Name);
                if (!types.TryGetValue(name, out var known)) types.Add(name, known = []);
                known.Add(type);
            }
        }
    }

    /// <summary>Adds all components that an element names, in <c>data-add</c> or with one of their fields.</summary>
    public static void Add(SceneObject target, XElement element)
    {
        foreach (var attribute in element.Attributes())
        {
            var named = Named(attribute) ?? throw new FormatException($"{attribute.Name} means nothing: a component's field is written {Prefix}component.field");
            foreach (var component in named) Find(target, component, true);
        }
    }

    /// <summary>Looks up what the engine must know of them. That takes time, and whoever reads a drawing on another thread has more of it.</summary>
    public static void Prepare(XElement element)
    {
        foreach (var component in element.Attributes().SelectMany(static attribute => Named(attribute) ?? []))
        {
            List<Type>? found;
            lock (guard) types.TryGetValue(component, out found);
            if (found is [var type]) ComponentType.Of(type);
        }
    }

    /// <summary>Sets fields. All objects are there by now, so a field may hold another one.</summary>
    public static void SetFields(SceneObject target, XElement element, SceneObject drawing)
    {
        var wires = new List<Wire>();
        foreach (var attribute in element.Attributes())
        {
            if (!attribute.Name.LocalName.StartsWith(Prefix, StringComparison.Ordinal) || attribute.Name.LocalName[Prefix.Length..].Split('.') is not [var component, var member]) continue;
            var owner = Find(target, component, false);
            switch (MemberOf(owner.GetType(), member))
            {
                case PropertyInfo property:
                    property.SetValue(owner, Value(property.PropertyType, attribute.Value, drawing));
                    break;
                case FieldInfo field:
                    field.SetValue(owner, Value(field.FieldType, attribute.Value, drawing));
                    break;
                case EventInfo sender:
                    var words = attribute.Value.Split(' ', 2, StringSplitOptions.TrimEntries);
                    wires.Add(new(sender, words[0], words.Length > 1 ? words[1] : null));
                    break;
                default:
                    throw new FormatException($"{owner.GetType().Name} has no field \"{member}\" that a drawing can set");
            }
        }

        if (wires.Count == 0) return;
        var connected = new Wires { Set = new(wires) };
        target.Add(connected);
        foreach (var wire in wires) connected.Handler(wire);
    }

    /// <summary>The components that an attribute speaks of, often none. Null if it makes no sense.</summary>
    private static IEnumerable<string>? Named(XAttribute attribute)
    {
        var name = attribute.Name.LocalName;
        if (!name.StartsWith(Prefix, StringComparison.Ordinal)) return [];
        name = name[Prefix.Length..];
        if (name == "add") return attribute.Value.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(ComponentType.DrawingName);
        if (name.Split('.') is [var component, _]) return [component];
        return name is "name" or "wide" or "wide-size" or "wide-needs" or "in" or "box" or "pivot" or "touch" or "text" or "says" ? [] : null;
    }

    private static object? Value(Type type, string text, SceneObject drawing)
    {
        if (type != typeof(SceneObject) && !type.IsSubclassOf(typeof(Component))) return DrawnValue.Parse(type, text);
        var target = drawing.Find(text) ?? throw new FormatException($"there is no object \"{text}\"");
        return type == typeof(SceneObject) ? target : target.Get(type) ?? throw new FormatException($"\"{text}\" has no {type.Name}");
    }

    private static MemberInfo? MemberOf(Type type, string name) => type.GetMembers(BindingFlags.Instance | BindingFlags.Public)
        .FirstOrDefault(member => member is PropertyInfo { SetMethod.IsPublic: true } or FieldInfo { IsInitOnly: false } or EventInfo && ComponentType.DrawingName(member.Name) == name);

    /// <summary>The component of that name on an object, put there where it is missing.</summary>
    private static Component Find(SceneObject target, string name, bool mayAdd)
    {
        foreach (var component in target.Components)
        {
            if (ComponentType.DrawingName(component.GetType().Name) == name) return component;
        }

        lock (guard)
        {
            if (!mayAdd || !types.TryGetValue(name, out var found)) throw new FormatException($"there is no component \"{name}\"");
            if (found.Count > 1) throw new FormatException($"\"{name}\" may be {string.Join(" or ", found)}");
            return target.Add((Component)Activator.CreateInstance(found[0], true)!);
        }
    }
}
