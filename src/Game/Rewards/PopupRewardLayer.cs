using System.Numerics;
using FlyEffect;
using Patio.Engine;
using Patio.Game;

namespace HotFixTag;

/// <summary>Shows what the player has won already: he presses the button, and it flies piece by piece to what he owns.</summary>
public sealed class PopupRewardLayer : Component
{
    private const string coins = "coins";

    /// <summary>Seconds from one to the next.</summary>
    private const float pause = 0.1f;

    /// <summary>More than these are carried by the last ones.</summary>
    private const int mostFlights = 10;

    [FromDrawing("balance-text")] private Label sumRotateCont = null!;
    [FromDrawing("balance-icon")] private SceneObject sumIcon = null!;
    [FromDrawing("reward-count")] private Label rewardRotateCount = null!;
    [FromDrawing("reward-icon")] private SceneObject icon = null!;

    // How turns and coins look, in the reward and in what the player owns.
    [FromDrawing] private SceneObject rewardTurns = null!;
    [FromDrawing] private SceneObject rewardCoins = null!;
    [FromDrawing] private SceneObject balanceTurns = null!;
    [FromDrawing] private SceneObject balanceCoins = null!;

    private bool areCoins;
    private bool _clickCollect;
    private int _addCount;
    private int _sumRotateCount;

    /// <summary>To be called as soon as the popup is shown. The record has the reward already.</summary>
    /// <param name="type">"rotate" or "coins".</param>
    public void SetRewardRotateCount(int count, string type)
    {
        areCoins = type == coins;
        (rewardCoins.Active, balanceCoins.Active) = (areCoins, areCoins);
        (rewardTurns.Active, balanceTurns.Active) = (!areCoins, !areCoins);
        _addCount = count;

        // What the jars of a level have brought is still on its way to him, and his all the same.
        _sumRotateCount = (areCoins ? RecordData.hData.PuzzleSumCoin : RecordData.hData.rotateBlockGroupCount + RoundState.Current.Turns.Coming) - count;
        rewardRotateCount.Text = $"×{count}";
        ShowSum();
    }

    public void CollectCallFunc()
    {
        if (_clickCollect) return;
        _clickCollect = true;
        var flights = Math.Clamp(_addCount, 1, mostFlights);
        for (var flight = 0; flight < flights; flight++)
        {
            // All together are the whole reward.
            var share = _addCount * (flight + 1) / flights - _addCount * flight / flights;
            var isLast = flight == flights - 1;
            After(pause * (flight + 1), () => Fly(share, isLast));
        }
    }

    private void Fly(int share, bool isLast)
    {
        AudioManager.Instance.playLevelCoinFlyMusic();
        var flight = FlyEffect.FlyEffect.From(icon);
        flight.Owner.Position += new Vector2(Surroundings.Random.Next(-99, 100), Surroundings.Random.Next(-40, 41));
        flight.PlayFlyAnimation(sumIcon, areCoins ? FlyEffectType.Coin : FlyEffectType.ShopRotate, callBack: () =>
        {
            if (!this.Exists()) return;
            _sumRotateCount += share;
            ShowSum();
            if (isLast) Get<BasePopup>()!.ClosePopup();
        });
    }

    private void ShowSum() => sumRotateCont.Text = $"×{_sumRotateCount}";
}
