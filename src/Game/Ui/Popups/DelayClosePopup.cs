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
        if (PopupType is < 0 or > 7) return;
        if (PopupType == 5) Run(Delay.Run(Close, delayTime));
        Run(Delay.Run(GoOn, delayTime + 0.5f));
    }

    private void GoOn()
    {
        DudoZuza? next = PopupType switch
        {
            1 or 4 or 5 => SpecialLevelGameReward,
            3 => EndingTarget,
            _ => null,
        };
        if (next is { } opened) PopupManger.Instance.ShowUnasked(opened);
        Close();
    }

    private void Close() => Get<BasePopup>()!.ClosePopup();
}
