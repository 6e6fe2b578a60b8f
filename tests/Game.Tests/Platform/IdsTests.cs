/*
 * Covers two sources of ids: the attribution answers that IDs gathers, and the analytics id that
 * NativeDataManager asks the platform for. The second needs time, so the host is run after Init,
 * and SlowSide takes the platform's place beforehand and counts how often it is asked.
 */
using ids;
using Patio.Engine;
using Platform;

namespace Patio.Game.Tests;

public sealed class IdsTests : IDisposable
{
    private readonly HeadlessHost host = new();
    private readonly Player player = new();

    public void Dispose()
    {
        host.Dispose();
        player.Dispose();
    }

    [Fact]
    public void Attribution_adds_up_over_its_answers()
    {
        var known = IDs.Instance;
        Assert.Equal("", known.GetAFMediaSource());

        known.onConversionDataSuccess("""{"af_c_id": "c7", "install_time": "2026-05-04 10:00:00.250"}""");
        // Before any answer the source is empty; an answer that names none makes it "organic".
        Assert.Equal("organic", known.GetAFMediaSource());

        known.onConversionDataSuccess("""{"media_source": "friends"}""");
        // Null does not wipe out a known source, and the first install time stays: the later one
        // has no fraction and would give 0 instead of 250 below.
        known.onConversionDataSuccess("""{"media_source": null, "install_time": "2027-01-01 10:00:00"}""");
        known.onConversionDataSuccess("no json");

        Assert.Equal("friends", known.GetAFMediaSource());
        Assert.Equal("c7", known.GetAFCampaignId());
        Assert.Equal(250, known.GetAFInstallTimeInMs() % 1000);
        // The type of the default decides what is accepted. "c7" is no number, so the question for
        // a number gets its default 0.
        Assert.Equal((0, "c7", "none"), (known.GetAttributionValue("af_c_id", 0), known.GetAttributionValue("af_c_id", ""), known.GetAttributionValue("clicks", "none")));
    }

    [Fact]
    public void An_analytics_id_that_never_comes_is_asked_for_twice()
    {
        var side = new SlowSide();
        PlatformBridge.Native = side;

        NativeDataManager.Instance.Init();
        host.Run(30);

        // The id is read, fetched once and read again. After that the empty answer is accepted.
        Assert.Equal((2, 1), (side.Asked, side.Fetched));
    }

    [Fact]
    public void An_analytics_id_is_offered_until_the_ad_reports_take_it()
    {
        PlatformBridge.Native = new SlowSide { Id = "a1" };
        var offers = 0;
        NativeDataManager.Instance.UpdateAdEventSDKAppInstanceId = _ => ++offers == 3;

        NativeDataManager.Instance.Init();
        host.Run(40);

        // The third offer is taken, and the rest of the run brings no fourth.
        Assert.Equal(3, offers);
        Assert.Equal("a1", StoredSettings.GetString("FirebaseAppInstanceIdKey"));
    }

    private sealed class SlowSide : DesktopSide
    {
        public string Id { get; init; } = "";

        public int Asked { get; private set; }

        public int Fetched { get; private set; }

        /// <summary>
        /// Reading this counts as asking, so a test that looks at it changes its own result.
        /// </summary>
        public override string AnalyticsInstanceId
        {
            get
            {
                Asked++;
                return Id;
            }
        }

        public override void FetchAnalyticsInstanceId() => Fetched++;
    }
}
