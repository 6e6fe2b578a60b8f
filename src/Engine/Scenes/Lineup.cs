namespace Patio.Engine;

/// <summary>The running components that want one kind of call, in the order in which they came.</summary>
internal sealed class Lineup(Func<ComponentType, bool> wants)
{
    private readonly List<Component?> members = [];
    private int running;
    private bool hasGaps;

    public void Add(Component component, ComponentType type)
    {
        if (wants(type)) members.Add(component);
    }

    public void Remove(Component component, ComponentType type)
    {
        if (!wants(type)) return;
        var index = members.IndexOf(component);
        if (index < 0) return;

        // During a run the others must keep their places.
        if (running > 0)
        {
            members[index] = null;
            hasGaps = true;
        }
        else
        {
            members.RemoveAt(index);
        }
    }

    /// <summary>Calls everybody, or only those who live by that time.</summary>
    public void Run(Stage stage, Timeline? time, float value, Action<Component, float> call)
    {
        running++;

        // Who joins during a run has its first turn in the next one.
        var count = members.Count;
        for (var i = 0; i < count; i++)
        {
            if (members[i] is not { } component || (time is not null && component.Time != time)) continue;
            try
            {
                call(component, value);
            }
            catch (Exception exception) when (stage.Faulted is not null)
            {
                stage.Report(exception);
            }
        }

        if (--running > 0 || !hasGaps) return;
        members.RemoveAll(static member => member is null);
        hasGaps = false;
    }
}
