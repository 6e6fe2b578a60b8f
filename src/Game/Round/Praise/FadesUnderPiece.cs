using Patio.Engine;

namespace Patio.Game;

/// <summary>
/// What is said over the bed fades where the player holds his piece, and is seen again when he has gone on. If he drops the piece there,
/// it stays away until he holds the next one elsewhere.
/// </summary>
public sealed class FadesUnderPiece : Component
{
    private const float secondsToFade = 0.15f;

    [FromDrawing] private SceneObject pill = null!;

    private bool isInTheWay;

    /// <summary>What it hides of the screen once it has come.</summary>
    public Box Place
    {
        get
        {
            var half = pill.Size * Owner.Scale / 2;
            return new(Owner.WorldPosition - half, Owner.WorldPosition + half);
        }
    }

    protected override void OnEnabled()
    {
        isInTheWay = false;
        Look();
        Owner.GetOrAdd<Group>().Alpha = isInTheWay ? 0 : 1;
    }

    protected override void OnFrame(float seconds)
    {
        Look();
        var group = Owner.Get<Group>()!;
        group.Alpha = Math.Clamp(group.Alpha + (isInTheWay ? -seconds : seconds) / secondsToFade, 0, 1);
    }

    private void Look()
    {
        if (BlockGroup.HeldOverBed is { } piece) isInTheWay = piece.SharedWith(Place) > 0;
    }
}
