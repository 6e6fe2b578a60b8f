using System.Globalization;
using HotFixTag.Journey;
using Patio.Engine;
using Patio.Game;

namespace VudeEditor;

/// <summary>A level that is being made, as the table of levels has it.</summary>
public sealed class VudeEditorDataT
{
    public int[] block_init = [];
    public float finish_progress;
    public float[] jewel_frequency = [];
    public int[] jewel_limit = [];
    public int[] jewel_rate = [];
    public int level_degree;
    public string level_goal = "";
    public int level_id;
    public int[] level_init = [];
    public string level_name = "";
    public string level_type = "";
    public float put_nums;
    public string win_rate = "";

    static VudeEditorDataT() => StaticState.OnReset(() => Instance = new());

    public static VudeEditorDataT Instance { get; private set; } = new();

    /// <summary>"1,,3" has an empty cell in the middle, which is a 0.</summary>
    public static int[] SetLevelInit(string cells) => Array.ConvertAll(cells.Split(','), static cell => cell.Length == 0 ? 0 : int.Parse(cell, CultureInfo.InvariantCulture));

    /// <summary>Writes the level to the log, too.</summary>
    /// <param name="levelInit">The cells of its board.</param>
    /// <param name="level">Its id, −1 to keep the one that it has.</param>
    public string Class2Json(string levelInit, int level)
    {
        if (level != -1) level_id = level;
        level_init = SetLevelInit(levelInit);
        var json = RecordJson.Write(this);
        Log.Info(json);
        return json;
    }

    /// <summary>Begins with a level of the game. Those have no names.</summary>
    public void DeepCopy(LevelData source)
    {
        (level_id, level_name, level_type, level_degree, level_goal) = (source.level_id, "", source.level_type, source.level_degree, source.level_goal);
        (level_init, block_init) = ([.. source.level_init], [.. source.block_init]);
        (jewel_rate, jewel_frequency, jewel_limit) = ([.. source.jewel_rate], [.. source.jewel_frequency], [.. source.jewel_limit]);
    }

    public void ResetData() => (level_id, level_degree, level_name, level_type, level_goal) = (0, 0, "", "", "");
}
