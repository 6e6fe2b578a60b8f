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
        // Part by part: to fade as one it would need a layer as large as the window, while all processors paint.
        Owner.GetOrAdd<Group>().Alpha = Arrival.Unseen;
        Run(Appear());
    }

    private IEnumerator<Wait> Appear()
    {
        yield return Owner.Painted(atMost: Longest - fadeTime);

        // The player may have left already.
        if (Get<Group>()!.Interactable) Owner.FadeTo(1, fadeTime);
    }
}
