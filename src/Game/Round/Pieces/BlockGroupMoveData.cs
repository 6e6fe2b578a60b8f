using Patio.Engine;

namespace Patio.Game;

/// <summary>
/// How pieces move under the hand and land. The numbers come from the remote settings, once, when the game screen opens;
/// the curves are the screen drawing's.
/// </summary>
public sealed class BlockGroupMoveData : Component
{
    /// <summary>The ways into the tray that <see cref="ShowBlockGroupEntranceType"/> chooses from. In any other, pieces unfold one after the other.</summary>
    public const int FromBelow = 0, FromLastPlace = 1, FromCorner = 2, UnfoldTogether = 4;

    /// <summary>How far a lifted piece floats above the pointer, measured from its lower edge. Its middle never hangs below the pointer.</summary>
    public int GroupClickYAdd;

    /// <summary>Seconds in which it rises there.</summary>
    public float GroupClickYAddTime;

    /// <summary>Size of a lifted piece; 1 is that of the board's cells.</summary>
    public float GroupClickScale;

    /// <summary>How far the piece goes for each step of the pointer.</summary>
    public float GroupMoveSpeed;

    /// <summary>Seconds of the way home.</summary>
    public float BackMoveTime;

    /// <summary>The ease of that way.</summary>
    public Ease BackMoveCount = Ease.Default;

    /// <summary>For a tile that is picked up alone, which none is yet.</summary>
    public Ease TouchMoveCount = Ease.Default;

    /// <summary>Seconds between the drop and the landing.</summary>
    public float DelayMoveTime;

    /// <summary>Seconds in which the tiles glide into their cells. Nobody waits for it.</summary>
    public float MoveTargetTime;

    /// <summary>Seconds until they have come to rest there. Nobody waits for it.</summary>
    public float ScaleTargetTime;

    /// <summary>The sounds of a placed piece and of a clear, by number. Nobody plays by them yet.</summary>
    public int TouchEndAudioID, VudeFirstDestroyAudioID;

    /// <summary>Seconds in which full lines are lit before their first cell goes, for lines that clear in the usual way.</summary>
    public float ClearLitTime;

    /// <summary>Seconds from one cell of a line to the next, away from the piece. At 0 all go together.</summary>
    public float ClearStepTime;

    /// <summary>Whether a dragged piece shows where it would land; 0 is no.</summary>
    public int PlaceTipsType;

    /// <summary>Choices made on the developer's panel. They outlive the game screen.</summary>
    private static int? chosenDestroy, chosenAnimation, chosenEntrance;

    static BlockGroupMoveData() => StaticState.OnReset(() =>
    {
        Instance = null!;
        chosenDestroy = chosenAnimation = chosenEntrance = null;
    });

    public static BlockGroupMoveData Instance { get; private set; } = null!;

    /// <summary>In which way lines clear, from 1 on; 0 is the plainest. New remote settings hold at once.</summary>
    public int BlockDestroyType
    {
        get => chosenDestroy ?? EventDataManger.Instance.BlockDestroyType();
        set => chosenDestroy = value;
    }

    /// <summary>In the fourth way of clearing, cells wince before they go unless this is 0.</summary>
    public int BlockDestroyAnimationType
    {
        get => chosenAnimation ?? EventDataManger.Instance.BlockDestroyAnimationType();
        set => chosenAnimation = value;
    }

    /// <summary>In which way pieces come into the tray: 0 to 4.</summary>
    public int ShowBlockGroupEntranceType
    {
        get => chosenEntrance ?? EventDataManger.Instance.ShowBlockGroupEntranceType();
        set => chosenEntrance = value;
    }

    protected override void OnCreated()
    {
        Instance = this;
        var settings = EventDataManger.Instance;
        GroupClickYAdd = settings.GroupClickYAdd();
        GroupClickYAddTime = settings.GroupClickYAddTime();
        GroupClickScale = settings.GroupClickScale();
        GroupMoveSpeed = settings.GroupMoveSpeed();
        BackMoveTime = settings.BackMoveTime();
        DelayMoveTime = settings.DelayMoveTime();
        MoveTargetTime = settings.MoveTargetTime();
        ScaleTargetTime = settings.ScaleTargetTime();
        VudeFirstDestroyAudioID = settings.VudeFirstDestroyAduioID();
        PlaceTipsType = settings.PlaceTipsType();
        AssetManager.BlockDestroyType = () => BlockDestroyType;
    }
}
