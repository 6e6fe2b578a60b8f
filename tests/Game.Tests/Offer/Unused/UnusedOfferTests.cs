/*
 * Covers the parts that pick a design for a round, step through written rounds and set the
 * difficulty where no text applies. FirstRoundBaseDifficult compares spans with the counts of
 * rounds and sessions, while ReadDataDifficult keeps its position in the round's
 * readDataLoopIndex. The tests write those counters first, make one call and then read the state,
 * part of which is static in GameConfig.
 */
using BlockGroupDifficult;
using HotFixTag;
using HotFixTag.BaseDifficult;
using static BlockGroupDifficult.ReadSessionType;

namespace Patio.Game.Tests;

/// <summary>What could choose rounds and their pieces, but isn't asked.</summary>
public sealed class UnusedOfferTests : IDisposable
{
    private readonly Player player = new();
    private readonly RoundState round = RoundState.Current;

    public void Dispose() => player.Dispose();

    /// <summary>The first span that holds counts, and one may be open at its end.</summary>
    [Theory]
    [InlineData(0, 9, "first")]
    [InlineData(2, 2, "session")]
    [InlineData(2, 9, null)]
    [InlineData(6, 9, "open")]
    public void First_rounds_are_told_apart(int ended, int sessions, string? expected)
    {
        (round.Low.surverGameOverCout, round.Low.sessionCount) = (ended, sessions);
        // Spans count the round about to begin: 2 ended rounds make it the third, which [1,2]
        // misses. The second span looks at the session instead, so 2 fits [1,3] and 9 doesn't.
        // With 6 ended, round 7 meets the open end, -1.
        FirstRoundBaseDifficult design = new(
            [Span("""{"range":[1,2]}""", "first"), Span("""{"range":[1,3],"type":"session"}""", "session"), Span("""{"range":[7,-1]}""", "open")],
            new InsertBaseDifficult(RoundDesigns.Load(), round, () => 0, new(1)), round.Low, () => 0);

        design.initRoundData();

        Assert.Equal(expected, design.Current?.LevelBaseData);

        static FirstRoundData Span(string span, string text) => new(LitJsonTool.ToObject(span), text, null);
    }

    /// <summary>
    /// With None a running index goes on, 1 to 2, even overnight, and -1 stays. LTRound starts at 0
    /// once the next round is the third, after 2 ended ones. DailyRound goes on within a day; on a
    /// new day it starts over at 0, or falls to -1 if the third round isn't reached.
    /// </summary>
    [Theory]
    [InlineData(None, -1, 9, false, -1)]
    [InlineData(None, 1, 9, true, 2)]
    [InlineData(LTRound, -1, 1, false, -1)]
    [InlineData(LTRound, -1, 2, false, 0)]
    [InlineData(DailyRound, 1, 2, false, 2)]
    [InlineData(DailyRound, 1, 1, true, -1)]
    [InlineData(DailyRound, 1, 2, true, 0)]
    public void Written_rounds_begin_anew(ReadSessionType session, int index, int ended, bool isNextDay, int expected)
    {
        round.High.readDataLoopIndex = index;
        round.High.oneDayShowGameOverCount = round.Low.surverGameOverCout = ended;
        // The day of the last start decides whether a new day has begun.
        round.Low.StartRoundTime = round.Now.Date.AddDays(isNextDay ? -1 : 0);

        new ReadDataDifficult([], round, new(1)).GameOverFunc(session, first: 3);

        Assert.Equal(expected, round.High.readDataLoopIndex);
    }

    /// <summary>The settings name both, for between the sets and for after the end of a round's text.</summary>
    [Fact]
    public void Where_nothing_is_written_the_settings_say_how_hard_it_gets()
    {
        ReadDataDifficult model = new([new("a", [1, 2, 3], "a")], round, new(1));
        Assert.Equal("none", model.GetCurrentItemName());
        model.InitOtherCaseData();
        round.High.readDataLoopIndex = -1;
        model.SetOtherCase(LTRound);
        Assert.Equal((1, 7), (GameConfig.diffLevel, model.DifficultMode));

        // Three placed pieces are as many as the item lists, so its text is used up and the other
        // setting applies.
        model.GetBlockGroupDataId(-1);
        round.High.placedBlock.AddRange([1, 2, 3]);
        model.SetOtherCase(None);
        Assert.Equal((2, 1), (GameConfig.diffLevel, model.DifficultMode));
    }

    /// <summary>
    /// A difference of 0.0000005 passes and 0.00001 doesn't. Two zeros are tried too, since a
    /// tolerance that only grows with the numbers would be zero there.
    /// </summary>
    [Theory]
    [InlineData(1, 1.0000005f, true)]
    [InlineData(1, 1.00001f, false)]
    [InlineData(0, 0, true)]
    public void Numbers_are_compared_loosely(float a, float b, bool areSame) => Assert.Equal(areSame, DifficultSegment.Approximately(a, b));
}
