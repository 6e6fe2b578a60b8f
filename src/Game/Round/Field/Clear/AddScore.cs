using System.Numerics;
using Patio.Engine;
using Tools;
using ZaroRivi.BestScore;

namespace Patio.Game;

/// <summary>The points of a clear come up where the lines went.</summary>
public sealed class AddScore : Component
{
    /// <summary>In the second look: so far above the place, or above the word that stands there.</summary>
    private const float above = 70;
    private const float aboveWord = 130;

    /// <summary>Seconds until the tiles have burst, and until a word that comes first is leaving.</summary>
    private const float afterBurst = 0.3f;
    private const float afterWord = 1.15f;

    private static AddScore? instance;

    /// <summary>It has the second look, and the clips that belong to it.</summary>
    private bool isBright;

    [FromDrawing] private SceneObject pill = null!;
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

    /// <summary>Where they are seen now.</summary>
    public static Box? Seen => instance.Exists() && instance.Owner.Active ? instance.Get<GivesWay>()!.Place : null;

    /// <summary>Points that are there, or still to come, don't matter any more.</summary>
    public static void Withdraw()
    {
        if (!instance.Exists()) return;
        instance.Owner.StopTweens();
        instance.Owner.Active = false;
    }

    /// <param name="place">Finds room for points of that size, in the layer that lies over the whole screen.</param>
    /// <param name="hasWord">A word of praise comes first, at the same place.</param>
    public void show(Func<Vector2, Vector2> place, int addScore, bool hasWord)
    {
        if (!RoundState.Current.Mode.ShowsPoints) return;
        points.Text = "+" + StringTools.ScoreToString(addScore);
        pill.Size = new(points.TextSize.X + 72, pill.Size.Y);
        Withdraw();
        Owner.Timer(hasWord && !isBright ? afterWord : afterBurst).OnDone(() =>
        {
            Owner.Position = place(pill.Size);
            if (isBright) Owner.Y += Lift(Owner.Y, hasWord ? aboveWord : above);
            Owner.Active = true;
            Get<ClipPlayer>()!.Play(isBright ? "together" : "rise", done: Withdraw);
        });
    }

    /// <summary>So far above a place, or below it where the window ends or a new best score is told.</summary>
    private float Lift(float y, float way) => y + way + Owner.Size.Y / 2 < (EffectManager.NewBestEnd ?? Owner.CanvasSize.Y / 2) ? way : -way;
}
