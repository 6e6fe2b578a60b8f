using System.Numerics;
using Patio.Engine;

namespace Patio.Game;

/// <summary>Makes the pieces that fly smaller where a tall window leaves the bed a smaller part of the screen.</summary>
public sealed class ParticleAutoScale : Component
{
    public float scaleCount
    {
        get
        {
            var window = Owner.Stage.PixelSize;
            var scale = window.Y / window.X > 1.7777f ? window.X / window.Y / 0.5625f : 1;
            return scale * GameConfig.chessRank switch { 10 => 0.9f, 9 => 0.95f, _ => 1 };
        }
    }

    protected override void OnEnabled() => Owner.Scale = new Vector2(scaleCount);
}
