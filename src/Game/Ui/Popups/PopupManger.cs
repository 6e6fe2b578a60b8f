using Patio.Engine;

namespace Patio.Game;

/// <summary>Opens and closes every dialog of the game by its id. Of each id there is one at most; a later one lies on top.</summary>
public sealed class PopupManger : MonoSingleton<PopupManger>
{
    /// <summary>The open popups.</summary>
    public static Dictionary<DudoZuza, SceneObject> ShowLayer { get; } = [];

    static PopupManger() => StaticState.OnReset(ShowLayer.Clear);

    public void show(DudoZuza id, int tag = 0)
    {
        Log.Info($"The popup {id} is not there yet");
    }

    /// <summary>Places a popup on the game's canvas, a copy of the template or the given object itself.</summary>
    public SceneObject showLayer(DudoZuza id, SceneObject template, bool isCreated = false)
    {
        recyclePopLayer(id);
        var popup = isCreated ? template : template.Copy();
        ShowLayer.Add(id, popup);
        return popup;
    }

    /// <summary>Closes the popup of that id at once. Most close themselves by <see cref="BasePopup.ClosePopup"/>, which lets them fade.</summary>
    public void recyclePopLayer(DudoZuza id)
    {
        if (ShowLayer.Remove(id, out var popup)) popup.Destroy();
    }

    /// <summary>Decides by itself what comes: tutorial or saved round (1003), a request for stars (1002), revive or game over (1001).</summary>
    public void judgeShow(DudoZuza id)
    {
        if (id == DudoZuza.SecondChance) show(DudoZuza.GameOverDialog);
    }

    /// <summary>The open popup of that id, or none.</summary>
    public SceneObject? IsExistDialog(DudoZuza id) => ShowLayer.GetValueOrDefault(id);

    public int GetShowLayerCount() => ShowLayer.Count;
}
