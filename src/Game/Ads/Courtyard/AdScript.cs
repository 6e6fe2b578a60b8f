using System.Text.Json;
using System.Text.Json.Serialization;
using Patio.Engine;
using Plugins;

namespace Patio.Game;

/// <summary>
/// What <see cref="CourtyardAds"/> do, as a file tells it: <c>content/settings/ads.json</c>, or another one for whoever tries
/// something out.
/// </summary>
/// <remarks>With "init" a member that the file lacks would lose the value that stands here.</remarks>
public sealed partial record AdScript
{
    /// <summary>Where the service thinks the player is.</summary>
    public string Country { get; set; } = "";

    public Part Rewarded { get; set; } = new() { Fill = true };

    public Part Interstitial { get; set; } = new();

    public Part Banner { get; set; } = new();

    /// <summary>Read anew for each ad. While the file makes no sense, what stands here holds.</summary>
    public static AdScript Read(Func<ContentFile?> find)
    {
        try
        {
            return find() is { } file ? JsonSerializer.Deserialize(file.ReadText(), AdScriptJson.Default.AdScript) ?? new() : throw new FileNotFoundException("there is none");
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
        public bool Fill { get; set; }

        /// <summary>Some units may have better or worse luck.</summary>
        public Dictionary<string, bool> FillFor { get; set; } = [];

        /// <summary>Seconds until one is there, or is known not to come.</summary>
        public double Load { get; set; } = 0.2;

        public double Seconds { get; set; } = 5;

        /// <summary>Other lengths for some purposes, by the tag of the reward or the placement, or for some units.</summary>
        public Dictionary<string, double> SecondsFor { get; set; } = [];

        /// <summary>In US dollars, for each one.</summary>
        public double Revenue { get; set; }

        public string Precision { get; set; } = "exact";

        public string Network { get; set; } = "courtyard";

        public string NetworkPlacement { get; set; } = "";

        public string Creative { get; set; } = "";

        /// <summary>All networks that were asked, and what they said.</summary>
        public List<NetworkAnswer> Networks
        {
            get;
            set => field = value.Contains(null!) ? throw new JsonException("a network is null") : value;
        } = [];

        /// <summary>So many times somebody clicks on each ad, once a second.</summary>
        public int Clicks { get; set; }

        /// <summary>Seconds that he looks at the page which a click opens; 0 if none opens.</summary>
        public double Away { get; set; }

        /// <summary>Why no ad loads.</summary>
        public string LoadError { get; set; } = "no fill";

        /// <summary>Why no ad loads, as a code.</summary>
        public AdErrorCode LoadErrorCode { get; set; } = AdErrorCode.NoFill;

        /// <summary>Why none can be shown, though they load; empty when they can.</summary>
        public string ShowError { get; set; } = "";

        public bool Fills(string unit) => FillFor.GetValueOrDefault(unit, Fill);

        /// <summary>Some pages count on an ad that lasts longer than they take to get ready for its end.</summary>
        public float SecondsOf(string purpose, string unit) =>
            (float)Math.Clamp(SecondsFor.GetValueOrDefault(purpose, SecondsFor.GetValueOrDefault(unit, Seconds)), 1, 600);
    }

    [JsonSerializable(typeof(AdScript))]
    [JsonSourceGenerationOptions(JsonSerializerDefaults.Web, ReadCommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true, UseStringEnumConverter = true, RespectNullableAnnotations = true)]
    private sealed partial class AdScriptJson : JsonSerializerContext;
}
