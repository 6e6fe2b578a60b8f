namespace Patio.Game;

public static partial class RecordData
{
    /// <summary>What one undo brings back: the state just before the last placement.</summary>
    public sealed class RevokeData
    {
        public int[,]? chessData; // copy of the board of the mode on screen before the placement
        public string?[]? bottomBlock; // the tray before the placement, three tray entries
        public string?[] holdBottomBlock = new string?[1]; // the hold slot before the placement
        public int score; // round score before the placement
        public int bestScore; // best score before the placement
        public int sumScore; // total score before the placement
        public int eliminateNumber; // lines cleared this round before the placement
        public bool newHightScore; // the round had beaten the best score before the placement
        public int rotateBlockGroupCount = -1; // rotation stock before the placement, −1 not taken
        public Dictionary<int, int> randomShowStarId = []; // star cells shown on tray pieces, by slot
        public int gatherStarCount; // stars gathered toward the star bar before the placement
    }
}
