using HotFixTag.Bonus;
using Patio.Engine;

namespace Patio.Game;

/// <summary>The goal in the top bar of a bonus or daily level leads to the collection, if the settings want one.</summary>
public sealed class CollectionBtn : Component
{
    [FromDrawing] private SceneObject collectionMark = null!;

    public void ShowPopupLevelGame() => PopupManger.Instance.show(DudoZuza.SpecialCollection);

    /// <summary>The guide through the first bonus level points to the same place.</summary>
    protected override void OnStarted() => collectionMark.Active = Get<Button>()!.IsClickable =
        LevelCollection.IsThere && (GameScene.Instance.IsDaily || BonusGuide.HasCome);
}
