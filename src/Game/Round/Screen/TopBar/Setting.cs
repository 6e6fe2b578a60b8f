using System.Numerics;
using HotFixTag.EventSystem;
using Patio.Engine;

namespace Patio.Game;

/// <summary>The top bar: what its buttons do, and how it comes in with a new round.</summary>
public partial class Setting : Component
{
    /// <summary>What a player has no use for until he has learned to play.</summary>
    [FromDrawing("top-buttons")] public SceneObject _TopUI = null!;

    [FromDrawing("topUi1")] private SceneObject bar = null!;

    /// <summary>To bonus levels and the story. Only the bar of classic rounds has them.</summary>
    [FromDrawing(Optional = true)] private SceneObject? otherWays = null;

    private static readonly Vector2 fromTheLeft = new(-500, 0);
    private static readonly Vector2 fromBelow = new(0, -1000);

    private bool isInAnimation;
    private Sequence? _downAnimation;

    static Setting() => StaticState.OnReset(() => Instance = null);

    /// <summary>The bar on screen, if there is one.</summary>
    public static Setting? Instance { get; private set; }

    /// <summary>Lets a part of the screen rise from below to its place, or come from the right. The caller adds what comes then.</summary>
    public static Sequence downStructPlayAnimation(SceneObject node, Vector2 position) => Enter(node, position, fromBelow, new(500, 0));

    public void ShowPopupMenu()
    {
        EventDataManger.Instance.setting_click();
        PopupManger.Instance.show(DudoZuza.PopupMenu);
    }

    public virtual void ShowJourneyPopupHome() => PopupManger.Instance.show(DudoZuza.JourneyPopupHome);

    /// <summary>The player gives his round or level up for a new one, here or in the menu.</summary>
    public void refreshClick()
    {
        EventDataManger.Instance.setting_replay_click();
        GameScene.Instance.ReplayGame();
        GameScene.curGameState = Whereabouts.BetweenRounds;
    }

    /// <summary>The entrance of a new round: bar and tray come from opposite sides, and then it is dealt. Once at a time.</summary>
    public void refreshAni()
    {
        if (isInAnimation) return;
        isInAnimation = true;
        var screen = MainPageView.Instance;
        _downAnimation = downStructPlayAnimation(screen.bottomStageBg, screen.BottomStageBgPosition)
            .OnDone(() =>
            {
                _downAnimation = null;
                ChessManager.Instance.creatWaitingGroup();
            });

        EventManager.Instance.PostStartTopUIAnimation();
        Enter(screen.ChestBar, Vector2.Zero, Vector2.Zero, fromTheLeft);
        if (otherWays is not null) Enter(otherWays, Vector2.Zero, fromBelow, fromTheLeft);
        Enter(bar, bar.Position, new(0, 500), fromTheLeft).OnDone(() =>
        {
            isInAnimation = false;
            EventManager.Instance.PostStopTopUiAnimation();
        });
    }

    protected virtual void initRecordLabel() { }

    protected virtual void NewRecord() { }

    protected virtual void RemoveNewRecord() { }

    protected override void OnCreated() => Instance = this;

    protected override void OnEnabled()
    {
        initRecordLabel();
        this.Listen<bool>(EventId.EntryShortGuide, shortGuideSetTopUI);
        if (GameScene.Instance is not { } scene) return;
        Listen(call => scene.NewRecord += call, call => scene.NewRecord -= call, NewRecord);
        Listen(call => scene.RemoveNewRecord += call, call => scene.RemoveNewRecord -= call, RemoveNewRecord);
    }

    protected override void OnDestroyed()
    {
        if (Instance == this) Instance = null;

        // A tray that is still on its way belongs to the mode that has just been left; the next one deals for itself.
        if (_downAnimation is null) return;
        _downAnimation.Stop();
        MainPageView.Instance.bottomStageBg.Position = MainPageView.Instance.BottomStageBgPosition;
    }

    private void shortGuideSetTopUI(bool isOver) => _TopUI.Active = isOver;

    /// <summary>Lets an object come to its place, a little too far, a little back. A wide window has bar and tray at its sides.</summary>
    private static Sequence Enter(SceneObject node, Vector2 position, Vector2 from, Vector2 fromInWide)
    {
        if (node.Stage.IsWide) from = fromInWide;
        var way = from == Vector2.Zero ? from : Vector2.Normalize(from);
        node.Position = position + from;
        return node.Sequence()
            .Then(Move(-30, 0.3f))
            .Then(Move(15, 0.08f))
            .Then(Move(0, 0.05f))
            .Unscaled();

        Tween Move(float back, float seconds) => node.MoveTo(position + back * way, seconds).Ease(Ease.Linear);
    }
}
