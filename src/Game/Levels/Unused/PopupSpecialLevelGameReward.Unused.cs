using Patio.Engine;

namespace Patio.Game;

public sealed partial class PopupSpecialLevelGameReward
{
    /// <summary>What a jar has brought flies in a curve to what the player owns, without its number.</summary>
    public void textplay(SceneObject label)
    {
        foreach (var text in label.GetAll<Label>()) text.Owner.Active = false;
        var (from, to) = (label.Position, label.Parent!.PlaceOf(balance));
        System.Numerics.Vector2 bend = new((from.X + to.X) / 2 + Surroundings.Random.Next(-299, 300), from.Y / 2 + 400);
        label.MoveAlong(Route.Bezier(bend, bend, to), 0.7f).Ease(Ease.QuadIn).OnDone(() => label.Destroy());
    }

    /// <summary>Says in passing that there is no film.</summary>
    public static void showNoAdsTip() => ToastManager.Instance.ShowNewNormalToast(Stage.Current.Texts.Get("no_moment_title"));
}
