/*
 * Checks the word that RoundOver.WordFor picks for a finished round: with 1000 against a best of
 * 1000, only the record flag separates "wonderful" from "lovely".
 */
namespace Patio.Game.Tests;

public sealed class RoundOverTests
{
    [Theory]
    [InlineData(1000, 1000, true, "wonderful")]
    [InlineData(1000, 1000, false, "lovely")]
    [InlineData(800, 1000, false, "close")]
    [InlineData(600, 1000, false, "lovely")]
    [InlineData(73, 73, false, "no-room")]
    [InlineData(90, 90, true, "no-room")]
    public void The_last_word_fits_the_round(int score, int best, bool isRecord, string word) => Assert.Equal(word, RoundOver.WordFor(score, best, isRecord));
}
