using Patio.Engine;
using Patio.Game;

namespace ZaroRivi.BestScore.Journey;

/// <summary>The tabs of the map screen: their knob can be pushed to the other side.</summary>
public sealed class JourneyTopChoiceItem : Component, IPointerDrag
{
    void IPointerDrag.OnDragBegin(in PointerEvent pointer) { }

    void IPointerDrag.OnDrag(in PointerEvent pointer) { }

    void IPointerDrag.OnDragEnd(in PointerEvent pointer)
    {
        var screen = PopupManger.Instance.IsExistDialog(DudoZuza.JourneyPopupMain)?.Get<JourneyPopupMain>();
        if (pointer.Position.X > pointer.PressPosition.X) screen?.PlayMoveAwardsAnim();
        else if (pointer.Position.X < pointer.PressPosition.X) screen?.PlayMoveMapAnim();
    }
}
