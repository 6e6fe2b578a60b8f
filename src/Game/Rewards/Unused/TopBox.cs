using System.Numerics;
using FlyEffect;
using HotFixTag;
using Patio.Engine;

namespace Patio.Game;

/// <summary>Lets a jar without a shelf pay what a full star bar does.</summary>
public sealed class TopBox : Component
{
    /// <summary>How far from the jar's mouth its turns may begin, if there are several flights.</summary>
    private const int scatter = 100;

    [FromDrawing] private SceneObject mouth = null!;
    [FromDrawing] private Particles sparks = null!;

    /// <summary>Opens the jar, unless the star bar's panel is there, or is due with turns that a moment can multiply.</summary>
    public void OpenBoxFunc()
    {
        var fitting = ChessManager.Instance.bottomStage?.GetBlockGroupState() ?? 0;
        if (EntrancePlayCollectstar.Load().TurntableSwitch(fitting) || PopupManger.Instance.IsExistDialog(DudoZuza.PopupFreeRotate) is not null) return;
        PlayFreeFlyRotate();
        RecordData.lData.lastTimePlayCollectstar++;
        DataStorage.setLdata();
    }

    /// <summary>Gives the player his turns and opens the jar, out of which they fly.</summary>
    /// <param name="multiplier">So many times as many, each time in a flight of its own.</param>
    public void PlayFreeFlyRotate(int multiplier = 1)
    {
        if (TopProgress.Instance is not { ProgressData.RewardCount: var turns }) return;
        RoundState.Current.Turns.Give(multiplier * turns);
        DataStorage.setHdata();
        Get<TreasureBox>()!.Open(0, null);
        for (var flight = 0; flight < multiplier; flight++)
        {
            var beside = multiplier == 1 ? default : new Vector2(Surroundings.Random.Next(-scatter, scatter), Surroundings.Random.Next(-scatter, scatter));
            After(TreasureBox.ShakeSeconds, () => TurnFlight.Show(mouth, turns, FlyEffectType.Rotate, beside: beside));
        }
    }

    /// <summary>Lets a coin fly to the middle of the page, where the star bar's panel opens.</summary>
    public void playFlyRotateCoin()
    {
        sparks.Play();
        FlyEffect.FlyEffect.From(mouth).PlayFlyAnimation(LayerManager.Instance.destroyAnimationLayer, FlyEffectType.RotateCoin, callBack: static () =>
        {
            if (RecordData.lData.gameState == RoundStage.Playing) PopupManger.Instance.show(DudoZuza.PopupFreeRotate);
        });
    }
}
