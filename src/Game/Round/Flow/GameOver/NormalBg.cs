using HotFixTag.EventSystem;
using Patio.Engine;

namespace Patio.Game;

/// <summary>
/// The score ticks while it counts up. Then it gets its star, and the button for the next round comes. After his very first round
/// the player is shown that button.
/// </summary>
public sealed class NormalBg : Component
{
    /// <summary>The panel comes to rest first.</summary>
    private const float secondsToCount = 0.4f;

    /// <summary>The button is heard when it has sprung up.</summary>
    private const float secondsToSound = 0.16f;

    [FromDrawing] private SceneObject star = null!;
    [FromDrawing] private SceneObject replayButton = null!;

    private bool isTicking;

    /// <summary>The panel dips, and flies up and away while the page leaves.</summary>
    public void ButtonClick()
    {
        Get<ClipPlayer>()!.Play("leave");
        EventCenter.Broadcast(EventId.GameOverClickReplay);
    }

    /// <summary>Shows a newcomer the way to his second round.</summary>
    public void ShowSecondFingerGuide()
    {
        if (RecordData.lData.surverGameOverCout != 1) return;
        var hand = Drawings.Load("guide").Find("guide-hand")!.Copy(Owner.Parent);
        hand.Active = true;
        hand.Get<GuideHand>()!.Tap(replayButton);
    }

    protected override void OnEnabled()
    {
        Listen(call => ScoreManager.Instance.ScoreChangeEndEvent += call, call => ScoreManager.Instance.ScoreChangeEndEvent -= call, ScoreChangeEndEvent);
        Run(Tick());
    }

    protected override void OnDisabled() => StopTicking();

    /// <summary>Not before the panel is seen: until then it is hidden, which ends this.</summary>
    private IEnumerator<Wait> Tick()
    {
        yield return Wait.Seconds(secondsToCount);
        if (replayButton.Active) yield break;
        isTicking = true;
        AudioManager.Instance.playScoreMusic();
    }

    private void StopTicking()
    {
        if (!isTicking) return;
        isTicking = false;
        AudioManager.Instance.stopScoreMusic();
    }

    /// <summary>The score in the top bar may count up at the same time.</summary>
    private void ScoreChangeEndEvent()
    {
        if (replayButton.Active) return;
        StopTicking();
        foreach (var part in (ReadOnlySpan<SceneObject>)[star, replayButton])
        {
            part.Active = true;
            part.PopIn();
        }

        After(secondsToSound, AudioManager.Instance.GameOverShowButtonAudio);

        // His first new level is explained in this very moment: one thing at a time.
        if (RecordData.lData is not { currentLevel: 2, levelProgressGuide: false }) ShowSecondFingerGuide();
    }
}
