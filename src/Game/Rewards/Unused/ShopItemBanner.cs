using Patio.Engine;

namespace Patio.Game;

/// <summary>Says above an item of the shop what it is good for.</summary>
public sealed class ShopItemBanner : Component
{
    private static readonly string[] titles = ["Block Rotator"];
    private static readonly string[] texts = ["Rotate the blocks if there's no suitable blank."];

    [FromDrawing("banner-title")] public Label label1 = null!;
    [FromDrawing("banner-text")] public Label label2 = null!;

    /// <summary>Which item. For one that isn't known the labels say what is drawn.</summary>
    public int model { get; set; }

    protected override void OnEnabled()
    {
        if (model < 0 || model >= titles.Length) return;
        (label1.Text, label2.Text) = (titles[model], texts[model]);
    }
}
