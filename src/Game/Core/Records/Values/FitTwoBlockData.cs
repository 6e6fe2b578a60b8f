namespace HotFixTag.BaseDifficult;

public sealed class FitTwoBlockData : PutData
{
    public int Edge = -1; // open edges of the board after the placement, −1 when there is none
}
