namespace MiniGame;

/// <summary>What happens in a place, for whatever its drawing has that answers.</summary>
public enum SceneEvent
{
    Custom = 0,

    /// <summary>The player has come.</summary>
    Start = 1,

    /// <summary>The cat is glad of what was mended.</summary>
    PeopleHappy = 2,

    /// <summary>He is led to a thing.</summary>
    GuideStart = 10,

    /// <summary>He begins to mend it.</summary>
    ItemClicked = 11,

    /// <summary>The mended thing has come to rest. Comes at the start, too.</summary>
    ItemLive = 20,

    /// <summary>Its picture lies.</summary>
    ItemFinished = 21,

    /// <summary>The mended thing takes its place.</summary>
    ItemReplaced = 22,

    /// <summary>It was the last one.</summary>
    Finish = 23,

    WillClose = 24,
}

/// <summary>A component in the drawing of a place that answers to what happens there.</summary>
public interface IEventObserver
{
    /// <param name="sceneEvent">What happens.</param>
    /// <param name="itemIndex">To which thing, where that matters.</param>
    void OnEvent(SceneEvent sceneEvent, int itemIndex);
}
