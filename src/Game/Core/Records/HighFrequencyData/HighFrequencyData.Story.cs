namespace Patio.Game;

public static partial class RecordData
{
    public sealed partial class HighFrequencyData
    {
        public int ShowSceneId = 1;
        public bool isIntoScene;
        public bool isShowSceneAnim;
        public bool isInMiniGame; // the story is on screen
        public bool isShowStarAnim = true;
        [OfBoard] public int getStarNum; // stars that still have to fly in
        public int curStarSatisfyID = -1; // what the stars are enough for, −1 for nothing
        public string entrance = ""; // where the player came from
        public bool isFirstPop = true; // the invitation has not shown yet
        public int newPopTimes;
        public DateTime nextPopTime;

        public bool jigsaw_start = true; // these five are set from the start
        public bool jigsaw_1_complete = true;
        public bool jigsaw_2_complete = true;
        public bool new_story_start = true;
        public bool story_1_complete = true;

        public DateTime IntoNewStoryTime;
        public int IntoNewStoryCount = -1;
        public DateTime IntoStoryPreItemFinishTime;
        public DateTime PreIntoStoryTime;
        public DateTime New_Story_Board_First_Show;
        public DateTime Jigsaw_TimeSpent;
        public DateTime NextJigsawInterstitialTime;
        public int sum_story_active_days;
        public int sum_story_jigsaw_num;
        public int like_minigame_quick_judge; // how much the player likes it, from 1 to 3
    }
}
