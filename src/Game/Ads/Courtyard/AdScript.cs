using System.Text.Json;

namespace Patio.Game;

/// <summary>
/// What <see cref="CourtyardAds"/> do, as a file tells it: <c>content/settings/ads.json</c>, or another one for whoever tries
/// something out.
/// </summary>
public sealed record AdScript
{
    private static readonly JsonSerializerOptions byHand = new(JsonSerializerOptions.Web)
    {
        ReadCommentHandling = JsonCommentHandling.Skip,
        AllowTrailingCommas = true,
    };

    public Part Rewarded { get; init; } = new() { Fill = true };

    public Part Interstitial { get; init; } = new();

    public Part Banner { get; init; } = new();

    /// <summary>Read anew for each ad. While the file makes no sense, what stands here holds.</summary>
    public static AdScript Read(string file)
    {
        try
        {
            return JsonSerializer.Deserialize<AdScript>(File.ReadAllText(file), byHand) ?? new();
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or JsonException)
        {
            Complaints.Once($"The ads can't read their script: {exception.Message}");
            return new();
        }
    }

    /// <summary>Ads of one format.</summary>
    public sealed record Part
    {
        /// <summary>There are ads to be had.</summary>
        public bool Fill { get; init; }

        /// <summary>Seconds until one is there, or is known not to come.</summary>
        public double Load { get; init; } = 0.2;

        public double Seconds { get; init; } = 5;

        /// <summary>Other lengths for some purposes, by the tag of the reward or the placement.</summary>
        public Dictionary<string, double> SecondsFor { get; init; } = [];

        /// <summary>In US dollars, for each one.</summary>
        public double Revenue { get; init; }

        public string Network { get; init; } = "courtyard";

        /// <summary>Why there are none.</summary>
        public string LoadError { get; init; } = "no fill";

        /// <summary>Why none can be shown, though they load; empty when they can.</summary>
        public string ShowError { get; init; } = "";

        /// <summary>Some pages count on an ad that lasts longer than they take to get ready for its end.</summary>
        public float SecondsOf(string purpose) => (float)Math.Clamp(SecondsFor.GetValueOrDefault(purpose, Seconds), 1, 600);
    }
}
