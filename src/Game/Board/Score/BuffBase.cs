using Patio.Game;

namespace ZaroRivi.ScoreMamager;

/// <summary>Raises what a move is worth by one counter of the player's progress.</summary>
public abstract class BuffBase(BuffBaseData data)
{
    protected float Extra => data.extra;

    protected bool HasValues => data.para.Count > 0;

    /// <summary>The score after this buff. Each buff cuts off fractions before the next one sees them.</summary>
    public virtual int ChangeScore(int score, in ScoreFacts facts) => Counter(facts) is { } counter ? GetBuffScore(score, counter) : score;

    /// <summary>What the buff counts; none where it doesn't apply.</summary>
    protected abstract int? Counter(in ScoreFacts facts);

    private int GetBuffScore(int score, int counter)
    {
        var value = GetBuffMultiple(counter);
        if (value <= 0.000001) return score;
        return data.op switch
        {
            "multiply" => (int)(score * value),
            "add" => (int)(score + value),
            _ => score,
        };
    }

    private float GetBuffMultiple(int counter)
    {
        var reached = 0f;
        foreach (var pair in data.para)
        {
            // A broken pair makes the whole list worthless, but only for counters that come so far.
            if (pair is not [var threshold, var value]) return 0;
            if (threshold > counter) break;
            reached = value;
        }

        return reached;
    }
}
