/*
 * Fills the bar when the level starts and keeps it in step with the play. OnStarted chooses the
 * score or the jewel heading, lays one item for the goals in the record and gives each its count,
 * and LayGoals places them again whenever the stage is resized. While the bar is enabled, Fly
 * answers Gathering.Fly: it picks a target, sends a picture there and refreshes the count on
 * landing. The counts belong to RecordData; this code only reads them.
 */
using FlyEffect;
using Patio.Engine;
using ZaroRivi.Block;

namespace Patio.Game;

/// <summary>The top bar of a Journey level: its number, what it asks for, and the gift boxes. What is cleared flies here.</summary>
public sealed class JourneySetting : Setting
{
    private const float goalPitch = 260;

    /// <summary>From one goal to the next in a wide window, where they lie one below the other.</summary>
    private const float columnPitch = 104;

    /// <summary>What the panel is higher than its column.</summary>
    private const float columnRim = 12;

    [FromDrawing] private Label jewelLevelName = null!;
    [FromDrawing] private Label scoreLevelName = null!;
    [FromDrawing] private SceneObject jewelGoal = null!;
    [FromDrawing] private SceneObject goalPanel = null!;
    [FromDrawing] private SceneObject goals = null!;
    [FromDrawing] private SceneObject scoreGoal = null!;
    [FromDrawing] private SceneObject progressJewel = null!;

    private List<JourneyCollection> items = [];

    /// <summary>
    /// Read from the record at each use, so a flight that lands late shows the number of that
    /// moment.
    /// </summary>
    private static Dictionary<eBlockAddition, int> Left => RecordData.hData.journeyNeedCollections;

    /// <summary>One step back. The level waits there.</summary>
    public void ShowJourneyMap()
    {
        GameScene.curGameState = Whereabouts.BetweenRounds;
        PopupManger.Instance.show(DudoZuza.JourneyPopupMain);
        JourneyManager.Instance.OfferAd(eJourneyInterstitial.JourneyQuit, "journey_exit");
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        JourneyManager.Instance.SetJourneyBoxStatus();
        progressJewel.Active = GameConfig.JourneyGiftBoxEnabled;
    }

    protected override void OnStarted()
    {
        var journey = JourneyManager.Instance;
        jewelLevelName.Key = scoreLevelName.Key = new("journey_main_button", journey.LevelNumber);
        (scoreGoal.Active, jewelGoal.Active) = (journey.Goal.IsScore, !journey.Goal.IsScore);
        items = JourneyCollection.Lay(goals, GameConfig.JourneyCollection, Left.Keys, goalPitch);
        foreach (var item in items) item.SetLeft(Left[item.Kind]);
        LayGoals();
        Listen(call => Owner.Stage.Resized += call, call => Owner.Stage.Resized -= call, LayGoals);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Listen(call => Gathering.Fly += call, call => Gathering.Fly -= call, Fly);
    }

    private void LayGoals()
    {
        var isColumn = Owner.Stage.IsWide;
        // Without goals the panel keeps the size of one.
        var count = Math.Max(items.Count, 1);
        // Only one side changes with the count: three goals make a column 3 * 104 + 12 = 324 high,
        // or a row 3 * 260 = 780 wide unless goals is narrower.
        goalPanel.Size = isColumn
            ? goalPanel.Size with { Y = count * columnPitch + columnRim }
            : goalPanel.Size with { X = Math.Min(count * goalPitch, goals.Size.X) };
        // Must follow the new panel size, since the middle is taken from its bounds.
        goals.WorldPosition = goalPanel.ToWorld(goalPanel.Bounds.Center);
        JourneyCollection.Arrange(items, goals, isColumn ? columnPitch : goalPitch, isColumn);
    }

    /// <summary>Jewels that the level doesn't ask for fly to the gift box, if there is one.</summary>
    private void Fly(int code, SceneObject thing)
    {
        // Codes lie 100 above the kinds: 103 gives the kind with value 3.
        var kind = (eBlockAddition)(code - 100);
        var type = kind switch
        {
            eBlockAddition.Tree => FlyEffectType.Apple,
            eBlockAddition.LetterBox => FlyEffectType.Flower,
            _ => FlyEffectType.Jewel,
        };
        var item = items.Find(item => item.Kind == kind);
        // A goal of that kind comes first. The gift box takes only what flies as a jewel, so a
        // Tree or LetterBox that isn't asked for has no target and nothing flies.
        var target = item?.Owner ?? (progressJewel.Active && type == FlyEffectType.Jewel ? progressJewel : null);
        if (target is null || thing.GetAll<Picture>(hiddenToo: true) is not [var picture, ..]) return;

        Burst.Show(AssetManager.Instance.getFlyCreatPrefab(), thing);
        var flight = FlyEffect.FlyEffect.From(thing);
        flight.Growth = item?.Growth ?? 1;
        flight.PlayFlyAnimation(target, type, sprite: picture.Art, callBack: () =>
        {
            // On a flight to the gift box there is no item to update. A kind that has left the
            // record by now counts as 0.
            if (item.Exists()) item.Arrive(Left.GetValueOrDefault(kind));
        });
    }
}
