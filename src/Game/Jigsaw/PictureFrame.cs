using System.Numerics;
using Patio.Engine;

namespace PuzzleGame;

/// <summary>Shows one of the pictures, as wide as the frame.</summary>
public sealed class PictureFrame : Component
{
    /// <param name="level">Its place in the list, from 0 on.</param>
    public void Show(int level) => Hang(PuzzleLevelDataManager.Instance.Get(level), Owner);

    /// <summary>Shows a picture in a frame without this component.</summary>
    /// <inheritdoc cref="JigsawDrawings.Whole"/>
    public static void Hang(PuzzleLevelData level, SceneObject frame, int[,]? laid = null)
    {
        var painted = JigsawDrawings.Whole(level, frame, laid);
        painted.Position = Vector2.Zero;
        painted.Scale = new(Math.Min(frame.Size.X / painted.Size.X, frame.Size.Y / painted.Size.Y));
    }
}
