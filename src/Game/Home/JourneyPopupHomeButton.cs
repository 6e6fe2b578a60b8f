using HotFixTag.Journey;
using Patio.Engine;

namespace Patio.Game;

/// <summary>What the home screen says of Journey: the map and the next level, that it is still closed, or when it goes on.</summary>
public sealed class JourneyPopupHomeButton : Component
{
    [FromDrawing] private SceneObject journeyPicture = null!;

    /// <summary>Lies over the picture until the first map opens. Who has been there may always look at his map.</summary>
    [FromDrawing] private SceneObject journeyVeil = null!;

    [FromDrawing] private SceneObject journeyLock = null!;

    /// <summary>The player hasn't looked at his map today.</summary>
    [FromDrawing] private SceneObject journeyNew = null!;

    [FromDrawing] private SceneObject journeyTime = null!;
    [FromDrawing] private Label journeyTimeText = null!;
    [FromDrawing] private Label journeyMap = null!;
    [FromDrawing] private SceneObject journeyPlayButton = null!;
    [FromDrawing] private Label journeyPlayText = null!;

    /// <summary>In place of the next level, once none is left.</summary>
    [FromDrawing] private SceneObject journeyComplete = null!;

    private SceneObject? inPicture;

    /// <summary>A level waits that can be entered from here.</summary>
    public static bool HasLevel => Journey is { IsJourneyOpen: true, IsFinishedAllLevel: false };

    /// <summary>The card has a button of its own for the next level.</summary>
    public bool HasPlayButton { get; set; } = true;

    /// <summary>Nothing else is more urgent. The line below the title tells of a new map all the same.</summary>
    public bool MayHaveBadge
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Refresh();
        }
    }

    public bool HasBadge => journeyNew.ActiveInTree;

    private static RecordData.HighFrequencyData High => RecordData.hData;

    private static JourneyManager Journey => JourneyManager.Instance;

    public void Refresh()
    {
        if (!Journey.InitDataOver) return;

        // A map may open while it is looked at.
        var map = Journey.GetCurrentMap();
        var ending = JourneyScenery.Ending;
        var scenery = ending ?? JourneyScenery.Of(map);
        if (scenery != inPicture) JourneyScenery.ShowView(inPicture = scenery, journeyPicture);
        if (ending is null) journeyMap.Text = Journey.GetJourneyNameByIndex(map);
        else journeyMap.Key = new("journey_complete_maps");
        journeyComplete.Active = ending is not null;

        var isNeverBegun = Journey.GetCurrentMapId() == -1;
        journeyPlayButton.Active = HasLevel && HasPlayButton;
        if (HasLevel) journeyPlayText.Key = new("home_journey_button1", Journey.LevelNumber);

        // Who plays from here never comes to the map itself, and yet knows it after a level.
        var isNew = HasLevel && High.journeyLevel == 0 && High.clickJourneyTime < Surroundings.Now - Journey.Calendar.Age;
        journeyNew.Active = HasLevel && MayHaveBadge && !Tools.TimeTools.isToday(High.clickJourneyTime);
        if (isNew) journeyMap.Key = new(map <= 0 ? "journey_first_guide" : "journey_new_event_guide");
        journeyLock.Active = journeyVeil.Active = isNeverBegun;

        var left = Journey.Calendar.UntilChange;
        journeyTime.Active = left is not null;
        if (left is { } time) journeyTimeText.Text = Tools.StringTools.GetTimeStrHM((float)time.TotalSeconds);
    }

    protected override void OnEnabled()
    {
        Refresh();
        Every(1, 1, Refresh);
    }
}
