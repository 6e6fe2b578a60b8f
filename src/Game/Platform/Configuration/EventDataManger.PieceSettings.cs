using static Patio.Game.PlatformBridge;

namespace Patio.Game;

/// <summary>How a piece moves under the hand and how a line clears.</summary>
public sealed partial class EventDataManger
{
    public int VudeFirstDestroyAduioID() => -2;

    public int ShowBlockGroupEntranceType() => 3;

    public int PlaceTipsType() => 2;

    /// <summary>The number of the clearing effect that the game is set to.</summary>
    public int BlockDestroyType() => GameConfig.EliminateEffectName switch
    {
        "drop_default" => 1,
        "laser_drop" => 2,
        "laser_vude_fragment" => 3,
        "vude_fragment" => 4,
        "derodur" => 6,
        "Zoruvu" => 7,
        "boomdisapear" => 8,
        "landscape_drop" => 9,
        "drop_slow" => 11,
        _ => 0,
    };

    /// <summary>From higher above the pointer a piece can't come down to the lowest row of a wide window.</summary>
    public int GroupClickYAdd() => getConfigInt("Application.GameConfig.GroupClickYAdd", 150, -960, 250);

    public float GroupClickYAddTime() => Seconds("Application.GameConfig.ClickYAddTime", 0.2f);

    /// <summary>A slower piece never comes to the far side of the bed, and nobody could aim with a faster one.</summary>
    public float GroupMoveSpeed() => getConfigFloat("Application.GameConfig.GroupMoveSpeed", 1, 0.9f, 3);

    /// <summary>A larger piece hides the place where it would land, and a smaller one hides under the pointer.</summary>
    public float GroupClickScale() => getConfigFloat("Application.GameConfig.ClickScale", 1, 0.5f, 2);

    public float BackMoveTime() => Seconds("Application.GameConfig.BackMoveTime", 0.1f);

    public float DelayMoveTime() => Seconds("Application.GameConfig.DelayMoveTime", 0);

    public float MoveTargetTime() => Seconds("Application.GameConfig.MoveTargetTime", 0);

    public float ScaleTargetTime() => Seconds("Application.GameConfig.ScaleTargetTime", 0);

    public int BlockDestroyAnimationType() => getConfigInt("Application.GameConfig.BlockDestroyAnimationType", 0);

    private static float Seconds(string keyPath, float defaultValue) => getConfigFloat(keyPath, defaultValue, 0, 10);
}
