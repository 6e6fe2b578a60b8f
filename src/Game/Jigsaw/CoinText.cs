using System.Globalization;
using Patio.Engine;
using Patio.Game;

namespace PuzzleGame;

/// <summary>A label that shows the player's coins and counts when they change.</summary>
public sealed class CoinText : Component
{
    private int shown;

    /// <summary>Seconds for a change: a few coins can be counted along.</summary>
    public static float CountTime(int change) => Math.Abs(change) switch
    {
        < 20 => Math.Abs(change) * 0.04f,
        < 400 => 1,
        _ => 1.3f,
    };

    public void setCoinCount(int count)
    {
        Owner.StopTweens();
        Owner.Count(shown, count, CountTime(count - shown), now => Show((int)now));
    }

    /// <summary>Shows a number at once.</summary>
    public void initCoinCount(int count)
    {
        Owner.StopTweens();
        Show(count);
    }

    protected override void OnEnabled()
    {
        Listen(call => ScoreManager.Instance.SetCoinCountEvent += call, call => ScoreManager.Instance.SetCoinCountEvent -= call, setCoinCount);
        initCoinCount(RecordData.hData.PuzzleSumCoin);
    }

    private void Show(int count)
    {
        shown = count;
        Get<Label>()!.Text = count.ToString("N0", CultureInfo.InvariantCulture);
    }
}
