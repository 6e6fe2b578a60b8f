/*
 * Feeds the level tables to an ExpandableView: one count for each map makes the groups, and Fill
 * writes headers and cells when the list asks for them. Map and place count from 1, so lookups
 * take one off. A clicked level is copied into the shared VudeEditorDataT, which then writes
 * itself to the log.
 */
using HotFixTag.Journey;
using Patio.Engine;
using VudeEditor;

namespace Patio.Game;

/// <summary>All levels of Journey, in a group for each map. A click writes one to the log, as its table has it.</summary>
public sealed class LevelList : Component
{
    [FromDrawing("levels")] private ExpandableView list = null!;

    private static JourneyManager Journey => JourneyManager.Instance;

    protected override void OnStarted()
    {
        // Set before ShowList, which calls it at once for the headers and the cells in sight.
        list.ItemUpdated = Fill;
        list.CellClicked += static (_, _, map, place) => Write(LevelsOf(map)[place - 1]);
        list.ShowList(string.Join('|', Enumerable.Range(1, Journey.JourneyMap.journey.Count).Select(static map => LevelsOf(map).Count)));
    }

    private static IReadOnlyList<LevelData> LevelsOf(int map) => Journey.LevelDatas.GetJourneyMotifAllLevelData(map - 1)?.AllLevelDatas ?? [];

    private static void Write(LevelData level)
    {
        VudeEditorDataT.Instance.DeepCopy(level);
        VudeEditorDataT.Instance.Class2Json(string.Join(',', level.level_init), level.level_id);
    }

    private static void Fill(SceneObject header, SceneObject? cell, int map, int place)
    {
        if (cell is null)
        {
            header.Find("header-text")!.Get<Label>()!.Text = $"Map {map}: {LevelsOf(map).Count} levels";
            return;
        }

        var level = LevelsOf(map)[place - 1];
        cell.Find("level-text")!.Get<Label>()!.Text = $"{place}: {level.level_type} {level.level_goal}";
        // Score levels get the plain tile. Otherwise the first goal decides: a Kind of 4 gives
        // 104, the picture "lid".
        cell.Find("kind")!.Get<Picture>()!.Art = VudeEditorResRef.GetSpriteByBlockTypeId(level.IsScore ? 0 : 100 + (int)level.Collections[0].Kind);
    }
}
