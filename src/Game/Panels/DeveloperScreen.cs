using Patio.Engine;

namespace Patio.Game;

/// <summary>
/// What lies over the game screen for those who make the game: the button of their panel, and what it shows beside the board.
/// It belongs to the scene and not to its canvas, so it stays in front of all popups.
/// </summary>
public sealed class DeveloperScreen : Component
{
    /// <summary>The game screen as a player has it, with this one over it.</summary>
    public static void Build(SceneObject scene)
    {
        GameScreen.Build(scene);
        Drawings.Load("developer-screen").Copy(scene);
    }

    /// <summary>Opens the panel, or closes it.</summary>
    public void ShowTQTestConfig()
    {
        var popups = PopupManger.Instance;
        if (popups.IsExistDialog(DudoZuza.TQTestConfig) is null) popups.show(DudoZuza.TQTestConfig);
        else popups.recyclePopLayer(DudoZuza.TQTestConfig);
    }
}
