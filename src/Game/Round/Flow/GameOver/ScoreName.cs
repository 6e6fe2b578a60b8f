using IQ;
using Patio.Engine;

namespace Patio.Game;

/// <summary>The word above a score: what it is called where rounds are rated.</summary>
public sealed class ScoreName : Component
{
    protected override void OnCreated()
    {
        if (IQManager.IsRated) Get<Label>()!.Key = "iq_label";
    }
}
