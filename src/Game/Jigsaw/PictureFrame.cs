using System.Numerics;
using Patio.Engine;

namespace PuzzleGame;

/// <summary>Shows one of the pictures, as wide as the frame.</summary>
public sealed class PictureFrame : Component
{
    /// <param name="level">Its place in the list, from 0 on.</param>
    public void Show(int level) => Hang(PuzzleLevelDataManager.Instance.Get(level).picture, Owner);

    /// <summary>Shows a picture in a frame without this component.</summary>
    public static void Hang(string picture, SceneObject frame)
    {
        var painted = Drawings.Load(JigsawDrawings.PictureName(picture)).Copy(frame);
        painted.Position = Vector2.Zero;
        painted.Scale = new(frame.Size.X / painted.Size.X);
    }
}
