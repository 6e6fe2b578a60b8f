using System.Numerics;
using Patio.Engine;
using Tools;
using ZaroRivi.BestScore;

namespace Patio.Game;

/// <summary>
/// The points of a clear come up where the lines went. Each clear has its own, for a quick player makes the next one before they
/// are gone.
/// </summary>
public sealed class AddScore : Component
{
    /// <summary>In the second look they come so far above their place, unless a word stands there with them.</summary>
    private const float above = 70;

    [FromDrawing] private SceneObject pill = null!;
    [FromDrawing] private Label points = null!;

    /// <summary>All that are there or about to come.</summary>
    public static List<AddScore> Seen => LayerManager.Instance.destroyAnimationLayer.GetAll<AddScore>();

    /// <param name="place">Finds room for points of that size, in the layer that lies over the whole screen.</param>
    /// <param name="hasWord">A word of praise has just been said. They take its place, or come together with it in the second look.</param>
    public static void show(Func<Vector2, Vector2> place, int addScore, bool hasWord)
    {
        if (!RoundState.Current.Mode.ShowsPoints) return;
        var isBright = !BestScoreTopicData.GetComboScoreEffectModeIsOld();
        if (hasWord && !isBright) EffectManager.AfterWord(() => Come(tilesBurst: false));
        else Come(tilesBurst: true);

        void Come(bool tilesBurst)
        {
            var shown = AssetManager.Instance.GetPoints().Get<AddScore>()!;
            shown.Owner.AttachTo(LayerManager.Instance.destroyAnimationLayer);

            // Not there yet, or they would keep off the place where they lay last.
            shown.Owner.Active = false;
            shown.points.Text = "+" + StringTools.ScoreToString(addScore);
            shown.pill.Size = new(shown.points.TextSize.X + 72, shown.pill.Size.Y);
            shown.Owner.Position = place(shown.pill.Size);
            if (isBright && !hasWord) shown.Owner.Y += shown.Lift();
            shown.Owner.Active = true;

            var clips = shown.Get<ClipPlayer>()!;
            clips.Reset();
            if (tilesBurst) clips.Play("wait");
            clips.Queue("rise", done: shown.Withdraw);
        }
    }

    /// <summary>They don't matter any more.</summary>
    public void Withdraw() => ObjectPool.recycleObj(Owner);

    /// <summary>Above their place, or below it where the window ends or a new best score is told.</summary>
    private float Lift() => Owner.Y + above + Owner.Size.Y / 2 < (EffectManager.NewBestEnd ?? Owner.CanvasSize.Y / 2) ? above : -above;
}
