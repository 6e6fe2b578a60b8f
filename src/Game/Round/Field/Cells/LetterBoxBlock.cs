using Patio.Engine;
using Patio.Game;

namespace ZaroRivi.Block;

/// <summary>A letter box. It never goes; each clear sends a letter on its way.</summary>
public sealed class LetterBoxBlock : Block
{
    [FromDrawing] private SceneObject letter = null!;

    /// <summary>What can't clear isn't lit either.</summary>
    public override void SetBlockStateSprite(BlockState state) { }

    public override void EliminateBlock()
    {
        AudioManager.Instance.playJourneyBirdCollected();
        Gathering.Fly?.Invoke(blockTag, letter);
    }
}
