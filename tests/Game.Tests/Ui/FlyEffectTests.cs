/*
 * Sends flights from a start object to a counter and checks where they land, what covers them,
 * which sounds they make and what becomes of the number of turns when their popup or round goes
 * away. Each test has a game of its own, takes a flight from FlyEffect.From() and starts it with
 * PlayFlyAnimation(), except for the last, which goes through TurnFlight.Show(). It then changes
 * something while the flight is under way, or just waits for the landing, and compares the
 * outcome.
 */
using System.Numerics;
using FlyEffect;
using HotFixTag.EventSystem;
using Patio.Engine;

namespace Patio.Game.Tests;

public sealed class FlyEffectTests
{
    /// <summary>A counter stands elsewhere in a wide window, and somebody may change the window at any moment.</summary>
    [Theory]
    [InlineData(FlyEffectType.Rotate, 0.3)]
    [InlineData(FlyEffectType.Rotate, 0.9)]
    [InlineData(FlyEffectType.Star, 0.8)]
    [InlineData(FlyEffectType.NewRotate, 1.2)]
    [InlineData(FlyEffectType.RotateCoin, 0.5)]
    public void What_flies_lands_where_its_counter_is_by_then(FlyEffectType type, double seconds)
    {
        using var game = new PlayedGame();
        game.Run(1);
        var counter = game.Find("menu-button");
        var flight = FlyEffect.FlyEffect.From(game.Find("slab"));
        // NaN stands for "not landed yet". Zero would not do, because it is a place where
        // something could land.
        var landed = new Vector2(float.NaN);
        // The position is read inside the event, at the moment of arrival, before anything else
        // can move or remove the flight.
        FlyEffect.FlyEffect.Arrived += _ => landed = flight.Owner.WorldPosition;
        flight.PlayFlyAnimation(counter, type);
        game.Run(seconds);
        // Read right before the resize, so that the distance below shows what the resize alone has
        // done to the counter.
        var before = counter.WorldPosition;
        game.Stage.Resize(1366, 768);
        game.RunUntil(() => !float.IsNaN(landed.X));

        // This guards the test itself: had the counter moved by less than 300 units, a flight to
        // its old place might pass as well.
        Assert.InRange(Vector2.Distance(before, counter.WorldPosition), 300, 3000);
        Assert.InRange(Vector2.Distance(landed, counter.WorldPosition), 0, 1);
    }

    [Theory]
    [InlineData(FlyEffectType.NewRotate)]
    [InlineData(FlyEffectType.Hint)]
    public void Turns_and_hints_of_a_popup_are_felt_when_they_arrive(FlyEffectType type)
    {
        using var game = new PlayedGame();
        game.Run(1);
        var (felt, hasLanded) = (0, false);
        // Nothing is clicked in this test, so the one event counted must come from the flight.
        EventCenter.AddListener(EventId.Button_click, () => felt++);
        FlyEffect.FlyEffect.From(game.Find("slab")).PlayFlyAnimation(game.Find("menu-button"), type, callBack: () => hasLanded = true);
        game.RunUntil(() => hasLanded);

        Assert.Equal(1, felt);
    }

    /// <summary>From the round, on a popup, and out of one to what lies behind it.</summary>
    [Theory]
    [InlineData("slab", "menu-button")]
    [InlineData("logo", "classic-button")]
    [InlineData("logo", "slab")]
    public void Whatever_opens_covers_what_flies(string start, string counter)
    {
        using var game = new PlayedGame();
        // The logo is part of this page, so the page has to be open before Find() can look for it.
        if (start == "logo") PopupManger.Instance.show(DudoZuza.JourneyPopupHome);
        game.Run(1);
        var hasLanded = false;
        var flight = FlyEffect.FlyEffect.From(game.Find(start));
        flight.PlayFlyAnimation(game.Find(counter), FlyEffectType.NewRotate, callBack: () => hasLanded = true);
        PopupManger.Instance.show(DudoZuza.PopupMenu);
        game.Run(0.5);

        var seen = game.Stage.GetAll<Component>();
        // The index in this list is taken as the drawing order, later ones lying on top. Without
        // the page FindIndex() gives -1, so for a flight in the round the range begins at 0; with
        // the page it begins just above it.
        var (home, menu) = (seen.FindIndex(static part => part is JourneyPopupHome), seen.IndexOf(PopupManger.Instance.IsExistDialog(DudoZuza.PopupMenu)!.Get<BasePopup>()!));
        Assert.InRange(seen.IndexOf(flight), home + 1, menu - 1);
        // Being covered must not stop the flight, whose callback still has to come.
        game.RunUntil(() => hasLanded);
    }

    [Theory]
    [InlineData(FlyEffectType.Star, "slab", true, "progress")]
    [InlineData(FlyEffectType.Star, "slab", false, "")]
    [InlineData(FlyEffectType.Rotate, "slab", true, "rotation-won counted")]
    [InlineData(FlyEffectType.Rotate, "slab", false, "")]
    [InlineData(FlyEffectType.Rotate, "logo", true, "rotation-won counted")]
    public void What_flies_rings_for_who_is_still_there(FlyEffectType type, string start, bool stays, string sounds)
    {
        using var game = new PlayedGame();
        if (start == "logo") PopupManger.Instance.show(DudoZuza.JourneyPopupHome);
        game.Run(1);
        List<string> heard = [];
        ((SilentOutput)game.Stage.Speaker).Played += sound => heard.Add(sound.Clip.Name);
        FlyEffect.FlyEffect.From(game.Find(start)).PlayFlyAnimation(game.Find("menu-button"), type);
        // The page opens over the round right after the start, so the place the flight came from
        // is no longer in front when it lands.
        if (!stays) PopupManger.Instance.show(DudoZuza.JourneyPopupHome);
        game.Run(3);

        // Intersect() drops other sounds and repetitions and keeps the order of first hearing:
        // "rotation-won", "counted", "counted" becomes "rotation-won counted".
        Assert.Equal(sounds, string.Join(' ', heard.Intersect(["progress", "rotation-won", "counted"])));
    }

    /// <summary>The round behind it has the number of turns, too.</summary>
    [Fact]
    public void What_flies_on_a_popup_goes_with_it_and_counts_all_the_same()
    {
        using var game = new PlayedGame();
        PopupManger.Instance.show(DudoZuza.JourneyPopupHome);
        game.Run(1);
        // The turns are in the state before anything flies; the flight concerns just the number
        // that is shown.
        RoundState.Current.Turns.Give(3);
        FlyEffect.FlyEffect.From(game.Find("logo")).PlayFlyAnimation(game.Find("classic-button"), FlyEffectType.NewRotate, 3);
        // The popup goes at once, and with it the counter the flight was heading for. The label in
        // the round must show all three turns nevertheless.
        PopupManger.Instance.recyclePopLayer(DudoZuza.JourneyPopupHome);
        game.Run(0.5);
        Assert.Equal(("×3", 0), (game.Find("rotate-count").Get<Label>()!.Text, game.Stage.GetAll<FlyEffect.FlyEffect>().Count));
    }

    [Theory]
    [InlineData(null)]
    [InlineData(GameConfig.NineModel)]
    public void What_flies_does_not_cross_the_next_round_and_counts_all_the_same(int? board)
    {
        using var game = new PlayedGame();
        RecordData.lData.sprite9GuidanceLevel = 1;
        game.Run(1);
        RoundState.Current.Turns.Give(3);
        TurnFlight.Show(game.Find("slab"), 3, FlyEffectType.Rotate);
        game.Run(0.5);
        // Null plays the same board again, a number enters a round on that board; both ways have
        // to clear the flights.
        if (board is { } model) GameScene.Instance.EnterRound(model);
        else GameScene.Instance.ReplayGame();
        // No step lies in between, so the flights must be gone when the call returns.
        Assert.Empty(game.Stage.GetAll<FlyEffect.FlyEffect>());
        game.Run(1);
        Assert.Equal(("×3", 3), (game.Find("rotate-count").Get<Label>()!.Text, game.Pieces.Count));
    }
}
