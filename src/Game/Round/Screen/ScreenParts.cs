using static Patio.Game.GameConfig;

namespace Patio.Game;

/// <summary>Which top bar and which tray belong to a game model.</summary>
public static class ScreenParts
{
    public static string TopBarOf(int model) => model switch
    {
        > 300 => JourneySwitch == 1 ? JourneyTopUIName : TopUIName,
        > 200 when DailyChallengeSwitch => DailyChallengeTopName_3,
        EndingModel => EndingTopUIName,
        >= 100 => BonusSwitch == 3 ? BonusTopUIName_2 : BonusTopUIName,
        _ => TopUIName,
    };

    public static string TrayOf(int model) => model switch
    {
        > 300 => JourneyBottomStageName,
        > 200 when DailyChallengeSwitch => DailyChallengeBottomStageName_3,
        EndingModel => EndingBottomStageName,
        >= 100 => BonusSwitch == 3 ? BonusBottomStageName_2 : BonusBottomStageName,
        _ => BottomStageName,
    };
}
