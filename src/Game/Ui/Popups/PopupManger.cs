using System.Numerics;
using HotFixTag.EventSystem;
using Patio.Engine;
using ZaroRivi;

namespace Patio.Game;

/// <summary>
/// Opens and closes every dialog of the game by its id. Of each id there is one at most, and a later one lies on top.
/// </summary>
public sealed partial class PopupManger : MonoSingleton<PopupManger>
{
    static PopupManger() => StaticState.OnReset(() =>
    {
        ShowLayer.Clear();
        Host = null!;
    });

    /// <summary>The open popups. One whose scene is gone may still be in here, so ask <see cref="IsExistDialog"/>.</summary>
    public static Dictionary<DudoZuza, SceneObject> ShowLayer { get; } = [];

    /// <summary>The game scene sets it.</summary>
    public static IPopupHost Host { get; set; } = null!;

    /// <summary>Whether the game has that popup yet.</summary>
    public static bool Has(DudoZuza id) => PopupTemplates.AddressOf(id) is { } address && Assets.Has(address);

    /// <summary>The open popup to which an object belongs, or none.</summary>
    public static SceneObject? PageOf(SceneObject thing) => ShowLayer.Values.FirstOrDefault(thing.IsWithin);

    /// <summary>Opens a popup. One that the game does not have yet is left out, with a line in the log.</summary>
    public void show(DudoZuza id, int tag = 0)
    {
        EventCenter.Broadcast(EventId.HidBonusTips);
        PopupShow(id, tag);
    }

    /// <summary>Opens one that the player hasn't asked for: what he is just pressing was meant for something else.</summary>
    public void ShowUnasked(DudoZuza id, int tag = 0)
    {
        show(id, tag);
        if (IsExistDialog(id) is { } popup) popup.Stage.Pointer.Surprise(popup);
    }

    public void PopupShow(DudoZuza id, int tag = 0)
    {
        if (id == DudoZuza.Guide)
        {
            if (Host.Guidance is { } guidance) guidance.Active = true;
            return;
        }

        if (id == DudoZuza.HoldGuideDialog)
        {
            Host.TeachHold();
            return;
        }

        if (id == DudoZuza.NewPopupMenu) id = DudoZuza.PopupMenu;
        if (!Has(id))
        {
            Log.Warning($"There is no popup {(int)id} ({id}) yet");
            return;
        }

        var template = ResourcesManager.Instance.GetLoadGameObject(PopupTemplates.AddressOf(id)!);
        var popup = PopupTemplates.AreKept(id) ? showLayerOnDontDestoryCanvas(id, template) : showLayer(id, template);
        foreach (var component in popup.Components.OfType<IShownWithTag>().ToArray()) component.Shown(tag);
        if (PopupTemplates.HaveBadNews(id)) AudioManager.Instance.PlayOutMoveAudio();
    }

    /// <summary>
    /// Puts a popup on the game's canvas: a copy of the template, or the object itself if it is <paramref name="isCreated"/>. What
    /// is opened from a panel or picture of the story has to lie in front of that.
    /// </summary>
    public SceneObject showLayer(DudoZuza id, SceneObject popup, bool isCreated = false)
    {
        var story = ShowLayer.FirstOrDefault(static entry => entry.Key is >= DudoZuza.MiniSceneFinishPopup and <= DudoZuza.MiniSceneLockGuidePopup && !entry.Value.IsDestroyed).Value;
        return Place(id, popup, isCreated, stage => story?.Parent ?? stage.Scenes.Root.Find("Canvas") ?? stage.Scenes.Root);
    }

    /// <summary>Puts a popup on a canvas that stays when the scene changes.</summary>
    public SceneObject showLayerOnDontDestoryCanvas(DudoZuza id, SceneObject popup, bool isCreated = false) =>
        Place(id, popup, isCreated, static stage => stage.Kept.Find("DontDestoryCanvas") ?? new SceneObject("DontDestoryCanvas", stage.Kept));

    /// <summary>Closes a popup at once. Most go by <see cref="BasePopup.ClosePopup"/>, which lets them fade first.</summary>
    public void recyclePopLayer(DudoZuza id)
    {
        if (!ShowLayer.Remove(id, out var popup)) return;

        // It may be about to end its fading, and would take the next one of that id along.
        popup.StopTweens();
        popup.Destroy();
    }

    /// <summary>Closes all.</summary>
    public void JumpScene()
    {
        foreach (var id in ShowLayer.Keys.ToArray()) recyclePopLayer(id);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Listen(call => Owner.Stage.Scenes.Left += call, call => Owner.Stage.Scenes.Left -= call, LeaveScene);
    }

    /// <summary>The open popup of that id, or none.</summary>
    public SceneObject? IsExistDialog(DudoZuza id) => ShowLayer.GetValueOrDefault(id) is { IsDestroyed: false } popup ? popup : null;

    /// <summary>How many are open. Much waits until there is none, so those that were lost with their scene must not count.</summary>
    public int GetShowLayerCount()
    {
        foreach (var (id, popup) in ShowLayer)
        {
            if (popup.IsDestroyed) ShowLayer.Remove(id);
        }

        return ShowLayer.Count;
    }

    /// <summary>It is open, and not closing already.</summary>
    public bool IsStaying(DudoZuza id) => IsExistDialog(id) is { } popup && popup.Get<BasePopup>() is not { IsLeaving: true };

    public bool IsAnyStaying() => ShowLayer.Keys.Any(IsStaying);

    /// <summary>
    /// Popups of the story lie on a canvas that stays, and something may open even in the moment in which the player leaves. Only
    /// the question for his consent belongs to no scene.
    /// </summary>
    private static void LeaveScene()
    {
        foreach (var (id, popup) in ShowLayer.ToArray())
        {
            if (id == DudoZuza.GDPR) continue;
            ShowLayer.Remove(id);
            popup.DestroyNow();
        }
    }

    private SceneObject Place(DudoZuza id, SceneObject popup, bool isCreated, Func<Stage, SceneObject> canvas)
    {
        recyclePopLayer(id);
        var parent = canvas(Owner.Stage);
        if (isCreated) popup.AttachTo(parent);
        else popup = popup.Copy(parent);
        popup.Position = Vector2.Zero;
        popup.Scale = Vector2.One;
        popup.MoveToFront();
        if (popup.Get<BasePopup>() is { } look) look.Id = id;
        ShowLayer.Add(id, popup);
        return popup;
    }
}
