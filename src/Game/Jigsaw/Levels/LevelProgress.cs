using System.Globalization;
using Patio.Engine;
using Patio.Game;

namespace ZaroRivi.Level;

/// <summary>The way to the player's next level.</summary>
public sealed class LevelProgress : Component
{
    private const float SecondsToLook = 0.4f;

    /// <summary>How long the whole bar takes.</summary>
    private const float FullTime = 1.2f;

    [FromDrawing("level-water")] private Picture progress = null!;
    [FromDrawing("level-number")] private Label level = null!;
    [FromDrawing("level-tile")] private SceneObject icon = null!;
    [FromDrawing("level-sparks")] private Particles star = null!;

    /// <summary>Says what the bar is, when the first new level has come.</summary>
    [FromDrawing("level-guide")] private SceneObject guide = null!;

    private static LevelManager Levels => LevelManager.Instance;

    /// <summary>Stands where the player is now.</summary>
    public void ShowCurrent() => Show(RecordData.lData.currentLevel, RecordData.lData.currentEmpiricalValue);

    /// <summary>Grows by what the last round has brought.</summary>
    /// <param name="done">Called when it has come to rest.</param>
    public void ChangeProgress(Action done) => Run(Grow(done));

    private IEnumerator<Wait> Grow(Action done)
    {
        var player = RecordData.lData;
        var now = Levels.UpLevel;
        Show(now, Levels.UpEmpiricalValue);
        yield return Wait.Seconds(SecondsToLook);
        if (now < player.currentLevel)
        {
            yield return GrowTo(1);
            now = player.currentLevel;
            Show(now, 0);
            icon.PopIn();
            star.Play();
            Explain();
        }

        yield return GrowTo(player.currentEmpiricalValue / (float)Levels.GetLevelEmpiricalValue(now));
        yield return Wait.Seconds(SecondsToLook);
        done();
    }

    private void Show(int now, int value)
    {
        level.Text = now.ToString(CultureInfo.InvariantCulture);
        progress.Fill = value / (float)Levels.GetLevelEmpiricalValue(now);
    }

    private void Explain()
    {
        var player = RecordData.lData;
        if (player.levelProgressGuide) return;
        player.levelProgressGuide = true;
        DataStorage.setLdata();
        guide.Active = true;
        guide.PopIn();
    }

    private Tween GrowTo(float part) => progress.Owner.Animate(progress.Fill, part, FullTime * (part - progress.Fill), now => progress.Fill = now);
}
