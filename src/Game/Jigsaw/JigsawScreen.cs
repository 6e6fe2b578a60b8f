using Patio.Engine;
using Patio.Game;
using ZaroRivi;
using ZaroRivi.Level;

namespace PuzzleGame;

/// <summary>The jigsaw's own scene, and the ways between it and the game screen.</summary>
public static class JigsawScreen
{
    public const string Scene = "puzzleScene";

    /// <summary>Without pictures nobody is led there.</summary>
    public static bool IsThere => PuzzleLevelDataManager.Instance.LevelDataList.Count > 0;

    /// <summary>There is a picture for this player. Where levels open them, he may have to rise for the first one.</summary>
    public static bool IsOpen => IsThere && (LevelManager.Instance.OpenPictures > 0 || RecordData.hData.PuzzleUnlockLevelID > 0);

    /// <summary>Paints the screen and its picture on other threads, for somebody who may soon want them.</summary>
    public static void Prepare()
    {
        if (!IsThere) return;
        Assets.Paint(GameConfig.UIPuzzlePopupMain);
        PreparePicture();
    }

    /// <summary>Paints the record's picture on another thread, for somebody who may soon want it.</summary>
    public static void PreparePicture() => JigsawDrawings.Prepare(RecordData.hData.PuzzleCurrentLevelID);

    public static void Build(SceneObject scene)
    {
        // Popups look for this name.
        var canvas = new SceneObject("Canvas", scene);
        ResourcesManager.Instance.GetLoadGameObject(GameConfig.UIPuzzlePopupMain).Copy(canvas).Name = GameConfig.UIPuzzlePopupMain;
        scene.Add<SaveNotice>();

        // The shop opens here, too.
        scene.Add<PaidTurns>();
    }

    /// <summary>The player has chosen it among the modes. Where levels open the pictures, he sees first which ones are.</summary>
    public static void Enter()
    {
        GameConfig.ShowListTag |= LevelManager.Instance.LevelSwitch;
        RecordData.lData.entranceJigsawType = "homepage";
        EventDataManger.Instance.InterfaceData("Jigsaw");
        if (!RecordData.hData.AFInterfaceJigsawClick)
        {
            RecordData.hData.AFInterfaceJigsawClick = true;
            EventDataManger.Instance.AFInterfaceJigsawClick();
        }

        Open();
    }

    /// <summary>Something else leads there, and tells of itself.</summary>
    public static void Open() => Go(Scene, 2);

    /// <summary>Back to the round that was left for the jigsaw, which waits behind the home screen.</summary>
    public static void Leave(bool isToHome = true)
    {
        GameScene.OpensHome = isToHome;
        Go("gameScene", 1);
    }

    private static void Go(string scene, int id)
    {
        if (RecordData.hData.ShowSceneId == id) return;
        RecordData.hData.ShowSceneId = id;
        GameScene.GoTo(scene);
    }
}
