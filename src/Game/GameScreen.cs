using Patio.Engine;

namespace Patio.Game;

/// <summary>Puts the game screen together from the parts that the folders bring.</summary>
internal static class GameScreen
{
    public static void Build(SceneObject scene)
    {
        scene.Add<AssetManager>();
        Drawings.Load("game-screen").Copy(scene);
    }
}
