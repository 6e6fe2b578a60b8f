using ZaroRivi.TopUi;
using static Patio.Game.PlatformBridge;

namespace Patio.Game;

/// <summary>First steps, rating, survey and invitations.</summary>
public sealed partial class EventDataManger
{
    public bool ifFirstGuide() => getConfigBoolean("Application.Guide.FirstGuide", true);

    public bool ifSecondGuide() => getConfigBoolean("Application.Guide.SecondGuide", true);

    public bool ifThirdGuide() => getConfigBoolean("Application.Guide.ThirdGuide", true);

    public bool ifFourthGuide() => getConfigBoolean("Application.Guide.FourthGuide", true);

    /// <summary>Fewer lessons, each of which ends with a banner, and a panel before the first round.</summary>
    public bool HasShortCourse() => getConfigBoolean("Application.Guide.ShortCourse", false);

    /// <summary>One of the lessons is about the hold slot, if there is one.</summary>
    public bool HasHoldLesson() => getConfigBoolean("Application.Guide.HoldLesson", false) && GameUITopicData.if_holder_exist;

    /// <summary>The last lesson is about jewels, which a top bar counts.</summary>
    public bool HasJewelLesson() => getConfigBoolean("Application.Guide.JewelLesson", false);

    /// <summary>The first round after the lessons shows only what a newcomer needs.</summary>
    public bool HasPlainFirstRound() => getConfigBoolean("Application.Guide.PlainFirstRound", false);

    /// <summary>A new player is led to his first bonus level, step by step.</summary>
    public bool LeadsToBonus() => getConfigBoolean("Application.Guide.BonusWay", false);

    /// <summary>The first two pieces of the first jigsaw are laid together with the player.</summary>
    public bool HasJigsawGuide() => getConfigBoolean("Application.Guide.Jigsaw", false);

    /// <summary>A combo earns a second word of praise.</summary>
    public bool HasClearTips() => getConfigBoolean("Application.Praise.ClearTips", false);

    /// <summary>An undo comes at once, and costs no moment.</summary>
    public bool UndoIsFree() => getConfigBoolean("Application.Undo.Free", false);

    /// <summary>The undo button opens an offer, and doesn't begin at once.</summary>
    public bool UndoAsksFirst() => getConfigBoolean("Application.Undo.AskFirst", false);

    /// <summary>Journey shows itself to a newcomer when he wants to begin a round.</summary>
    public bool JourneyInterruptsRounds() => getConfigBoolean("Application.Guide.JourneyFirst", true);

    public int getGradeCount() => getConfigInt("Application.Rate.count", 3);

    public int getSecondGradeCount() => getConfigInt("Application.Rate.interval", 5);

    public int getFirstGradeCount() => getConfigInt("Application.Rate.first", 5);

    /// <summary>Seconds between two things that open by themselves.</summary>
    public int GetOpeningGap() => getConfigInt("Application.OpeningGate.gap", 0, 0, 86400);

    /// <summary>Seconds between two offers.</summary>
    public int GetOfferGap() => getConfigInt("Application.OpeningGate.offerGap", 0, 0, 86400);

    public string getSurveyData() => getConfigMap("Application.Survey");

    public string GetPuzzleGuideCoolingTime() => "{\n\"unit\":\"round\",\n\"time\":5\n}";

    public string GetPuzzleGuideMoment() => "account";

    public string GetPuzzleGuidePopupPlan() =>
        """{ "dailyrate": 2, "firstopen": "true", "newcooling": 1, "switch": "true", "lifetime": 10 }""";

    /// <summary>Which classic rounds begin on a prepared board.</summary>
    public string GetEndGameGuideOccasion() => getConfigString("Application.EndGameGuide", "{}");
}
