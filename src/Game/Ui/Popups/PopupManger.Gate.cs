namespace Patio.Game;

// When something may open by itself.
public sealed partial class PopupManger
{
    /// <summary>Who wants to open something that the player hasn't asked for, asks here.</summary>
    public OpeningGate Gate => field ??= new(
        Surroundings.Clock, HasMoment, TimeSpan.FromSeconds(EventDataManger.Instance.GetOpeningGap()), TimeSpan.FromSeconds(EventDataManger.Instance.GetOfferGap()));

    protected override void OnStep() => Gate.Step();

    /// <summary>Whoever presses anything may hold a piece, in whatever mode, and whoever leaves a page wants nothing of it any more.</summary>
    private bool HasMoment(Opening opening) =>
        !Owner.Stage.Pointer.IsDown && !Shield.IsUp && GetShowLayerCount() == (opening.Page is { } page && IsStaying(page) ? 1 : 0);
}
