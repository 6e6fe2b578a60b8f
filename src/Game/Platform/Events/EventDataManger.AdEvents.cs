/*
 * Sends the events around interstitials, reward videos and what they pay out. Plain moments go by
 * name through Fire, to the channels listed at each method. Events with fields go through Events,
 * and when that is null the call is skipped and its fields aren't even built. Counted ads go
 * through Milestone, which lets just the listed counts pass; the counts come from the caller or
 * from High, and nothing here raises them.
 */
namespace Patio.Game;

/// <summary>Ads that should show, did show and paid out, and what the shop gives for them.</summary>
public sealed partial class EventDataManger
{
    /// <summary>
    /// Counts are looked up for an exact match, so a count that jumps over an entry never sends it.
    /// </summary>
    private static readonly int[] interstitialMilestones = [1, 3, 5, 7, 10, 15, 20, 25, 30, 35, 40];
    private static readonly int[] modeMilestones = [1, 3, 5, 7, 10, 15, 20];
    private static readonly int[] videoMilestones = [1, 2, 3, 4, 5, 8, 10, 15, 20];

    public void shouldShowInsert() => Fire("should_show_interstitial_ad", Flurry, App);

    public void ShowInsert() => Fire("show_interstitial_ad", Flurry, App);

    public void InterstitialAdsShowNormalAds() => Fire("interstitial_show", App);

    public void InterstitialAdsShouldShowNormalAds() => Fire("interstitial_should_show", App);

    public void InterstitialAdsShouldShowGoogleAds() => Fire("interstitial_should_show", App);

    public void SendJourneyIntersShow() => Fire("JourneyIntersShow", ES);

    public void LogAFInterstitialShowCount(int count) => Milestone("interstitial", count, interstitialMilestones, upToOnFB: 20);

    /// <summary>
    /// Reads the counter as it stands at the call, so it must already include the ad being
    /// reported.
    /// </summary>
    public void LogAFRoundInterstitialShowCount() => Milestone("round_interstitial", High.roundInterstitialCount, modeMilestones, upToOnFB: 20);

    public void LogAFJourneyInterstitialShowCount() =>
        Milestone("journey_interstitial", High.journeyInterstitialCount, modeMilestones, upToOnFB: 20);

    public void AFRewardVideoth(int count) => Milestone("rewardvideo", count, videoMilestones, upToOnFB: 5);

    public void TopicShowRewardVideo() => Fire("rewardvideo_show", App);

    public void TopicShuldShowRewardVideo() => Fire("rewardvideo_should_show", App);

    public void shouldShowRewardViedo() => Fire("Should_Show_RewardViedo_Ad", Flurry, ES, App);

    /// <summary>The player wants to earn something with a video, whether there is one or not.</summary>
    public void ShouldShowRewardVideo(string entrance) => Events?.Log("Should_Show_Reward_Video", new { Entrance = entrance });

    public void ShowRewardViedo() => Fire("show_reward_video", Flurry, App);

    public void AddBlackListEvent() => Fire("AddBlackList", ES);

    public void SecondAddBlackListEvent() => Fire("SecondAddBlackList", ES);

    /// <summary>
    /// One click makes two events under two spellings: "free_rotete_click" for ES and
    /// "free_rotate_click" for FB. The AF event isn't part of it and has its own method,
    /// AFFreeRotateClick.
    /// </summary>
    public void ClickFreeRotate()
    {
        Fire("free_rotete_click", ES);
        free_rotate_click();
    }

    public void free_rotate_click() => Fire("free_rotate_click", FB);

    public void ClickRewardVideoFree() => Fire("reward_video_click", ES);

    public void AFFreeRotateClick() => Fire("free_rotate_click", AF);

    public void SuccessFreeRotate() => free_rotate_reward_video_click();

    public void free_rotate_reward_video_click() => Fire("free_rotate_reward_video_click", FB);

    /// <summary>Of type 1 came from the shop, any other from a bonus.</summary>
    public void reward_video_succeed(int type) => Events?.Log("reward_video_succeed", new
    {
        from = type == 1 ? "store" : "bonus",
        GameLife = Low.loginNumberDay,
        RoundoverTimes = High.sumCount,
        HighestScore = High.bestScore,
        RotateLeft = High.rotateBlockGroupCount,
        RotatePurchasePrice = 0.0,
        RotatePurchaseNumber = 0,
        RotateNumberBefore = High.watchAdsRotateCount,
        RotateUseTimes = High.sumRotateUserCount,
    });

    public void BlockPackShow(string popname) => Events?.Log("block_pack_show", new { from = popname });

    public void BlockPackClick(string popname) => Events?.Log("block_pack_click", new { from = popname });

    /// <summary>
    /// The interpolation turns the number into text, so the field is sent as a string.
    /// </summary>
    public void BlockPackSuccess() => Events?.Log("block_pack_success", new { times = $"{High.blockPackNumber}" });

    public void JigsawRewardVideo(bool isswitch) => Events?.Log("JisgaswRewardVideo", new { Switch = isswitch ? "true" : "false" });

    /// <summary>Every number ends in "th", 1 too: the services know these names.</summary>
    private static void Milestone(string name, int count, int[] milestones, int upToOnFB)
    {
        // With the video list and a limit of 5, count 4 sends "rewardvideo_4th" to AF and
        // "rewardvideo_4th_fb" to FB, count 8 goes to AF alone, and count 6 isn't listed and sends
        // nothing.
        if (!milestones.Contains(count)) return;
        Fire($"{name}_{count}th", AF);
        // The limit is inclusive: the 20th interstitial still reaches FB, the 25th doesn't.
        if (count <= upToOnFB) Fire($"{name}_{count}th_fb", FB);
    }
}
