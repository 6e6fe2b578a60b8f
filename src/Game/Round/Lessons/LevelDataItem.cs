using System.Text.Json.Serialization;
using Patio.Game;

namespace ZaroRivi.Guide;

/// <summary>All lessons, in their order.</summary>
public sealed partial record Root(LevelDataItem[] levelData)
{
    /// <summary>Those that a new player gets.</summary>
    public static LevelDataItem[] Load()
    {
        var settings = EventDataManger.Instance;
        var table = settings.HasShortCourse() ? "guidenceData_short" : settings.HasHoldLesson() ? "guidenceData_clean" : "guidenceData_shortnothold";
        return Read(table);
    }

    public static LevelDataItem[] Read(string table) => Json.ReadTable<Root>(Assets.Text(table), LessonsJson.Default).levelData;

    [JsonSerializable(typeof(Root))]
    private sealed partial class LessonsJson : JsonSerializerContext;
}

/// <summary>A lesson: a bed with some tiles, and pieces that are to be placed one after the other. Texts are named by their keys.</summary>
/// <param name="allData">The tiles, each as column, row and maybe its cell code.</param>
/// <param name="touchData">The pieces by the ids of their shapes, in the order in which they are wanted.</param>
/// <param name="touchIndex">The slot of each: −1, 0 or 1 from left to right.</param>
/// <param name="touchEnd">Column and row of the cell in which the anchor of each is to land.</param>
/// <param name="guideFirstText">What is said with each piece.</param>
/// <param name="guideSecondText">What is said when it lies there. Where there is nothing new to say, the list may be shorter.</param>
/// <param name="guideType">1 for a lesson about the hold slot: its first piece goes there, and the second one comes only then.</param>
public sealed record LevelDataItem(int[][] allData, int[] touchData, int[] touchIndex, int[][] touchEnd, string[] guideFirstText, string[] guideSecondText, int guideType = 0)
{
    public bool IsAboutHold => guideType == 1;
}
