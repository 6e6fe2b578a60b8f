using System.Text.Json.Nodes;
using HotFixTag;

namespace MiniGame;

/// <summary>Where in the story an interstitial may come, and how seldom.</summary>
public sealed record MiniGameAdStrategy
{
    public Interstitial interstitial { get; init; } = new();

    public static MiniGameAdStrategy Read(JsonNode? data)
    {
        var plan = LitJsonTool.GetJsonDataValue(data, "interstitial");
        var places = LitJsonTool.GetJsonDataValue(plan, "show_place");
        return new()
        {
            interstitial = new()
            {
                first_show_jigsaw = LitJsonTool.GetIntValue(plan, "first_show_jigsaw"),
                cooldown_time = LitJsonTool.GetIntValue(plan, "cooldown_time"),
                show_place = new()
                {
                    enter = LitJsonTool.GetStringValue(places, "enter"),
                    quit = LitJsonTool.GetStringValue(places, "quit"),
                    jigsaw_complete = LitJsonTool.GetStringValue(places, "jigsaw_complete"),
                },
            },
        };
    }

    public sealed record Interstitial
    {
        /// <summary>Things that must have been mended before the first one.</summary>
        public int first_show_jigsaw { get; init; }

        /// <summary>Seconds from one to the next.</summary>
        public int cooldown_time { get; init; }

        public Show_place show_place { get; init; } = new();
    }

    /// <summary>Each is "on" or not.</summary>
    public sealed record Show_place
    {
        public string enter { get; init; } = "";

        public string quit { get; init; } = "";

        public string jigsaw_complete { get; init; } = "";
    }
}
