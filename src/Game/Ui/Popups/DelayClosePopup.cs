using Patio.Engine;
using static Patio.Game.DudoZuza;

namespace Patio.Game;

/// <summary>A popup that closes itself after a while and may open the next one: results and goals of levels.</summary>
public sealed class DelayClosePopup : Component
{
    /// <summary>Which step of a sequence this popup is.</summary>
    public int PopupType;

    public float delayTime = 2.5f;

    protected override void OnEnabled()
    {
        if (PopupType == 5) Run(Delay.Run(() => Close(SpecialSuccess), delayTime));
        Run(Delay.Run(GoOn, delayTime + 0.5f));
    }

    private void GoOn()
    {
        switch (PopupType)
        {
            case 0: Close(PopupLevelGaemTarget); break;
            case 1: Close(LevelGameSuccess, SpecialLevelGameReward); break;
            case 2: Close(EndingTarget); break;
            case 3: Close(EndingLevelTarget, EndingTarget); break;
            case 4: Close(EndingSuccess, SpecialLevelGameReward); break;
            case 5: PopupManger.Instance.show(SpecialLevelGameReward); break;
            case 6: Close(PopupBonusTarget); break;
            case 7: Close(GuideFinish); break;
        }
    }

    private void Close(DudoZuza id, DudoZuza? next = null)
    {
        if (next is { } opened) PopupManger.Instance.show(opened);
        Get<BasePopup>()!.ClosePopup(id);
    }
}
