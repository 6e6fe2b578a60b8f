/*
 * Leads one thing from its price to its picture. InitWithIndex picks one of three looks, and the
 * clicks follow it: a locked thing opens the popup about stars, a paid one its picture, and an
 * affordable one is paid for, with a flight of stars before the picture comes. GuideAnim ties the
 * bubble to the rest of the screen: false hides it while something lies in front, true judges its
 * state anew. InteractionArea calls InitWithIndex first, since the other steps need the place and
 * index it sets.
 */
using System.Globalization;
using HotFixTag.EventSystem;
using Patio.Engine;
using Patio.Game;

namespace MiniGame;

/// <summary>Says what a thing costs, takes the stars and opens the picture that mends it.</summary>
public sealed class InteractionBubble : Component
{
    /// <summary>Seconds from the click that pays until the bubble goes, and until the picture comes.</summary>
    private const float bubbleGoes = 2, pictureComes = 2.3f;

    private const int costStars = 5;
    private const float costStarInterval = 0.06f;

    [FromDrawing("bubble-locked")] private SceneObject lockedObj = null!;
    [FromDrawing("bubble-locked-price")] private Label starText2 = null!;
    [FromDrawing("bubble-price")] private SceneObject unlockStarObj = null!;
    [FromDrawing("bubble-price-number")] private Label starText = null!;

    /// <summary>Nothing is left to pay.</summary>
    [FromDrawing("bubble-free")] private SceneObject unlockObj = null!;

    private SceneData scene = null!;
    private int itemIndex;
    /// <summary>
    /// True from a payment until InitWithIndex runs again.
    /// </summary>
    private bool isBusy;

    private SceneActionData Item => scene.Item(itemIndex);

    public void InitWithIndex(SceneData place, int index)
    {
        (scene, itemIndex, isBusy) = (place, index, false);
        RecordData.hData.isShowStarAnim = !Item.IsPaid;
        starText.Text = starText2.Text = Item.StarCount.ToString(CultureInfo.InvariantCulture);
        // A payment ends with the bubble shrunk to 0. To be used again it needs its size back, and
        // no old tween may still pull at it.
        Owner.StopTweens();
        Owner.Scale = new(1);
        // Being paid is asked first: a thing paid for but not yet mended stays free, even if no
        // stars are left.
        Show(Item.IsPaid ? unlockObj : scene.HasEnoughStars() ? unlockStarObj : lockedObj);
        StoryPicture.Prepare(Item);
    }

    public void Answer()
    {
        if (lockedObj.Active) OnClickLockedBtn();
        else OnClickUnlockBtn();
    }

    public void OnClickLockedBtn()
    {
        // Hides this bubble, the light and the page's buttons. LockGuidePopup broadcasts true when
        // it is closed, which brings them back.
        EventCenter.Broadcast(EventId.GuideAnim, false);
        PopupManger.Instance.show(DudoZuza.MiniSceneLockGuidePopup, itemIndex);
    }

    public void OnClickUnlockBtn()
    {
        // This comes before the question of payment: while the stars fly the thing is already
        // paid, and another click would open the picture an extra time.
        if (isBusy) return;
        if (Item.IsPaid)
        {
            OpenPicture();
            return;
        }

        if (!StarDataControl.Pay(Item)) return;

        // They are gone for good now. Who leaves finds the thing paid.
        isBusy = true;
        StarDataControl.ResetViewStarCount();
        EventCenter.Broadcast(EventId.StarCostAnim);
        // It swells for 0.1 s and shrinks for 0.2 s, so it is gone at 2 + 0.3 = 2.3 s, just when
        // the picture opens.
        After(bubbleGoes, () => Owner.Sequence().Then(Owner.ScaleTo(1.1f, 0.1f).Ease(Ease.QuartOut)).Then(Owner.ScaleTo(0, 0.2f).Ease(Ease.QuartOut)));
        After(pictureComes, OpenPicture);
    }

    protected override void OnEnabled()
    {
        this.Listen<bool>(EventId.GuideAnim, GuideAnimChange);
        this.Listen(EventId.StarCostAnim, PlayCostStarAnim);
    }

    private void Show(SceneObject? state)
    {
        // Null matches none of the three, and so hides them all.
        foreach (var other in (SceneObject[])[lockedObj, unlockStarObj, unlockObj]) other.Active = other == state;
    }

    private void GuideAnimChange(bool isShown)
    {
        // Coming back goes through InitWithIndex, so price and stars are compared again. A
        // finished thing stays hidden.
        if (!isShown) Show(null);
        else if (!Item.HasFinish) InitWithIndex(scene, itemIndex);
    }

    private void OpenPicture()
    {
        StoryReports.PictureOpened(scene, Item);
        EventCenter.Broadcast(EventId.GuideAnim, false);
        StoryPicture.Open(scene, itemIndex);
    }

    /// <summary>From the player's stars into the bubble.</summary>
    private void PlayCostStarAnim()
    {
        var start = Owner.Stage.Find("star-balance-star")!;
        for (var star = 1; star <= costStars; star++)
        {
            // They leave one by one, the first after 0.06 s and the fifth after 5 × 0.06 = 0.3 s,
            // well before the bubble begins to go.
            After(star * costStarInterval, () =>
            {
                var flight = FlyEffect.FlyEffect.From(start);
                flight.PlayFlyAnimation(Owner, FlyEffect.FlyEffectType.MiniGameStar, beside: new(0, Owner.Size.Y / 2));
            });
        }
    }
}
