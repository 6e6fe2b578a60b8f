using System.Numerics;
using Patio.Engine;

namespace PuzzleGame;

/// <summary>Shows one of the pictures, as wide as the frame.</summary>
public sealed class PictureFrame : Component
{
    /// <param name="level">Its place in the list, from 0 on.</param>
    public void Show(int level)
    {
        var painted = Drawings.Load(JigsawDrawings.PictureName(PuzzleLevelDataManager.Instance.Get(level).picture)).Copy(Owner);
        painted.Position = Vector2.Zero;
        painted.Scale = new(Owner.Size.X / painted.Size.X);
    }
}
