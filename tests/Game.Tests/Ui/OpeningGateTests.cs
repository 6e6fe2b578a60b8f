/*
 * Steps an OpeningGate through time with a clock turned by hand and checks which opening comes
 * next and how long after the last. Ask() lets an opening wait; Pass() turns the clock and steps
 * the gate, which may then open it. Openings made by New() note their rank in `opened` and `open`,
 * and the gate learns from `open` whether one is still seen, so a test closes it by setting `open`
 * to null.
 */
using Patio.Engine;

namespace Patio.Game.Tests;

/// <summary>Ten seconds lie between any two, a hundred between two offers.</summary>
public sealed class OpeningGateTests
{
    private readonly TurnedClock clock = new(DateTimeOffset.UnixEpoch);
    private readonly List<string> opened = [];
    private readonly OpeningGate gate;
    /// <summary>
    /// Whether the player has a moment. The gate gets it through a lambda, so a change counts from
    /// the next step on.
    /// </summary>
    private bool isFree = true;
    /// <summary>
    /// The rank of what is open now, or null. Two openings of one rank share this name and cannot
    /// be told apart.
    /// </summary>
    private string? open;

    public OpeningGateTests() => gate = new(clock, _ => isFree, TimeSpan.FromSeconds(10), TimeSpan.FromSeconds(100));

    [Fact]
    public void They_come_one_at_a_time_by_rank_with_a_gap_from_the_end_of_the_last()
    {
        foreach (var rank in new[] { OpeningRank.Hint, OpeningRank.Record, OpeningRank.Alert, OpeningRank.Alert }) gate.Ask(New(rank));
        Pass(1);
        Assert.Equal(["Record"], opened);

        Pass(30);
        Assert.Equal(["Record"], opened);
        // The 30 seconds before count for nothing, as Record was still open. After 9 more it is
        // too early, after 11 Alert may come.
        open = null;
        Pass(9);
        Assert.Equal(["Record"], opened);
        Pass(2);
        Assert.Equal(["Record", "Alert"], opened);
    }

    [Fact]
    public void An_offer_that_comes_with_a_reward_keeps_the_same_distance_as_all_others()
    {
        // A successful call counts as an offer, so the next is refused at once and allowed again
        // 102 seconds later.
        Assert.True(gate.TryBringOffer());
        Assert.False(gate.TryBringOffer());
        Pass(101);
        gate.Ask(New(OpeningRank.Reward));
        Pass(1);
        Assert.True(gate.TryBringOffer());

        // As long as it is seen, no time has passed since.
        Pass(200);
        open = null;
        Pass(1);
        gate.Ask(New(OpeningRank.Offer));
        Pass(90);
        Assert.Equal(["Reward"], opened);
        Pass(10);
        Assert.Equal(["Reward", "Offer"], opened);
    }

    [Fact]
    public void Nothing_opens_before_the_player_has_a_moment_but_a_reward_needs_no_gap()
    {
        isFree = false;
        gate.Ask(New(OpeningRank.Record));
        gate.Ask(New(OpeningRank.Reward));
        Pass(20);
        Assert.Empty(opened);

        isFree = true;
        Pass(1);
        // The first reward has just closed, so the gap of ten seconds still holds back Record, but
        // not the second reward.
        open = null;
        gate.Ask(New(OpeningRank.Reward));
        Pass(1);
        Assert.Equal(["Reward", "Reward"], opened);
    }

    [Fact]
    public void Two_offers_keep_a_gap_of_their_own_while_others_come_between()
    {
        gate.Ask(New(OpeningRank.Offer));
        Pass(1);
        open = null;
        gate.Ask(New(OpeningRank.Offer));
        gate.Ask(New(OpeningRank.Hint));
        Pass(12);
        open = null;
        // The hint has used its own gap of ten seconds. The clock now stands at 93, some 92 after
        // the first offer closed, and ten more seconds bring the second past its hundred.
        Pass(80);
        Assert.Equal(["Offer", "Hint"], opened);

        Pass(10);
        Assert.Equal(["Offer", "Hint", "Offer"], opened);
    }

    [Fact]
    public void Who_makes_no_sense_any_more_gives_way_to_the_next()
    {
        var isWanted = true;
        isFree = false;
        gate.Ask(New(OpeningRank.Reward, isWanted: () => isWanted));
        gate.Ask(New(OpeningRank.Record, patience: 5));
        gate.Ask(New(OpeningRank.Hint));
        isWanted = false;
        // Six seconds are more than the patience of Record, and the reward is no longer wanted, so
        // just the hint is left.
        Pass(6);
        isFree = true;
        Pass(1);

        Assert.Equal(["Hint"], opened);
    }

    [Theory]
    [InlineData(OpeningScope.Round, "Record Alert")]
    [InlineData(OpeningScope.Mode, "Record")]
    public void What_belongs_to_a_round_or_mode_goes_with_it(OpeningScope left, string stay)
    {
        gate.Ask(New(OpeningRank.Reward, OpeningScope.Round));
        gate.Ask(New(OpeningRank.Alert, OpeningScope.Mode));
        gate.Ask(New(OpeningRank.Record, OpeningScope.Game));

        // Leaving a mode also drops what belongs to a round, while leaving a round keeps what
        // belongs to the mode.
        gate.Leave(left);
        // Twenty seconds exceed the gap, so three turns are enough for all that may have stayed.
        for (var i = 0; i < 3; i++)
        {
            Pass(20);
            open = null;
        }

        Assert.Equal(stay, string.Join(' ', opened));
    }

    [Fact]
    public void Who_asks_again_and_again_comes_once()
    {
        var alert = New(OpeningRank.Alert);
        // It is the same object three times; with New() inside the loop there would be three
        // openings.
        for (var i = 0; i < 3; i++) gate.Ask(alert);
        Pass(1);
        open = null;
        Pass(30);

        Assert.Equal(["Alert"], opened);
        Assert.False(gate.IsWaiting(alert));
    }

    /// <summary>
    /// The default patience of 1000 seconds outlasts each test here, so an opening expires just
    /// where a test asks for it.
    /// </summary>
    private Opening New(OpeningRank rank, OpeningScope scope = OpeningScope.Game, double patience = 1000, Func<bool>? isWanted = null)
    {
        var name = rank.ToString();
        return new(rank, () => opened.Add(open = name))
        {
            Scope = scope,
            Patience = TimeSpan.FromSeconds(patience),
            IsWanted = isWanted ?? (() => true),
            IsOpen = () => open == name,
        };
    }

    private void Pass(int seconds)
    {
        // The gate is stepped every second, because a single jump of 30 seconds would give it one
        // chance to open something instead of 30.
        for (var i = 0; i < seconds; i++)
        {
            clock.Turn(TimeSpan.FromSeconds(1));
            gate.Step();
        }
    }
}
