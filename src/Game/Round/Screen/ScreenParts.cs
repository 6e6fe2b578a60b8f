using Patio.Engine;
using ZaroRivi;
using ZaroRivi.Block;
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

    /// <summary>Fails if one of the drawings that the tables name for a mode is something else than a top bar, a bed, a tray or a tile.</summary>
    public static void Check(int model)
    {
        var isWhole = Named(TopBarOf(model)).Find("ButtonAndScore") is not null && Named(ChessName).Find("cells") is not null
            && Named(TrayOf(model)).GetAll<BottomStage>(hiddenToo: true).Any() && Named(BlockName).Get<Block>() is not null;
        if (!isWhole) throw new DrawingException($"The tables name other drawings than a top bar, a bed, a tray and a tile for mode {model}");

        static SceneObject Named(string address) => ResourcesManager.Instance.GetLoadGameObject(address);
    }
}
