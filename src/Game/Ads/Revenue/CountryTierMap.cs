/*
 * Sorts countries into four tiers by looking a code up in fixed lists and turning the list's
 * position into a name.
 */
namespace Plugins;

/// <summary>Countries by what an advertiser pays there.</summary>
public static class CountryTierMap
{
    /// <summary>
    /// Order matters: index 0 becomes "tier1", so US gives "tier1" and AU "tier2". A code listed
    /// twice would take the earlier tier.
    /// </summary>
    private static readonly string[][] tiers =
    [
        Countries("US JP"),
        Countries("AU CA GB DE FR CH NO NZ SG LI SE DK FI TO"),
        Countries("AE AT BE BM BR BW CK CR CZ EE ES GI GR HK HU IE IL IS IT KE KR LU MO MT MW MY NG NL PA PG PL PR PT RO RU SA SI SK TD TW ZA ZM"),
        Countries("""
            AD AG AI AL AM AO AR BB BF BG BH BO BS BY BZ CF CL CM CN CO CY DO EC ET FJ GD GE GF GH GT GU GY HN HT ID IN IQ JM KG KH KW KZ LB LC LK
            LR LS LT LV MA MC MD MG MM MS MU MV MX MZ NI OM PE PF PH PK PY QA SB SC SL SM SN SO SR SV SZ TG TH TR TT TZ UA UG UY UZ VC VN ZW
            """),
    ];

    /// <summary>"tier1" to "tier4", or "others", as the settings call them.</summary>
    /// <param name="country">Two capital letters.</param>
    public static string TierOf(string country) => Array.FindIndex(tiers, tier => tier.Contains(country)) is >= 0 and var tier ? $"tier{tier + 1}" : "others";

    /// <summary>
    /// Splits at spaces and line feeds, and dropping empty entries lets a list run over several
    /// indented lines.
    /// </summary>
    private static string[] Countries(string text) => text.Split([' ', '\n'], StringSplitOptions.RemoveEmptyEntries);
}
