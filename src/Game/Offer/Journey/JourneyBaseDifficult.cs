using Patio.Game;

namespace BlockGroupDifficult;

public sealed class JourneyBaseDifficult : Singleton<JourneyBaseDifficult>
{
    private JourneyBaseDifficult() { }

    internal IReadOnlyCollection<int> AllowedIds => [];
}
