namespace HotFixTag.BaseDifficult;

/// <summary>A piece that the game means to offer, and where it would go.</summary>
public class PutData
{
    public bool ClearData; // the placement clears lines
    public int BlockID;
    public SecondData<int, int> Position; // (−1, −1) for a piece without a place
}
