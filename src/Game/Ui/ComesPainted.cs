using Patio.Engine;

namespace Patio.Game;

/// <summary>For a page with large pictures: it is seen as soon as all of them are painted.</summary>
public sealed class ComesPainted : Component
{
    /// <summary>Seconds until it is there, whatever is still missing.</summary>
    public const float Longest = 0.45f;

    private const float fadeTime = 0.1f;

    protected override void OnCreated()
    {
        var page = Owner.GetOrAdd<Group>();
        (page.Alpha, page.FadesAsOne) = (Arrival.Unseen, true);
        Run(Appear());
    }

    private IEnumerator<Wait> Appear()
    {
        yield return Owner.Painted(atMost: Longest - fadeTime);
        Owner.FadeTo(1, fadeTime);
    }
}
