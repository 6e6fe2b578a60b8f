namespace Patio.Game;

public sealed partial class PopupManger
{
    /// <summary>Forgets popups that were lost with their scene, and reports them: each was closed by nobody.</summary>
    public static void removeDestroyLayer()
    {
        foreach (var (id, popup) in ShowLayer)
        {
            if (!popup.IsDestroyed && popup.Parent is not null) continue;
            ShowLayer.Remove(id);
            PlatformBridge.Events?.Log("DialogException", new { Action = "Show", PopupName = id.ToString() });
        }
    }
}
