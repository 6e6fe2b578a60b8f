using System.Numerics;
using Patio.Engine;

namespace Patio.Game;

/// <summary>The courtyard with loose tiles to play with, until there is a round to play.</summary>
internal static class FirstScreen
{
    private static readonly string[] tiles = ["coral-a", "cobalt-b", "saffron-c"];

    public static void Build(SceneObject scene)
    {
        var screen = Drawings.Load("classic").Copy(scene);
        string[] slots = ["slot-left", "slot-middle", "slot-right"];
        foreach (var (slot, tile) in slots.Zip(tiles))
        {
            var copy = Drawings.Load("tiles").Find(tile)!.Copy(screen);
            copy.Name = tile;
            copy.Position = screen.PlaceOf(screen.Find(slot)!);
            copy.Add<LooseTile>();
        }
    }
}

/// <summary>Can be dragged about, and goes home when it is let go.</summary>
internal sealed class LooseTile : Component, IPointerDown, IPointerDrag, IPointerUp
{
    private Vector2 home;

    protected override void OnCreated() => home = Owner.Position;

    public void OnPointerDown(in PointerEvent pointer)
    {
        Owner.MoveToFront();
        Owner.ScaleTo(1.06f, 0.12f);
    }

    public void OnDragBegin(in PointerEvent pointer) { }

    public void OnDrag(in PointerEvent pointer) => Owner.Position += pointer.Delta;

    public void OnPointerUp(in PointerEvent pointer) => Owner.ScaleTo(1, 0.16f);

    public void OnDragEnd(in PointerEvent pointer) => Owner.MoveTo(home, 0.22f);
}
