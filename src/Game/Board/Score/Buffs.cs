/*
 * Each buff picks one number from the move's facts, which BuffBase looks up among the buff's
 * thresholds; null instead of a number leaves the score as it came, even where a threshold is 0.
 */
using Patio.Game;

namespace ZaroRivi.ScoreMamager;

public sealed class RoundSetBuff(BuffBaseData data) : BuffBase(data)
{
    protected override int? Counter(in ScoreFacts facts) => facts.Trays;
}

public sealed class ContinuousBuff(BuffBaseData data) : BuffBase(data)
{
    protected override int? Counter(in ScoreFacts facts) => facts.Streak > 0 ? facts.Streak : null;
}

public sealed class ComboBuff(BuffBaseData data) : BuffBase(data)
{
    public override int ChangeScore(int score, in ScoreFacts facts)
    {
        score = base.ChangeScore(score, facts);
        // A single line gets no extra, however many combos came before. The power works on the
        // score already cut to a whole number: with Extra 1.5 and two past combos, 100 becomes
        // 225; with none, it stays 100.
        var hasExtra = HasValues && facts.Lines >= 2 && Extra > 0;
        return hasExtra ? (int)(MathF.Pow(Extra, facts.PastCombos) * score) : score;
    }

    protected override int? Counter(in ScoreFacts facts) => facts.Lines > 0 ? facts.Lines : null;
}

public sealed class StarsBuff(BuffBaseData data) : BuffBase(data)
{
    protected override int? Counter(in ScoreFacts facts) => facts.Stars > 0 ? facts.Stars : null;
}

public sealed class LTSetBuff(BuffBaseData data) : BuffBase(data)
{
    protected override int? Counter(in ScoreFacts facts) => facts.PastTrays;
}

public sealed class LTRoundBuff(BuffBaseData data) : BuffBase(data)
{
    protected override int? Counter(in ScoreFacts facts) => facts.PastRounds;
}
