using System.Globalization;
using Patio.Engine;

namespace Patio.Game;

/// <summary>
/// Special levels are offered for points of classic rounds, if the settings want any: 1 those with one board, 2 those with
/// several stages.
/// </summary>
public sealed class SpecialLevelOffer : Component
{
    /// <summary>Where the settings say something else than a number.</summary>
    private const int usualPoints = 300;

    private readonly Opening offer = new(OpeningRank.Alert, DudoZuza.PopupLevelGame)
    {
        Scope = OpeningScope.Mode,
        Seen = static () => High.nextEndLevelScore += Threshold(Low.completeBonusLevel + 1),
    };

    /// <summary>Every level is won: does he want them once more?</summary>
    private readonly Opening question = new(OpeningRank.Alert, DudoZuza.BonusComplete) { Scope = OpeningScope.Mode };

    private int counted;
    private int levels;

    private static RecordData.HighFrequencyData High => RecordData.hData;

    private static RecordData.LowFrequencyData Low => RecordData.lData;

    /// <summary>The game model of the levels that are offered, if any.</summary>
    public static int? Model => GameConfig.BonusSwitch switch { 1 => GameConfig.EndModel, 2 => GameConfig.EndingModel, _ => 0 } is > 0 and var model
        && Json.FindTable(() => SpecialStage.Load(model)) is not null ? model : null;

    /// <summary>Every level is won, and he hasn't said yet whether he wants them once more. New levels take the question back.</summary>
    private bool IsToAnswer => Low.loopBonus is not (0 or 1) && Low.completeBonusLevel >= levels;

    protected override void OnEnabled()
    {
        if (Model is not { } model) return;
        levels = SpecialStage.Next(model).Levels;
        counted = High.specialScore;
        if (High.nextEndLevelScore == 0) High.nextEndLevelScore = Threshold(0);
        var scene = Get<GameScene>()!;
        Listen(call => scene.ChangeModel += call, call => scene.ChangeModel -= call, AskForMore);
        var hooks = RoundState.Current.Hooks;
        Listen(call => hooks.MoveScored += call, call => hooks.MoveScored -= call, Count);
    }

    /// <summary>Points from the first level to the next, and so on; the last number holds for all further ones.</summary>
    private static int Threshold(int level)
    {
        var all = EventDataManger.Instance.getShowEndLevelScore().Split(',');
        return int.TryParse(all[Math.Min(level, all.Length - 1)], CultureInfo.InvariantCulture, out var points) && points > 0 ? points : usualPoints;
    }

    /// <summary>Until he has answered it comes whenever he is back in his round, at the next start, too.</summary>
    private void AskForMore()
    {
        if (IsToAnswer && RoundState.Current.Mode.Kind == PlayMode.Classic) PopupManger.Instance.Gate.Ask(question);
    }

    private void Count()
    {
        // A new collection begins to count at 0.
        var points = Math.Max(0, High.specialScore - counted);
        counted = High.specialScore;
        if (RoundState.Current is not { IsTutorial: false, Mode.Kind: PlayMode.Classic } || Low.loopBonus is 1 or 2 || IsToAnswer) return;
        High.nextEndLevelScore -= points;
        if (High.nextEndLevelScore <= 0) PopupManger.Instance.Gate.Ask(offer);
    }
}
