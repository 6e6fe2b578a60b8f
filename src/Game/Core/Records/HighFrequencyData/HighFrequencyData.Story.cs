namespace Patio.Game;

public static partial class RecordData
{
    public sealed partial class HighFrequencyData
    {
        public bool isFirstPop = true; // the story popup has not been shown yet
        public int newPopTimes; // story popups shown
        public DateTime nextPopTime; // when the next story popup may show
        public bool isIntoScene; // the player entered a story scene
        public bool isShowSceneAnim;
        public int GetRotateCountAnim; // rotations to animate on the next screen
        public bool jigsaw_1_complete = true; // story step flag: first jigsaw complete
        public bool jigsaw_2_complete = true; // story step flag: second jigsaw complete
        public bool story_1_complete = true; // story step flag: first story complete
        public bool new_story_start = true; // story step flag: new story started
        public bool jigsaw_start = true; // story step flag: jigsaw started
        public DateTime IntoNewStoryTime; // when a new story was entered
        public int IntoNewStoryCount = -1; // story entries, −1 never
        public DateTime IntoStoryPreItemFinishTime; // when the previous story item was finished
        public DateTime New_Story_Board_First_Show; // when the new-story board first showed
        public string entrance = ""; // entrance that led into the story
        public int curStarSatisfyID = -1; // story item whose star cost is met, −1 none
        public int getStarNum; // stars earned and not yet shown by the story star animation
        public int sum_story_active_days;
        public DateTime PreIntoStoryTime; // when the story was last entered
        public int sum_story_jigsaw_num; // story jigsaws done
        public DateTime NextJigsawInterstitialTime; // earliest time of the next jigsaw interstitial
        public int like_minigame_quick_judge; // story-liking grade (1, 2 or 3) sent as a user property
        public DateTime Jigsaw_TimeSpent; // time mark of jigsaw play
        public bool isInMiniGame; // the story scene is open
        public bool isShowStarAnim = true; // the star animation is due
    }
}
