/*
 * Shows one level of the collection as won, playable or locked, and starts it on a click. Show has
 * to run first, for it sets the target that StartClick hands to BonusManager.
 */
using HotFixTag.Bonus;
using Patio.Engine;

namespace Patio.Game;

/// <summary>A level of the collection.</summary>
public sealed class collectionItem : Component
{
    [FromDrawing("ready")] private SceneObject playEnableObj = null!;
    [FromDrawing] private SceneObject readyFlowers = null!;
    [FromDrawing] private SceneObject readyTiles = null!;
    [FromDrawing] private Label readyTitle = null!;
    [FromDrawing("locked")] private SceneObject disableObj = null!;
    [FromDrawing] private Label lockedTask = null!;
    [FromDrawing("locked-score")] private Label labelScore = null!;
    [FromDrawing("won")] private SceneObject success = null!;
    [FromDrawing] private Label wonTask = null!;

    private LevelData target = null!;

    public void Show(LevelCollection collection, int place)
    {
        target = collection.Levels[place];
        // Never below 0. In the pause the score counts as 0, so a level that isn't won shows its
        // full price.
        var missing = collection.PointsTo(place);
        // Being won outranks missing points, so exactly one of the three states is on.
        success.Active = collection.IsWon(target);
        playEnableObj.Active = !success.Active && missing == 0;
        disableObj.Active = !success.Active && missing > 0;
        (readyFlowers.Active, readyTiles.Active) = (target.type != 0, target.type == 0);
        readyTitle.Key = lockedTask.Key = wonTask.Key = target.type == 0 ? "level_goal_tiles" : "level_goal_flowers";
        labelScore.Key = new("collection_locked", Tools.StringTools.ScoreToString(missing));
    }

    public void StartClick()
    {
        PopupManger.Instance.IsExistDialog(DudoZuza.SpecialCollection)?.Get<CollectionPopupManager>()!.closePopup();

        // From another bonus level the way back is known already. A daily one waits, and home leads to it.
        if (!GameScene.Instance.IsBonus) BonusManager.Instance.isBackHome = GameScene.Instance.IsDaily ? BonusReturn.Home : BonusReturn.Round;
        // EntranceBonusGame takes no arguments, so the level and the way back must be on the
        // manager before the call.
        BonusManager.Instance.CurrentLevelData = target;
        BonusManager.Instance.EntranceBonusGame();
    }
}
