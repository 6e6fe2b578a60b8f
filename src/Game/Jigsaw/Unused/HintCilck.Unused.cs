using Patio.Engine;

namespace PuzzleGame;

public sealed partial class HintCilck
{
    /// <summary>The button alone, without a price, as long as something points to it.</summary>
    public void SetGuideHintState()
    {
        _coinObj.Active = _videoObj.Active = false;
        Get<Button>()!.IsClickable = true;
    }
}
