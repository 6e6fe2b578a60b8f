/*
 * Shows how forgiving each reader of LitJsonTool is, for they differ: a value of the wrong kind
 * may give the default, zero or an exception. Most cases go through Member, which wraps a piece of
 * JSON as the member "n" of an object.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using HotFixTag;

namespace Patio.Game.Tests;

public class LitJsonToolTests
{
    /// <summary>
    /// 7.0 passes because it has no fraction. 99999999999 doesn't fit into an int and gives the
    /// default, like a value of another kind.
    /// </summary>
    [Theory]
    [InlineData("7", 7)]
    [InlineData("\"7\"", 7)]
    [InlineData("7.0", 7)]
    [InlineData("7.5", -1)]
    [InlineData("true", -1)]
    [InlineData("null", -1)]
    [InlineData("99999999999", -1)]
    public void A_whole_number_may_be_written_as_text_and_anything_else_gives_the_default(string json, int expected) =>
        Assert.Equal(expected, LitJsonTool.GetIntValue(Member(json), "n", -1));

    /// <summary>
    /// A comma counts as the decimal point. Text that can't be read gives 0 and not the default of
    /// -1 that is passed here.
    /// </summary>
    [Theory]
    [InlineData("0.25", 0.25f)]
    [InlineData("\"1,5\"", 1.5f)]
    [InlineData("\"much\"", 0f)]
    public void Text_that_is_no_number_is_zero_where_a_fraction_is_read(string json, float expected) =>
        Assert.Equal(expected, LitJsonTool.GetFloatValue(Member(json), "n", -1));

    [Fact]
    public void A_flag_is_true_or_false_in_any_case_and_never_a_number()
    {
        Assert.True(LitJsonTool.GetBoolValue(Member("\"TRUE\""), "n"));
        Assert.True(LitJsonTool.GetBoolValue(Member("true"), "n"));
        // The default counts only for a missing member. A number is there but no flag, so it
        // throws.
        Assert.True(LitJsonTool.GetBoolValue(Member("true"), "other", true));
        Assert.Throws<FormatException>(() => LitJsonTool.GetBoolValue(Member("1"), "n"));
    }

    [Theory]
    [InlineData("[1, 2]", "[1,2]")]
    [InlineData("{\"ü\": \"<b>\"}", "{\"ü\":\"<b>\"}")]
    [InlineData("\"plain\"", "plain")]
    [InlineData("1.50", "1.5")]
    public void Anything_can_be_read_as_text(string json, string expected) =>
        Assert.Equal(expected, LitJsonTool.GetStringValue(Member(json), "n"));

    [Fact]
    public void A_missing_list_is_empty_and_a_list_is_read_item_by_item()
    {
        var data = LitJsonTool.ToObject("""{"list": [3, "4"], "mixed": [1, "x"], "cells": [{"column": 5}, {}]}""");

        Assert.Equal([3, 4], LitJsonTool.GetIntArrayValue(data, "list"));
        Assert.Equal(["1", "x"], LitJsonTool.GetStringArrayValue(data, "mixed"));
        Assert.Equal([1f, 0f], LitJsonTool.GetFloatArrayValue(data, "mixed"));
        Assert.Equal([5, 0], LitJsonTool.GetClassArrayValue<Cell>(data, "cells").Select(cell => cell.Column));
        // A missing list is empty even though a default of [1] is passed.
        Assert.Empty(LitJsonTool.GetIntArrayValue(data, "none", [1]));
        // The "x" that was 0 among fractions throws among whole numbers.
        Assert.Throws<FormatException>(() => LitJsonTool.GetIntArrayValue(data, "mixed"));
    }

    /// <summary>
    /// A name used twice and a lone surrogate are refused by ToObject itself, so no reader meets
    /// them later.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("{\"a\":")]
    [InlineData("{\"a\": 1, \"a\": 2}")]
    [InlineData("{\"a\": \"\\ud800\"}")]
    [InlineData("{\"\\ud800\": 1}")]
    public void Malformed_text_is_refused_at_once(string json) => Assert.ThrowsAny<JsonException>(() => LitJsonTool.ToObject(json));

    /// <summary>
    /// Read gives the built-in text to the same reader when the first text can't be parsed or the
    /// reader throws a FormatException. A weight of 1 is valid JSON but not above 1, so the result
    /// is 10.
    /// </summary>
    [Theory]
    [InlineData("{\"weight\": 5}", 5)]
    [InlineData("", 10)]
    [InlineData("{\"weight\"", 10)]
    [InlineData("{\"weight\": 1}", 10)]
    public void Tuning_that_its_reader_refuses_leaves_the_built_in_value(string json, int expected) =>
        Assert.Equal(expected, LitJsonTool.Read(json, "{\"weight\": 10}", data =>
            LitJsonTool.GetIntValue(data, "weight") is > 1 and var weight ? weight : throw new FormatException("too light")));

    /// <summary>
    /// Takes JSON and not a plain value, so a string has to bring its own quotes.
    /// </summary>
    private static JsonNode? Member(string json) => LitJsonTool.ToObject($"{{\"n\": {json}}}");

    private sealed class Cell(JsonNode node)
    {
        public int Column { get; } = LitJsonTool.GetIntValue(node, "column");
    }
}
