using Korvane.Utility.Log;

namespace Korvane.Utility.LinkList;

/// <summary>Callbacks that may join and leave while they are called.</summary>
public sealed class DelegateList<T>
{
    private readonly List<Action<T>?> callbacks = [];
    private int invoking;

    /// <summary>Those who leave during a call count until it is over.</summary>
    public int Count => callbacks.Count;

    public void Add(Action<T> callback) => callbacks.Add(callback);

    /// <summary>The first one, if it was added more than once.</summary>
    public void Remove(Action<T> callback)
    {
        var index = callbacks.IndexOf(callback);
        if (index < 0) return;
        if (invoking > 0) callbacks[index] = null;
        else callbacks.RemoveAt(index);
    }

    public void Invoke(T value)
    {
        invoking++;
        for (var i = 0; i < callbacks.Count; i++)
        {
            try
            {
                callbacks[i]?.Invoke(value);
            }
            catch (Exception exception)
            {
                Logger.GlobalLogger.LogException(exception);
            }
        }

        if (--invoking == 0) callbacks.RemoveAll(static callback => callback is null);
    }

    public void Clear()
    {
        if (invoking > 0) callbacks.ForEach(Remove!);
        else callbacks.Clear();
    }
}
