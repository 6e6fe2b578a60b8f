using Patio.Engine;

namespace Patio.Game;

/// <summary>The levels of the collection: those that are won, that can be played, and that still want points.</summary>
public sealed class CollectionPopupManager : Component
{
    [FromDrawing] private SceneObject content = null!;
    [FromDrawing] private SceneObject item = null!;

    public void closePopup() => Get<BasePopup>()!.ClosePopup();

    protected override void OnStarted()
    {
        var collection = LevelCollection.Load();
        if (collection.Renew(Surroundings.Now)) DataStorage.setHdata();
        item.Active = false;
        for (var place = 0; place < collection.Levels.Count; place++)
        {
            var entry = item.Copy(content);
            entry.Active = true;
            entry.Get<collectionItem>()!.Show(collection, place);
        }
    }
}
