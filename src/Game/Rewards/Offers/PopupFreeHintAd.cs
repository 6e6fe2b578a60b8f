using FlyEffect;
using Patio.Engine;
using Patio.Game;

namespace HotFixTag;

/// <summary>Hints for a level, for a moment in the courtyard. The level's hint button opens it.</summary>
public sealed class PopupFreeHintAd : Component
{
    /// <summary>As ads and reports know it.</summary>
    private const string tag = "bonus_hint";

    [FromDrawing("hint-icon")] private SceneObject icon = null!;
    [FromDrawing("hint-count")] private Label GetRotateCountTxt = null!;

    static PopupFreeHintAd() => StaticState.OnReset(Forget);

    /// <summary>Where hints are counted. The level's tray says it as long as it is there.</summary>
    public static Func<SceneObject?> Counter { get; set; } = static () => null;

    /// <summary>How many hints a moment brings. The plan of the levels says it.</summary>
    public static Func<int> HintCount { get; set; } = static () => 1;

    public void ClickAdBtn()
    {
        RewardEntrance.Click(tag);
        Moments.Ask(tag, GetHintReward);
    }

    /// <summary>The moment is over. The hints are the player's before he sees them.</summary>
    public void GetHintReward(bool isSuccess)
    {
        if (isSuccess)
        {
            RecordData.AddBonusHintCount(HintCount());
            DataStorage.setHdata();
            if (Counter() is { } counter)
            {
                var flight = FlyEffect.FlyEffect.From(icon);
                flight.PlayFlyAnimation(counter, FlyEffectType.Hint, HintCount());
            }
        }

        ClickCloseBtn();
    }

    public void ClickCloseBtn() => Get<BasePopup>()?.ClosePopup();

    protected override void OnStarted()
    {
        GetRotateCountTxt.Text = $"×{HintCount()}";
        RewardEntrance.Show(tag);
    }

    private static void Forget() => (Counter, HintCount) = (static () => null, static () => 1);
}
