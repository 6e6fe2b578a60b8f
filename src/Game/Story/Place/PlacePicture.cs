using System.Numerics;
using Patio.Engine;

namespace MiniGame;

/// <summary>A place in a frame.</summary>
public sealed class PlacePicture : Component
{
    /// <summary>What lies in the middle of the frame, in the units of the place's drawing. Without it the place itself says what.</summary>
    public Vector2? Point { get; set; }

    public float Zoom { get; set; } = 1;

    /// <summary>What lies in the middle of the frame in a wide window, where things lie otherwise.</summary>
    public Vector2? WidePoint { get; set; }

    public float WideZoom { get; set; } = 1;

    /// <summary>As it will be.</summary>
    public bool IsMended { get; set; }

    /// <summary>The cat is there, and glad.</summary>
    public bool HasCat { get; set; }

    private MainStoryResource? place;

    /// <param name="isMended">All of it.</param>
    public void Show(SceneData scene, bool isMended)
    {
        place?.Root.Destroy();
        place = MainStoryResource.Create(scene, Owner);
        if (place is null) return;
        for (var index = 0; index < scene.ActionCount; index++) place.ShowItem(index, isMended);
        place.ShowGround(isMended);
        place.Role?.Active = HasCat;
        if (HasCat) place.Role?.Get<ClipPlayer>()?.Play("happy");
        Fit();
    }

    protected override void OnEnabled() => Listen(call => Owner.Stage.Resized += call, call => Owner.Stage.Resized -= call, Fit);

    private void Fit()
    {
        if (place is null) return;
        var isWide = Owner.Stage.IsWide;
        var root = place.Root;
        root.Scale = new(isWide ? WideZoom : Zoom);
        root.Position = Vector2.Zero;
        var middle = (isWide ? WidePoint : Point) is { } point
            ? (point - SceneView.Middle) * new Vector2(1, -1) * root.Scale
            : Owner.PlaceOf(root.Find("view-point")!);
        root.Position = Owner.Bounds.Center - middle;
    }
}
