namespace ZaroRivi.Block;

/// <summary>What a Journey level asks to collect. A cell of a kind holds its number + 100.</summary>
public enum eBlockAddition
{
    Jewel0 = 10,
    Jewel1 = 11,
    Jewel2 = 12,
    Jewel3 = 13,
    Jewel4 = 14,
    Jewel5 = 15,
    LetterBox = 20,
    Tree = 21,
}
