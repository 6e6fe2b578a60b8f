using Patio.Engine;

namespace Patio.Game;

/// <summary>The way from a classic round to the collection, as long as one of its levels is open. It shows how long that will be.</summary>
public sealed class CollectionDoor : Component
{
    private const float secondsBetweenLooks = 1;

    [FromDrawing] private SceneObject collectionButton = null!;
    [FromDrawing] private CountDown doorTimeText = null!;
    [FromDrawing] private SceneObject doorNew = null!;

    private LevelCollection collection = null!;
    private DateTime? shownEnd;

    /// <summary>Not where another kind of special levels is offered: both come through the same popup.</summary>
    public static bool IsWanted => LevelCollection.IsThere && SpecialLevelOffer.Model is null;

    public void ShowPopupLevelGame() => PopupManger.Instance.show(DudoZuza.PopupLevelGame);

    protected override void OnStarted()
    {
        collection = LevelCollection.Load();
        Look();
        Every(secondsBetweenLooks, secondsBetweenLooks, Look);
    }

    private void Look()
    {
        if (collection.Renew(Surroundings.Now)) DataStorage.setHdata();
        collectionButton.Active = collection.End is not null && RoundState.Current is { IsTutorial: false, Mode.Kind: PlayMode.Classic };
        doorNew.Active = collection.Next is not null;
        if (shownEnd == collection.End) return;
        shownEnd = collection.End;
        if (shownEnd is { } end) doorTimeText.StartCounDown(end);
    }
}
