namespace Patio.Game;

public static class GameSceneControlDaily
{
    extension(GameSceneControl)
    {
        /// <summary>For who hasn't had the daily challenge yet: its levels and gems begin with the first ones today.</summary>
        public static void ChangeDailyChallengeSwitch()
        {
            if (RecordData.lData.DCFirstOpenGame == default) RecordData.lData.DCFirstOpenGame = Surroundings.Now;
            DailyChallengeManager.Instance.CheckDailyChallengeIsOpen();
        }
    }
}
