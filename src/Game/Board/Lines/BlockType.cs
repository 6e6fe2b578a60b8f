namespace ZaroRivi.Block;

/// <summary>What a board's numbers mean; 0 is an empty cell. 2 to 8 are plain cells too, in another colour.</summary>
public enum BlockType
{
    Normal = 1,
    Star = 101,

    /// <summary>A plain cell under a cover: the first clear takes only the cover.</summary>
    SecondClear = 102,
    Flower = 103,

    /// <summary>A flower under a cover.</summary>
    SecondFlower = 104,
    Jewel_Green = 110,
    Jewel_LightGreen = 111,
    Jewel_Blue = 112,
    Jewel_Purple = 113,
    Jewel_Red = 114,
    Jewel_Orange = 115,

    /// <summary>Never goes; each clear takes a letter out of it.</summary>
    LetterBox = 120,

    /// <summary>Loses an apple with each clear and goes with the last one.</summary>
    Tree = 121,

    /// <summary>What the player lays himself in a level that counts only what lay there before.</summary>
    Filler = 1000,
}
