using Patio.Game;

namespace PuzzleGame;

/// <summary>Tells of pictures that are begun and finished, each milestone once.</summary>
public static class JigsawReports
{
    /// <summary>A picture lies on the table, of the gallery or of a guest.</summary>
    public static void Start(int picture, RecordData.HighFrequencyData record)
    {
        EventDataManger.Instance.JigsawStartData(picture);
        if (picture >= record.PuzzleUnlockLevelID || record.AFJigsawoverAgain) return;
        record.AFJigsawoverAgain = true;
        EventDataManger.Instance.AFJigsawOverAgain();
    }

    /// <summary>To be called before the picture is entered in the record.</summary>
    public static void Over(RecordData.HighFrequencyData record)
    {
        var events = EventDataManger.Instance;
        if (!record.PuzzlePassLevelIds.Contains(record.PuzzleCurrentLevelID))
        {
            Action? milestone = record.PuzzleUnlockLevelID switch
            {
                2 => events.jigsaw_3th_over,
                4 => events.jigsaw_5th_over,
                10 => events.jigsaw_11th_over,
                16 => events.jigsaw_17th_over,
                28 => events.jigsaw_29th_over,
                _ => null,
            };
            milestone?.Invoke();
        }

        if (record.AFJigsawOver) return;
        record.AFJigsawOver = true;
        events.AFJigsawover();
    }
}
