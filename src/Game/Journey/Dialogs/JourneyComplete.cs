using Patio.Engine;
using Patio.Game;

namespace ZaroRivi.BestScore.Journey;

/// <summary>
/// The last level of all is won: morning comes over all maps, and the medals are laid into the wall. Its clip tells it; a press
/// brings its end at once. It leads to the medals.
/// </summary>
public sealed class JourneyComplete : JourneyDialog
{
    /// <summary>Of the clip: all but the petals has come to rest.</summary>
    public float Rest;

    /// <summary>G A C D E and so on, as all that rings in the courtyard.</summary>
    private static readonly int[] semitones = [-5, -3, 0, 2, 4, 7, 9, 12, 14];

    [FromDrawing] private SceneObject skip = null!;

    private int medals;

    public void LayMedal() => AudioManager.Instance.PlayFile("place", MathF.Pow(2, semitones[medals++ % semitones.Length] / 12f));

    public void Ring() => AudioManager.Instance.PlayFile("medal");

    public void Skip()
    {
        Get<ClipPlayer>()!.GoTo(Rest);
        Arrive();
    }

    /// <summary>The button is there. Only now it has been seen: who closes the window before finds it again on the map.</summary>
    public void Arrive()
    {
        skip.Active = false;
        High.journeyFinishAnimation = true;
        DataStorage.setHdata();
    }

    public void SeeMedals() => Leave(static () => PopupManger.Instance.IsExistDialog(DudoZuza.JourneyPopupMain)?.Get<JourneyPopupMain>()!.PlayMoveAwardsAnim());

    protected override void OnStarted()
    {
        var all = Owner.GetOrAdd<Group>();
        all.Alpha = 0;
        Owner.FadeTo(1, 0.5f);
    }
}
