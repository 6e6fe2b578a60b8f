namespace Patio.Game;

// When something may open by itself.
public sealed partial class PopupManger
{
    /// <summary>Help is for who doesn't know how to go on. Whoever has just made a move sees first what that does, with its points.</summary>
    private const double secondsToSee = 1.2;

    private double lastDown = double.NegativeInfinity;

    /// <summary>Who wants to open something that the player hasn't asked for, asks here.</summary>
    public OpeningGate Gate => field ??= new(
        Surroundings.Clock, HasMoment, TimeSpan.FromSeconds(EventDataManger.Instance.GetOpeningGap()), TimeSpan.FromSeconds(EventDataManger.Instance.GetOfferGap()));

    protected override void OnStep()
    {
        if (Owner.Stage.Pointer.IsDown) lastDown = Time.RealSeconds;
        Gate.Step();
    }

    /// <summary>Whoever presses anything may hold a piece, in whatever mode, and whoever leaves a page wants nothing of it any more.</summary>
    private bool HasMoment(Opening opening) =>
        Time.RealSeconds - lastDown > (opening.Rank == OpeningRank.Hint ? secondsToSee : 0)
        && !Shield.IsUp && GetShowLayerCount() == (opening.Page is { } page && IsStaying(page) ? 1 : 0);
}
