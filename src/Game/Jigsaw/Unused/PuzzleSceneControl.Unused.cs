using Patio.Engine;

namespace PuzzleGame;

public sealed partial class PuzzleSceneControl
{
    /// <summary>The player doesn't want to see the light to its end.</summary>
    public void skipPuzzleFinish()
    {
        if (!lightWindow.Active) return;
        light.StopTweens();
        EndOverLight();
    }
}
