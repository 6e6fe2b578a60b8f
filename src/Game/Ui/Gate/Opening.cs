using System.Runtime.CompilerServices;

namespace Patio.Game;

/// <summary>
/// Something that wants to open by itself. Keep one and ask for it at the <see cref="OpeningGate"/> as often as you like:
/// it waits there only once.
/// </summary>
/// <param name="rank">Who comes first when several wait.</param>
/// <param name="open">Lets the player see it.</param>
/// <param name="name">As the log knows it. To ask the method itself would hold up the start: a compiled program searches all that it has.</param>
public sealed class Opening(OpeningRank rank, Action open, [CallerArgumentExpression(nameof(open))] string name = "")
{
    public Opening(OpeningRank rank, DudoZuza popup)
        : this(rank, () => PopupManger.Instance.ShowUnasked(popup), $"{popup}") => IsOpen = () => PopupManger.Instance.IsExistDialog(popup) is not null;

    public string Name { get; } = name;

    public OpeningRank Rank { get; } = rank;

    public OpeningScope Scope { get; init; } = OpeningScope.Round;

    /// <summary>A popup that it belongs to: it may come in front of that one.</summary>
    public DudoZuza? Page { get; init; }

    /// <summary>It holds back for those of these ranks, so it needs no gap after one.</summary>
    public OpeningRank[] Follows { get; init; } = [];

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
