namespace Patio.Game;

public sealed partial class Loading
{
    /// <summary>Closes the start screen.</summary>
    public void NextTest() => Owner.Stage.Scenes.Unload("loading");
}
