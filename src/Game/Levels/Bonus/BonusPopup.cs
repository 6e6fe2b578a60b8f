using HotFixTag.EventSystem;
using Patio.Engine;
using Patio.Game;

namespace HotFixTag.Bonus;

/// <summary>The day's levels: which can be played, what opens the others, and when there will be new ones.</summary>
public sealed class BonusPopup : Component
{
    private const float secondsToArrive = 0.7f;

    /// <summary>So many levels have room in a shorter panel.</summary>
    private const int fewLevels = 3;

    private const float lessHeight = 134;

    [FromDrawing] public SceneObject Content = null!;

    /// <summary>One entry, from which all are made.</summary>
    [FromDrawing("item")] public SceneObject _BonusItem = null!;

    [FromDrawing] private SceneObject panel = null!;
    [FromDrawing] private SceneObject listBed = null!;

    [FromDrawing("next-list")] public CountDown _CountDown = null!;

    private static BonusManager Manager => BonusManager.Instance;

    public void ClosePopup()
    {
        Manager.UnlockPopupTag = false;
        Get<BasePopup>()!.ClosePopup();
        Manager.FirstWay?.ListClosed();
    }

    protected override void OnEnabled()
    {
        this.Listen(EventId.CloseBonusPopup, ClosePopup);
        this.Listen(EventId.BonusItemGuidance, ClosePopup);
    }

    protected override void OnStarted()
    {
        PlatformBridge.LogTopicEvent(GameConfig.BONUSGAME_DESIGN_TOPIC_ID, "bonus_list_show");
        Manager.InitBonusData();

        // Those of the last clear may finish a task.
        ScoreManager.Instance.AddWaitingScore();
        _BonusItem.Active = false;
        foreach (var item in Manager.Day.CurrentItemDatas.OrderBy(static item => Rank(item.UnlockState)))
        {
            var entry = _BonusItem.Copy(Content);
            entry.Active = true;
            entry.Get<BonusItem>()!.Show(item);
        }

        if (Manager.Day.CurrentItemDatas.Count <= fewLevels)
        {
            Shorten(panel, 70);
            Shorten(listBed, 50);
        }

        if (Manager.FirstWay is { } way) After(secondsToArrive, () => way.ShowList(Content.Children[1]));
        _CountDown.StartCounDown(RecordData.hData.BonusRefreshDataTime, Renew);
    }

    private static int Rank(BonusUnlockState state) => state switch
    {
        BonusUnlockState.Ready => 1,
        BonusUnlockState.Normal => 2,
        BonusUnlockState.Finish => 3,
        _ => 4,
    };

    /// <summary>Its upper edge stays where it is.</summary>
    private static void Shorten(SceneObject part, float corners)
    {
        var top = part.Bounds.Max.Y;
        part.Size -= new System.Numerics.Vector2(0, lessHeight);
        part.Pivot = part.Pivot with { Y = 1 - top / part.Size.Y };
        part.Get<Picture>()!.Corners = corners;
    }

    /// <summary>With the new day this list is an old one.</summary>
    private void Renew()
    {
        ClosePopup();
        Manager.InitBonusData();
    }
}
