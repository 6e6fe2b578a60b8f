/*
 * Lays three copies of what was wanted, hides them, and lets them pop in one after another while
 * the banner's timer runs. When that ends or the player clicks, the reward popup comes next if the
 * screen has jars. Otherwise an ad is offered and the success dialog follows.
 */
using Patio.Engine;

namespace Patio.Game;

/// <summary>The day is won: its gem, or what else was wanted, comes back three times.</summary>
public sealed class DailyPopupWellDone() : DailyBanner(3.15f)
{
    private const float firstGem = 0.5f;
    private const float nextGem = 0.18f;

    [FromDrawing("gem-1")] private SceneObject collection1 = null!;
    [FromDrawing("gem-2")] private SceneObject collection2 = null!;
    [FromDrawing("gem-3")] private SceneObject collection3 = null!;

    protected override void OnStarted()
    {
        base.OnStarted();
        AudioManager.Instance.playPassLevelAnim();
        foreach (var (index, place) in new[] { collection1, collection2, collection3 }.Index())
        {
            DailyChallengeCollection.Lay(place, Daily.Wanted, hasTile: true);
            place.Active = false;
            // The three appear at 0.5, 0.68 and 0.86 seconds, well before the banner leaves by
            // itself at 3.15.
            After(firstGem + index * nextGem, () =>
            {
                place.Active = true;
                place.PopIn();
            });
        }
    }

    protected override void GoOn()
    {
        if (GameScene.Instance.Screen is IHasJars { Jars.Count: > 0 })
        {
            PopupManger.Instance.ShowUnasked(DudoZuza.SpecialLevelGameReward);
            return;
        }

        DailyScreen.OfferAd("dailychallenge");
        PopupManger.Instance.ShowUnasked(DudoZuza.DailyPopupSuccess);
    }
}
