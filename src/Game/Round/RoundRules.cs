using HotFixTag.BaseDifficult;
using Libs;
using Manager;
using ZaroRivi.BestScore;
using static ZaroRivi.BestScore.BestScoreTopicData;

namespace Patio.Game;

/// <summary>
/// The rules of the round on screen, put together once, so that pieces, tray and board speak of the same round. Who owns
/// a part of the game sets what the rules ask of it in <see cref="Hooks"/>. The records must have been loaded.
/// </summary>
public sealed class RoundRules
{
    private static RoundRules? current;

    static RoundRules() => StaticState.OnReset(() => current = null);

    private RoundRules()
    {
        Clearing = new(ScoreManager.Instance, BlockManager.Instance.BlockTypeDatas);
        State.Classic.Offer = OfferChoice.ForClassic();
        State.Hooks.PraiseLimits = static () => new(GetStreakBannerShow(), GetComboBannerShow(), GetStreakVibrateScreenOpen(), GetComboVibrateScreenOpen());
        Tray = new(State, ShapeTable.Current, Surroundings.Random, CoroutineUtil.DispatchAfter);
        Tray.AnswerFor(BoardFacts.Current);
        Tray.Dealt += () => BaseDifficult.Instance._ComboHit.AddComboHitData(State.Board, Tray.Pieces.Select(piece => piece.Shape));
        Moves = new(State, Tray, ScoreManager.Instance, Clearing, Streak);
        BestScores = new(State, GetBestScoreModel(), GetCoefficient());

        // They are part of the record that others find restored.
        Hooks.MoveTakenBack += BestScores.TakeBack;
        Hooks.MoveTakenBack += Streak.Follow;
    }

    public static RoundRules Current => current ??= new();

    public RoundState State { get; } = RoundState.Current;

    public RoundHooks Hooks => State.Hooks;

    public StreakManager Streak { get; } = new();

    public LineClearing Clearing { get; }

    public Tray Tray { get; }

    public MoveRules Moves { get; }

    public BestScoreManager BestScores { get; }
}
