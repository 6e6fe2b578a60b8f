using System.Numerics;
using Patio.Engine;
using Tools;
using ZaroRivi.BestScore;

namespace Patio.Game;

/// <summary>The points of a clear rise where the lines went.</summary>
public sealed class AddScore : Component
{
    /// <summary>In the second look: so far above the place, or above the word that stands there.</summary>
    private const float above = 70;
    private const float aboveWord = 130;

    /// <summary>In the usual look they need so much room below a word. Where the window ends they rise above it.</summary>
    private const float roomBelow = 250;

    private static AddScore? instance;

    /// <summary>It has the second look, and the clips that belong to it.</summary>
    private bool isBright;

    [FromDrawing] private SceneObject tag = null!;
    [FromDrawing] private Label points = null!;

    static AddScore() => StaticState.OnReset(() => instance = null);

    /// <summary>
    /// There is one for the screen, since only one move clears at a time. It comes with the first clear, and another one once the
    /// settings want the other look.
    /// </summary>
    public static AddScore Instance
    {
        get
        {
            var isBright = !BestScoreTopicData.GetComboScoreEffectModeIsOld();
            if (instance.Exists())
            {
                if (instance.isBright == isBright) return instance;
                instance.Owner.Destroy();
            }

            instance = (isBright ? AssetManager.Instance.brightScorePrefab : AssetManager.Instance.addScorePrefab).Copy(LayerManager.Instance.destroyAnimationLayer).Get<AddScore>()!;
            (instance.isBright, instance.Owner.Active) = (isBright, false);
            return instance;
        }
    }

    /// <summary>Points that are there, or still to come, don't matter any more.</summary>
    public static void Withdraw()
    {
        if (!instance.Exists()) return;
        instance.Owner.StopTweens();
        instance.Owner.Active = false;
    }

    /// <param name="place">In the layer that lies over the whole screen.</param>
    /// <param name="hasWord">A word of praise comes first, at the same place.</param>
    public void show(Vector2 place, int addScore, bool hasWord)
    {
        if (!RoundState.Current.Mode.ShowsPoints) return;
        Owner.Position = place;
        points.Text = "+" + StringTools.ScoreToString(addScore);
        tag.Size = new(points.TextSize.X + 72, tag.Size.Y);
        Owner.Active = false;
        Owner.StopTweens();
        if (isBright) Owner.Y += Lift(place.Y, hasWord ? aboveWord : above);
        var clip = isBright ? "together" : hasWord ? "follow" : "rise";
        if (clip == "follow" && place.Y - roomBelow < -Owner.CanvasSize.Y / 2) clip = "follow-above";
        Owner.Timer(hasWord && !isBright ? 1 : 0).OnDone(() =>
        {
            Owner.Active = true;
            Get<ClipPlayer>()!.Play(clip);
        });
    }

    /// <summary>So far above a place, or below it where the window ends.</summary>
    private float Lift(float y, float way) => y + way + Owner.Size.Y / 2 < Owner.CanvasSize.Y / 2 ? way : -way;
}
