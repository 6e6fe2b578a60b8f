using HotFixTag.EventSystem;
using Patio.Engine;
using Patio.Game;

namespace HotFixTag.Bonus;

/// <summary>Says what a level wants, and leaves by itself: the goal goes up to the top bar, where it is counted.</summary>
public sealed class PopupBonusGameTarget : Component
{
    /// <summary>Before a flower sets off.</summary>
    private const float secondsToFly = 2;

    /// <summary>For who doesn't click it away.</summary>
    public float Seconds = 2.5f;

    [FromDrawing] private SceneObject goalFlowers = null!;
    [FromDrawing] private SceneObject goalFlower = null!;
    [FromDrawing] private Label goalCount = null!;
    [FromDrawing] private SceneObject goalTiles = null!;

    private bool isLeaving;

    public void Close()
    {
        if (isLeaving) return;
        isLeaving = true;
        if (goalFlowers.Active) FlyUp();
        Get<BasePopup>()!.ClosePopup();

        // Its dusk takes over from this one.
        BonusGuide.ShowInLevel();
    }

    protected override void OnStarted()
    {
        var level = PuzzleScreen.Current;
        After(level?.Goal.IsFlowers == true ? Math.Min(Seconds, secondsToFly) : Seconds, Close);
        if (level is null) return;
        BonusManager.Instance.OfferAd(eBonusInterstitial.BonusStart);
        (goalFlowers.Active, goalTiles.Active) = (level.Goal.IsFlowers, !level.Goal.IsFlowers);
        goalCount.Text = $"{level.Goal.Count}";
        After(0.2f, AudioManager.Instance.PlayDefaultStartAudio);
    }

    private void FlyUp()
    {
        if (!CollectionGameLevelScore.Instance.Exists()) return;

        // Right in front of the card, and behind whatever opens next.
        var layer = Owner.Parent!;
        var flower = goalFlower.Copy(layer);
        flower.Position = layer.PlaceOf(goalFlower);
        flower.GetOrAdd<Group>().Listen(EventId.DestroyBlockGroup, () => flower.Destroy());
        var target = CollectionGameLevelScore.Instance.Icon;
        flower.Sequence()
            .Then(flower.MoveTo(layer.PlaceOf(target), 0.5f).Ease(Ease.QuadInOut))
            .With(flower.ScaleTo(0.8f, 0.5f))
            .Then(flower.FadeTo(0, 0.1f))
            .OnDone(() => flower.Destroy());
    }
}
