using Patio.Game;
using VH.Art.Model;

namespace MiniGame;

/// <summary>A thing to mend.</summary>
public sealed class SceneActionData(ConfigStoryActionRawMeta row, int starCount)
{
    public int ID => row.Id;

    public int SceneId => row.Scene;

    public int Order => row.Order;

    public int StarCount => starCount;

    /// <summary>The picture that mends it.</summary>
    public int JigsawId => row.JigsawId;

    public bool HasFinish { get; private set; } = MainStoryRepository.CheckSceneItemFinished(row.Id);

    /// <summary>Nothing has to be paid any more before its picture is laid.</summary>
    public bool IsPaid => StarCount == 0 || MainStoryRepository.PaidItem == ID;

    public void Finish()
    {
        if (HasFinish) return;
        HasFinish = true;
        MainStoryRepository.SaveSceneItemFinish(ID);
        DataStorage.Write();
    }
}
