namespace Patio.Game;

/// <summary>
/// Something that wants to open by itself. Keep one and ask for it at the <see cref="OpeningGate"/> as often as you like:
/// it waits there only once.
/// </summary>
public sealed class Opening(OpeningRank rank, Action open)
{
    public Opening(OpeningRank rank, DudoZuza popup)
        : this(rank, () => PopupManger.Instance.show(popup)) => (Name, IsOpen) = ($"{popup}", () => PopupManger.Instance.IsExistDialog(popup) is not null);

    /// <summary>As the log knows it.</summary>
    public string Name { get; } = open.Method.Name;

    public OpeningRank Rank { get; } = rank;

    public OpeningScope Scope { get; init; } = OpeningScope.Round;

    /// <summary>A popup that it belongs to: it may come in front of that one.</summary>
    public DudoZuza? Page { get; init; }

    /// <summary>How long it makes sense, from the moment of asking.</summary>
    public TimeSpan Patience { get; init; } = TimeSpan.MaxValue;

    /// <summary>Asked right before it opens, for much may have happened since. Who says no has to ask anew.</summary>
    public Func<bool> IsWanted { get; init; } = static () => true;

    /// <summary>Whether it is still seen: nothing else comes meanwhile. A popup knows that by itself.</summary>
    public Func<bool> IsOpen { get; init; } = static () => false;

    /// <summary>The player sees it: whatever counts or reports that belongs here, for much that is asked for never comes.</summary>
    public Action Seen { get; init; } = static () => { };

    public void Open()
    {
        open();
        Seen();
    }
}
