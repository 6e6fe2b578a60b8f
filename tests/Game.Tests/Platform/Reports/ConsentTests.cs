/*
 * Checks when reports may be sent and when the player is to be asked, which Consent and
 * ReportHosts decide from the settings, the stored answer and the clock. Each test starts a Player
 * with the settings that Settings builds and then gives or declines consent. PostingTests builds
 * its games from the same settings.
 */
namespace Patio.Game.Tests;

/// <summary>Whether anything may leave the machine.</summary>
public sealed class ConsentTests
{
    private const string Key = "0123456789abcdef0123456789ABCDEF";

    [Theory]
    [InlineData("", Key, false)]
    [InlineData("https://reports.example", "short", false)]
    [InlineData("http://reports.example", Key, false)]
    [InlineData("https://reports.example", Key, true)]
    [InlineData("http://127.0.0.1:8080/", Key, true)]
    public void Only_where_somebody_can_hear_it_safely_is_there_anything_to_ask(string host, string key, bool isAsked)
    {
        using var player = new Player(Settings(host, key));
        // Consent is given in every case, so a false IsGiven shows that it counts for nothing
        // without a usable host and key. Plain http passes only for the machine itself, 127.0.0.1.
        Consent.Give();

        Assert.Equal((isAsked, isAsked), (ReportHosts.AreSet, Consent.IsGiven));
    }

    [Fact]
    public void Who_closes_the_question_is_left_in_peace_for_a_week_and_who_takes_his_consent_back_for_ever()
    {
        using var player = new Player(Settings("https://reports.example", Key));
        var clock = new Patio.Engine.TurnedClock(new(2026, 5, 4, 10, 0, 0, default));
        Surroundings.Clock = clock;
        Assert.True(Consent.IsDue);

        Consent.Decline();
        // 6.9 days are still within the week; the 0.2 added below make 7.1 and the question is due
        // again.
        clock.Turn(TimeSpan.FromDays(6.9));
        Assert.False(Consent.IsDue);
        clock.Turn(TimeSpan.FromDays(0.2));
        Assert.True(Consent.IsDue);

        // A damaged note keeps nobody from the home screen, which asks.
        StoredSettings.SetString("ReportConsentAskedAt", "99999999999999999");
        Assert.True(Consent.IsDue);

        Consent.Give();
        Assert.Equal((true, false), (Consent.IsGiven, Consent.IsDue));
        // Declining after having agreed weighs more than closing the question: even 30 days later
        // it isn't due.
        Consent.Decline();
        clock.Turn(TimeSpan.FromDays(30));
        Assert.Equal((false, false), (Consent.IsGiven, Consent.IsDue));
    }

    /// <summary>
    /// PostingTests inserts further settings by replacing the quoted name Application.Reports.Host
    /// in this text, so that name must stay as written.
    /// </summary>
    internal static string Settings(string host, string key = Key) => $$$"""
        {"settings": {"Application.Reports.Host": "{{{host}}}", "Application.Reports.KeyId": "A1234567", "Application.PrivacyPage": "https://reports.example/privacy", "Application.Reports.Key": "{{{key}}}"}}
        """;
}
