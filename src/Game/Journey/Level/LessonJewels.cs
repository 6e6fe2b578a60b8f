using FlyEffect;
using Patio.Engine;
using ZaroRivi.Block;

namespace Patio.Game;

/// <summary>
/// Counts the jewels of a newcomer's last lesson, as the levels of Journey will. It keeps the number to itself: in the record, his
/// first level would ask for them.
/// </summary>
public sealed class LessonJewels : Component
{
    [FromDrawing] private SceneObject lessonGoal = null!;

    private JourneyCollection jewels = null!;
    private int left;

    protected override void OnStarted()
    {
        left = RoundState.Current.Board.Cast<int>().Count(static code => code == (int)BlockType.Jewel_Green);
        jewels = JourneyCollection.Lay(lessonGoal, GameConfig.JourneyCollection, [eBlockAddition.Jewel0], lessonGoal.Size.X)[0];
        jewels.SetLeft(left);
    }

    protected override void OnEnabled() => Listen(call => Gathering.Fly += call, call => Gathering.Fly -= call, Fly);

    private void Fly(int code, SceneObject thing)
    {
        if (code != (int)BlockType.Jewel_Green) return;
        Burst.Show(AssetManager.Instance.getFlyCreatPrefab(), thing);
        var flight = FlyEffect.FlyEffect.From(thing);
        flight.PlayFlyAnimation(jewels.Owner, FlyEffectType.Jewel, sprite: thing.Get<Picture>()!.Art, callBack: () =>
        {
            left--;
            if (jewels.Exists()) jewels.Arrive(left);
        });
    }
}
