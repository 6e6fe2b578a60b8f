using Patio.Engine;
using Patio.Game;

namespace ZaroRivi.BestScore.Journey;

/// <summary>A dialog about a Journey level. One click on a way out is enough: a second one must not reach what comes next.</summary>
public abstract class JourneyDialog : Component
{
    private bool isLeft;

    protected static JourneyManager Journey => JourneyManager.Instance;

    protected static RecordData.HighFrequencyData High => RecordData.hData;

    protected abstract DudoZuza Id { get; }

    /// <summary>The cat on the bed. There is only one: here it lies on the panel.</summary>
    private static SceneObject? Cat => GameScene.Instance?.cat;

    protected override void OnEnabled() => Cat?.FadeTo(0, 0.15f);

    protected override void OnDisabled()
    {
        var isLast = Owner.Parent?.Children.Any(other => other != Owner && other.Active && other.Get<JourneyDialog>() is not null) != true;
        if (isLast && Cat.Exists()) Cat.FadeTo(1, 0.2f);
    }

    /// <summary>Goes on, and lets this one fade behind what comes.</summary>
    protected void Leave(Action next)
    {
        if (isLeft) return;
        isLeft = true;
        next();
        Get<BasePopup>()!.ClosePopup(Id);
    }

    /// <summary>The level at the player's place from its beginning, or the map if all are won.</summary>
    protected static void PlayLevel()
    {
        if (!Journey.EntranceGame(isNeedRefreshData: true)) GoToMap();
    }

    protected static void GoToMap() => PopupManger.Instance.show(DudoZuza.JourneyPopupMain);
}
