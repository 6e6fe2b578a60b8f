using System.Reflection;

namespace Patio.Engine;

/// <summary>Connects events of an object's components with methods, both given by name in the drawing.</summary>
internal sealed class Wires : Component
{
    private const BindingFlags Any = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    /// <summary>Shared by all copies. A list of its own type, since copies don't take over collections.</summary>
    public WireSet? Set { get; set; }

    protected internal override void OnCreated()
    {
        foreach (var wire in Set!.All)
        {
            var sender = Owner.Get(wire.Event.DeclaringType!)!;
            wire.Event.AddEventHandler(sender, Handler(wire));
        }
    }

    /// <summary>The method of the nearest component, on the object itself or above it.</summary>
    public Delegate Handler(Wire wire)
    {
        for (var at = Owner; at is not null; at = at.Parent)
        {
            foreach (var component in at.Components)
            {
                foreach (var method in component.GetType().GetMember(wire.Method, MemberTypes.Method, Any).Cast<MethodInfo>())
                {
                    if (Connect(wire, component, method) is { } handler) return handler;
                }
            }
        }

        throw new FormatException($"no component here or above has a method {wire.Method} that fits {wire.Event.Name}");
    }

    private static Delegate? Connect(Wire wire, Component component, MethodInfo method)
    {
        var type = wire.Event.EventHandlerType!;
        if (wire.Argument is null) return Delegate.CreateDelegate(type, component, method, throwOnBindFailure: false);
        if (type != typeof(Action) || method.GetParameters() is not [{ ParameterType: var wanted }]) return null;
        var argument = DrawnValue.Parse(wanted, wire.Argument);
        return new Action(() => method.Invoke(component, BindingFlags.DoNotWrapExceptions, null, [argument], null));
    }
}

/// <summary>One connection: "clicked" of a button with "Open", perhaps with a text or number for it.</summary>
internal sealed record Wire(EventInfo Event, string Method, string? Argument);

internal sealed record WireSet(IReadOnlyList<Wire> All);
