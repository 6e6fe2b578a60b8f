namespace Patio.Game;

/// <summary>The jigsaw and the choice between it and the classic game.</summary>
public sealed partial class EventDataManger
{
    public void InterfaceData(string clickName) => Events?.Log("interface", new { click_mode = clickName });

    public void AFInterfaceClassicClick() => Fire("interface_classic_click", AF);

    public void AFInterfaceJigsawClick() => Fire("interface_jigsaw_click", AF);

    public void ImportJigsawShow() => Fire("import_show", ES);

    public void ImportJigsawClick() => Fire("import_click", ES);

    /// <param name="picture">Its id, also of one that only the story has.</param>
    public void JigsawStartData(int picture)
    {
        High.PuzzleIsbestLevel = picture >= High.PuzzleUnlockLevelID;
        Events?.Log("jigsawstart", new { LevelID = picture + 1, isbestlevel = High.PuzzleIsbestLevel });
    }

    public void AFJigsawover() => Fire("jigsawover", AF);

    public void AFJigsawOverReplay() => Fire("jigsawover_replay", AF);

    public void AFJigsawOverAgain() => Fire("jigsawover_again", AF);

    public void AFJigsawOverHint() => Fire("jigsawover_hint", AF);

    public void jigsaw_3th_over() => Fire("jigsaw_3th_over", AF);

    public void jigsaw_5th_over() => Fire("jigsaw_5th_over", AF);

    public void jigsaw_11th_over() => Fire("jigsaw_11th_over", AF);

    /// <summary>The service knows this one without the first "_".</summary>
    public void jigsaw_17th_over() => Fire("jigsaw17th_over", AF);

    public void jigsaw_29th_over() => Fire("jigsaw_29th_over", AF);
}
