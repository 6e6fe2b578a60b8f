namespace Patio.Game;

public static partial class RecordData
{
    /// <summary>What changes while somebody plays.</summary>
    public sealed partial class HighFrequencyData
    {
        private const int DailyLines = 10;

        /// <summary>Makes room for a new daily level. Doesn't save.</summary>
        public void InitDailyData()
        {
            lastDailyLevelId = -1;
            daillyBottomIndex = 0;
            dailyChalengeChessData = new int[DailyLines, DailyLines];
            dailyBottomBlock = new string?[3];
            Array.Clear(dailyHoldBottomBlock);
        }

        /// <summary>The ads of a new day begin at none.</summary>
        public void ResetESData()
        {
            BeginAnew<PerDayAttribute>(this);
            DataStorage.setHdata();
        }

        /// <summary>Doesn't save.</summary>
        public void ResetAdGetRotateData() => AdGetRotateCount = 0;
    }
}
