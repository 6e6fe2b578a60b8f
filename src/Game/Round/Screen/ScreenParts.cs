using static Patio.Game.GameConfig;

namespace Patio.Game;

/// <summary>Which top bar and which tray belong to a game model.</summary>
public static class ScreenParts
{
    public static string TopBarOf(int model) => ModeOf(model) switch
    {
        PlayMode.Classic => TopUIName,
        PlayMode.Journey => JourneySwitch == 1 ? JourneyTopUIName : TopUIName,
        PlayMode.Daily when DailyChallengeSwitch => DailyChallengeTopName_3,
        _ when model == EndingModel => EndingTopUIName,
        _ => BonusSwitch == 3 ? BonusTopUIName_2 : BonusTopUIName,
    };

    public static string TrayOf(int model) => ModeOf(model) switch
    {
        PlayMode.Classic => BottomStageName,
        PlayMode.Journey => JourneyBottomStageName,
        PlayMode.Daily when DailyChallengeSwitch => DailyChallengeBottomStageName_3,
        _ when model == EndingModel => EndingBottomStageName,
        _ => BonusSwitch == 3 ? BonusBottomStageName_2 : BonusBottomStageName,
    };
}
