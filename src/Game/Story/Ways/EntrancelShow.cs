using HotFixTag.Bonus;
using HotFixTag.EventSystem;
using Patio.Engine;
using Patio.Game;

namespace MiniGame;

/// <summary>Holds the way to the story on the page of a classic round, from when on there is one.</summary>
public sealed class EntrancelShow : Component
{
    /// <summary>At the program's start the first pictures need the processor for themselves.</summary>
    private const float secondsToCome = 1.5f;

    /// <summary>In a wide window it has the same place as the way to the bonus levels. By so much both make room for each other.</summary>
    private const float sidestep = 63;

    private SceneObject? entrance;
    private SceneObject? button;
    private GameSceneBonusEntrance bonus = null!;
    private float apart;
    private bool? isComing;

    /// <summary>The door to the collection has its place in a wide window.</summary>
    private static bool IsWanted => !CollectionDoor.IsWanted && MiniGameStrategyManager.Current.IsMiniGameOpen && MainStorySceneActions.IsThere;

    /// <summary>Asked once, and only where it matters: that reads the story's places.</summary>
    private bool IsComing => isComing ??= IsWanted && !DataManager.Instance.CheckAllSceneIsFinished();

    /// <summary>The story opens with a round or in the middle of one, as the settings have it.</summary>
    protected override void OnEnabled()
    {
        this.Listen(EventId.ReplayGame, Show);
        this.Listen(EventId.ActiveIcon, Show);
    }

    protected override void OnStarted()
    {
        bonus = Owner.Parent!.GetAll<GameSceneBonusEntrance>().Single();
        if (Afterimage.HidesAll) Show();
        else After(secondsToCome, Show);
    }

    protected override void OnStep()
    {
        // The other one must not jump from under the pointer when this one comes. Once all is mended it is gone.
        var needed = Owner.Stage.IsWide && bonus.Button.Active && (button?.Active ?? IsComing) ? sidestep : 0;
        if (needed == apart) return;
        entrance?.X += needed - apart;
        bonus.Owner.X -= needed - apart;
        apart = needed;
    }

    private void Show()
    {
        if (entrance is not null || !IsWanted) return;
        entrance = Drawings.Load("story-entrance").Copy(Owner);
        entrance.X += apart;
        button = entrance.Find("story-entrance-button");
        if (Afterimage.HidesAll) return;
        entrance.GetOrAdd<Group>().Alpha = 0;
        entrance.FadeTo(1, 0.3f);
    }
}
