namespace Patio.Game;

/// <summary>
/// Counts what was cleared for a <see cref="RewardBar"/> and pays for it. What fills the bar stays in the record until the player
/// has taken his turns, so nothing that happens in between can cost him any.
/// </summary>
public abstract class BarRewards(TurnStock stock)
{
    /// <summary>More than many moves can clear, beside what fills the bar, before the player has taken his turns.</summary>
    private const int mostUnpaid = 200;

    /// <summary>The player has earned turns that he hasn't taken yet.</summary>
    public bool AreDue => Gathered >= NeedOf(0);

    /// <summary>What he gets next.</summary>
    public abstract int Turns { get; }

    /// <summary>Where the bar stands when it rests: a full one is shown empty again.</summary>
    public BarStep Rest => StepOf(Gathered, fullIsEmpty: true);

    /// <summary>The number in the record, with that of a full bar that isn't paid yet.</summary>
    protected abstract ref int Gathered { get; }

    /// <summary>With a damaged number in the record the bar would pay for ever, or never.</summary>
    public void Check()
    {
        if (Gathered < 0 || Gathered > NeedOf(0) + mostUnpaid) Gathered = 0;
    }

    /// <summary>Takes in what one move has cleared. Gives the steps of the bar to which that leads, one after the other.</summary>
    public virtual IReadOnlyList<BarStep> Gather(int count)
    {
        var steps = new BarStep[count];
        for (var i = 0; i < count; i++) steps[i] = StepOf(++Gathered, fullIsEmpty: false);
        return steps;
    }

    /// <summary>Gives the player his turns, and tells how many.</summary>
    /// <param name="multiplier">A moment brings more of them.</param>
    public int Collect(int multiplier = 1)
    {
        var (turns, drawn) = (Turns, (multiplier - 1) * Turns);
        // Who tries out the popup may open it before the bar is full.
        Gathered = Math.Max(0, Gathered - NeedOf(0));
        Paid();
        Give(turns, drawn);
        DataStorage.setHdata();
        DataStorage.setLdata();
        return turns + drawn;
    }

    /// <param name="drawn">What a moment adds to the turns of the bar.</param>
    protected virtual void Give(int turns, int drawn) => stock.Give(turns + drawn);

    /// <summary>How many fill the bar: the one that is next to be paid, or one of those after it.</summary>
    protected abstract int NeedOf(int barsAhead);

    /// <summary>A bar is paid: the next one counts.</summary>
    protected abstract void Paid();

    private BarStep StepOf(int gathered, bool fullIsEmpty)
    {
        var bar = 0;
        for (int need; gathered > (need = NeedOf(bar)) || (fullIsEmpty && gathered == need); bar++) gathered -= need;
        return new(gathered, NeedOf(bar));
    }
}

/// <summary>A place in a bar.</summary>
/// <param name="Count">From its beginning.</param>
/// <param name="Need">Those that fill it.</param>
public readonly record struct BarStep(int Count, int Need)
{
    public bool IsFull => Count == Need;

    /// <summary>0 to 1.</summary>
    public float Share => (float)Count / Need;
}
