using VH.Art.Model;

namespace MiniGame;

/// <summary>A place, and how far it is mended. Its things are mended in their order.</summary>
public sealed partial class SceneData
{
    private readonly SceneActionData[] components;

    private SceneData(ConfigStorySceneRawMeta row, SceneActionData[] components) => (SceneRawMeta, this.components) = (row, components);

    public ConfigStorySceneRawMeta SceneRawMeta { get; }

    public int Id => SceneRawMeta.Id;

    public int ActionCount => components.Length;

    public int FinishedItemCount => components.Count(static item => item.HasFinish);

    public bool Finished => FinishedItemCount == ActionCount;

    public bool IsFresh => FinishedItemCount == 0;

    /// <summary>The player has had his thanks, and may go on to the next place.</summary>
    public bool IsClosed => Finished && MainStoryRepository.IsGiftTaken(Id);

    /// <summary>The next thing to mend, or none.</summary>
    public SceneActionData? Next => Array.Find(components, static item => !item.HasFinish);

    /// <summary>None for a row from which nothing can be built.</summary>
    public static SceneData? Build(ConfigStorySceneRawMeta row, IEnumerable<SceneActionData> actions)
    {
        SceneActionData[] own = [.. actions.Where(action => action.SceneId == row.Id).OrderBy(static action => action.Order)];
        return string.IsNullOrEmpty(row.SceneResourceUrl) || own.Length == 0 ? null : new(row, own);
    }

    public SceneActionData Item(int index) => components[index];

    public bool CheckIndexFinish(int index) => components[index].HasFinish;

    /// <summary>The number of things if all are mended.</summary>
    public int GetUnFinishIndex() => Next is { } next ? Array.IndexOf(components, next) : ActionCount;

    public void FinishItem(int index) => components[index].Finish();

    public int GetNeedStars() => Next?.StarCount ?? 0;

    /// <summary>The next thing can be mended now.</summary>
    public bool HasEnoughStars() => Next is { } next && (next.IsPaid || StarDataControl.GetStarCount() >= next.StarCount);

    public bool CheckUnlockConditionIsCompleted() => SceneRawMeta.Level < DataManager.Instance.CurLeveIndex && MainStoryResource.IsThere(this);
}
