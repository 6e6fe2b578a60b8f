using FlyEffect;
using HotFixTag.EventSystem;
using Patio.Engine;

namespace Patio.Game;

/// <summary>A row of the shop with turns for money. As long as no store answers it has no price, and nothing happens on a click.</summary>
public sealed class ShopConsumeItem : Component
{
    private const float secondsBetweenTurns = 0.1f;

    /// <summary>How many are seen to fly, of a small amount, a middle one and a large one.</summary>
    private static readonly int[] flights = [3, 5, 8];

    [FromDrawing] private SceneObject amountSmall = null!;
    [FromDrawing] private SceneObject amountMiddle = null!;
    [FromDrawing] private SceneObject amountLarge = null!;
    [FromDrawing] private Label amount = null!;
    [FromDrawing] private SceneObject sale = null!;
    [FromDrawing] private Label saleText = null!;

    private int ShopId;

    private SceneObject[] Icons => [amountSmall, amountMiddle, amountLarge];

    private SceneObject Icon => Icons[Math.Min(ShopId, Icons.Length - 1)];

    public void Show(int item)
    {
        ShopId = item;
        foreach (var icon in Icons) icon.Active = icon == Icon;
        amount.Text = $"×{ShopManager.Instance.PurchaseAmountList[item]}";
        var discount = ShopManager.Instance.PurchaseDiscountList.ElementAtOrDefault(item);
        sale.Active = discount > 0;
        saleText.Text = $"−{discount}%";
    }

    protected override void OnEnabled() => Listen(static call => EventManager.Instance.CloseBuyNotify += call, static call => EventManager.Instance.CloseBuyNotify -= call, playFlyNode);

    private void playFlyNode(int item)
    {
        if (item != ShopId) return;
        for (var turn = 1; turn <= flights[item < flights.Length ? item : 0]; turn++)
            After(turn * secondsBetweenTurns, () => TurnFlight.Show(Icon, 0, FlyEffectType.ShopRotate));
    }
}
