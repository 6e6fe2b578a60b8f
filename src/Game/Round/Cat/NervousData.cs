namespace ZaroRivi.TopUi;

/// <summary>When the cat worries.</summary>
/// <param name="StartGreyBlock">From so many pieces on that fit nowhere.</param>
/// <param name="EndGreyBlock">No longer when only so many are left.</param>
/// <param name="MaxKeepSecond">Then it has seen enough, whatever lies there.</param>
public sealed record NervousData(int StartGreyBlock, int EndGreyBlock, int MaxKeepSecond);
