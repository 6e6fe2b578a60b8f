/*
 * Copies a drawn template once for each level of the collection when the popup starts, then counts
 * down to the next change and closes itself then, as nothing here redraws the entries.
 */
using Patio.Engine;

namespace Patio.Game;

/// <summary>The levels of the collection: those that are won, that can be played, and that still want points.</summary>
public sealed class CollectionPopupManager : Component
{
    [FromDrawing] private SceneObject timeRow = null!;
    [FromDrawing] private CountDown labelTime = null!;
    [FromDrawing] private SceneObject content = null!;
    [FromDrawing] private SceneObject item = null!;

    public void closePopup() => Get<BasePopup>()!.ClosePopup();

    protected override void OnStarted()
    {
        var collection = LevelCollection.OfNow();
        item.Active = false;
        for (var place = 0; place < collection.Levels.Count; place++)
        {
            var entry = item.Copy(content);
            entry.Active = true;
            entry.Get<collectionItem>()!.Show(collection, place);
        }

        // End is set while levels are open, Renewal in the pause. Before the first level opens
        // both are null, and the row stays hidden.
        var change = collection.End ?? collection.Renewal;
        timeRow.Active = change is not null;
        if (collection.Renewal is not null) labelTime.Sentence = "bonus_next_list";
        if (change is { } moment) labelTime.StartCounDown(moment, closePopup);
    }
}
