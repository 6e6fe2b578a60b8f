using ZaroRivi.ScoreMamager;

namespace Patio.Game;

/// <summary>What a line is worth, and the buffs in the order in which a score passes through them.</summary>
public sealed record ScoreSettings(int Base, IReadOnlyList<BuffBase> Buffs)
{
    /// <summary>Reads the scoring topic. It counts for the whole run: a score must not change its rules while it grows.</summary>
    public static ScoreSettings Load()
    {
        var settings = EventDataManger.Instance;
        GameConfig.ScoreBase = settings.GetTheNewScoreScoreBase();
        GameConfig.BuffRoundSet = settings.GetTheNewScoreBuffRoundSet();
        GameConfig.BuffContinuous = settings.GetTheNewScoreBuffContinuous();
        GameConfig.BuffCombo = settings.GetTheNewScoreBuffCombo();
        GameConfig.BuffStars = settings.GetTheNewScoreBuffStars();
        GameConfig.BuffLtSet = settings.GetTheNewScoreBuffLtSet();
        GameConfig.BuffLtRound = settings.GetTheNewScoreBuffLTRound();
        return new(GameConfig.ScoreBase,
        [
            new RoundSetBuff(Read(GameConfig.BuffRoundSet, EventDataManger.BuiltInBuffRoundSet)),
            new ContinuousBuff(Read(GameConfig.BuffContinuous, EventDataManger.BuiltInBuffContinuous)),
            new ComboBuff(Read(GameConfig.BuffCombo, EventDataManger.BuiltInBuffCombo)),
            new StarsBuff(Read(GameConfig.BuffStars, EventDataManger.BuiltInBuffStars)),
            new LTSetBuff(Read(GameConfig.BuffLtSet, EventDataManger.BuiltInBuffLtSet)),
            new LTRoundBuff(Read(GameConfig.BuffLtRound, EventDataManger.BuiltInBuffLTRound)),
        ]);
    }

    private static BuffBaseData Read(string text, string builtIn) => RemoteText.Read("ScoreManager", text, builtIn, BuffBaseData.Read);
}
