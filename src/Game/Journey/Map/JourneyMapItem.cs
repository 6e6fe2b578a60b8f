using Patio.Engine;
using Patio.Game;

namespace ZaroRivi.BestScore.Journey;

/// <summary>Turns a page of the map screen when it is swept to the side. What goes up or down scrolls the page.</summary>
public sealed class JourneyMapItem : Component, IPointerDrag
{
    private const float shortestSweep = 50;

    void IPointerDrag.OnDragBegin(in PointerEvent pointer) { }

    void IPointerDrag.OnDrag(in PointerEvent pointer) { }

    void IPointerDrag.OnDragEnd(in PointerEvent pointer)
    {
        var way = pointer.Position - pointer.PressPosition;
        if (Math.Abs(way.X) <= Math.Max(Math.Abs(way.Y), shortestSweep)) return;
        var screen = PopupManger.Instance.IsExistDialog(DudoZuza.JourneyPopupMain)?.Get<JourneyPopupMain>();
        if (way.X < 0) screen?.PlayMoveAwardsAnim();
        else screen?.PlayMoveMapAnim();
    }
}
