using Patio.Engine;

namespace Patio.Game;

/// <summary>The goal in the top bar of a bonus level leads to the collection, if the settings want one.</summary>
public sealed class CollectionBtn : Component
{
    /// <summary>The guide through the first bonus level is over. It points to the same place.</summary>
    private const int guideIsOver = 3;

    [FromDrawing] private SceneObject collectionMark = null!;

    public void ShowPopupLevelGame() => PopupManger.Instance.show(DudoZuza.SpecialCollection);

    protected override void OnStarted() => collectionMark.Active = Get<Button>()!.IsClickable =
        EventDataManger.Instance.HasCollection() && RecordData.hData.NewBonusGuideState >= guideIsOver;
}
