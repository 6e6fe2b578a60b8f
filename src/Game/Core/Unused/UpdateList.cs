namespace Korvane.Utility.Update;

public interface IUpdateList<in T>
{
    void Add(T item);

    void Update();
}

/// <summary>Steps that are taken again and again until they answer false. The order of those that are left may change.</summary>
public sealed class UpdateList : List<Func<bool>?>, IUpdateList<Func<bool>?>
{
    public void Update()
    {
        for (var i = 0; i < Count;)
        {
            if (this[i]?.Invoke() ?? false)
            {
                i++;
                continue;
            }

            this[i] = this[^1];
            RemoveAt(Count - 1);
        }
    }
}
