using BlockGroupDifficult;
using HotFixTag.BaseDifficult;

namespace Patio.Game;

/// <summary>
/// Who chooses the pieces of a mode: its usual engine. Both hear of each round.
/// </summary>
public sealed class OfferChoice(IPieceOffer usual, Func<IPieceOffer?> scripts) : IPieceOffer
{
    private IPieceOffer Now => scripts() ?? usual;

    public IReadOnlyCollection<int> AllowedIds => Now.AllowedIds;

    public static OfferChoice ForClassic() => new(BaseDifficult.Instance, static () => null);

    public static OfferChoice ForJourney(LevelFacts level)
    {
        JourneyBaseDifficult.Instance.Level = level;
        return new(JourneyBaseDifficult.Instance, static () => null);
    }

    public void BeginRound()
    {
        usual.BeginRound();
        scripts()?.BeginRound();
    }

    public void GoOn()
    {
        usual.GoOn();
        scripts()?.GoOn();
    }

    public void EndRound()
    {
        usual.EndRound();
        scripts()?.EndRound();
    }

    public void SetStepData() => Now.SetStepData();

    public int GetBlockGroupID(int call) => Now.GetBlockGroupID(call);

    /// <summary>The usual engine has the list of test rounds.</summary>
    public int GetTestPiece(int slot) => usual.GetTestPiece(slot);
}
