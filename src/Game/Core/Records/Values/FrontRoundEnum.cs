namespace StatisticsDatas;

/// <summary>What is counted round by round: nothing yet, but saved records have the place for it.</summary>
public enum FrontRoundEnum;
