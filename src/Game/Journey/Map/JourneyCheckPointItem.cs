using System.Numerics;
using HotFixTag.Journey;
using Patio.Engine;
using Patio.Game;

namespace ZaroRivi.BestScore.Journey;

/// <summary>A level on the map: a number in stone, glazed once it is won. Where it had a medal, that lies there then.</summary>
public sealed class JourneyCheckPointItem : Component
{
    public enum eStatus { UnStart, Doing, Finished }

    [FromDrawing] private SceneObject locked = null!;
    [FromDrawing] private SceneObject medalToWin = null!;
    [FromDrawing] private SceneObject finished = null!;
    [FromDrawing] private SceneObject doing = null!;

    /// <summary>Beads around the level that is played, as around a medal that is still far.</summary>
    [FromDrawing] private SceneObject medalAhead = null!;

    [FromDrawing] private SceneObject medalWon = null!;
    [FromDrawing] private Picture medalPicture = null!;
    [FromDrawing] private SceneObject catFlag = null!;

    private bool hasMedal;
    private Vector2 flagHome;

    /// <summary>Which level it is.</summary>
    /// <param name="flagIsLeft">On the right the way goes on.</param>
    public void SetLevel(LevelParaData level, int number, bool flagIsLeft)
    {
        foreach (var label in Owner.GetAll<Label>(hiddenToo: true)) label.Text = $"{number}";
        if (flagIsLeft) catFlag.X = -130;
        flagHome = catFlag.Position;
        if (!JourneyManager.Instance.MedalsOf(level.map_id).TryGetValue(level.level_id, out var medal)) return;
        hasMedal = JourneyScenery.Medal(level.map_id, medal) is not null;
        medalAhead.Active = hasMedal;
        if (hasMedal) medalPicture.Art = JourneyScenery.Medal(level.map_id, medal);
    }

    public void SetItemStatus(eStatus status)
    {
        locked.Active = status == eStatus.UnStart && !hasMedal;
        medalToWin.Active = status == eStatus.UnStart && hasMedal;
        doing.Active = catFlag.Active = status == eStatus.Doing;
        finished.Active = status == eStatus.Finished && !hasMedal;
        medalWon.Active = status == eStatus.Finished && hasMedal;
    }

    /// <summary>It was won just now: the glaze drops in like a tile.</summary>
    public void PlayChangeAnimation()
    {
        SetItemStatus(eStatus.Finished);
        var glaze = hasMedal ? medalWon : finished;
        glaze.Scale = new(1.25f);
        glaze.Sequence().Then(glaze.ScaleTo(0.96f, 0.16f).Ease(Ease.QuadIn)).Then(glaze.ScaleTo(1, 0.1f));
    }

    /// <summary>It is next: the flag hops here.</summary>
    /// <param name="from">Where the flag stood, on the canvas.</param>
    public void PlayIdleAnimation(Vector2 from)
    {
        SetItemStatus(eStatus.Doing);
        doing.PopIn();
        HopFrom(Owner.FromWorld(from) + flagHome);
    }

    /// <summary>Here the player goes on.</summary>
    public void Wave() => HopFrom(flagHome);

    private void HopFrom(Vector2 place)
    {
        catFlag.StopTweens();
        catFlag.Position = place;
        catFlag.JumpTo(flagHome, 90, 0.5f);
    }
}
