using BlockGroupDifficult;
using HotFixTag.BaseDifficult;

namespace Patio.Game;

/// <summary>Asks the offer engine of the mode on screen: levels have one of their own.</summary>
public sealed class OfferOfMode : IPieceOffer
{
    private static IPieceOffer Current => RecordData.ModeOnScreen() is PlayMode.Journey or PlayMode.Daily ? JourneyBaseDifficult.Instance : BaseDifficult.Instance;

    public void SetStepData() => Current.SetStepData();

    public int GetBlockGroupID(int call) => Current.GetBlockGroupID(call);

    public int GetTestPiece(int slot) => Current.GetTestPiece(slot);
}
