using System.Numerics;
using HotFixTag.Journey;
using Patio.Engine;
using Patio.Game;
using static ZaroRivi.BestScore.Journey.JourneyCheckPointItem;

namespace ZaroRivi.BestScore.Journey;

/// <summary>
/// The way on the map screen: of all maps so far, or of the current one alone if each stands alone. It is put together from the
/// drawings of the maps as it comes into view, begins where the player was last and shows his step to the level that he has
/// reached.
/// </summary>
public sealed class JourneyMapProgressManager : Component
{
    /// <summary>Ornaments reach beyond their bend, and pictures take a moment to be drawn.</summary>
    private const float margin = 700;

    /// <summary>Who was away for long sees only his last steps.</summary>
    private const int mostSteps = 4;

    private readonly List<Part> parts = [];

    /// <summary>The land beside the way.</summary>
    private readonly List<SceneObject> sides = [];

    private readonly Dictionary<int, JourneyCheckPointItem> levels = [];
    private JourneyPath path = null!;
    private ScrollView view = null!;

    /// <summary>The level that is shown as the next one.</summary>
    private int shown;

    /// <summary>The way has come to its end, and the player has seen it.</summary>
    public event Action? Finished;

    /// <summary>The player has pressed the level that is next.</summary>
    public event Action? NextChosen;

    /// <summary>The player looks at the way: his steps and medals wait for that.</summary>
    public Func<bool> IsSeen { private get; set; } = static () => true;

    /// <summary>The map in the middle of the view.</summary>
    public int MapInView => path.Maps.LastOrDefault(map => path.PlaceOf(map).Foot <= Middle);

    private static JourneyManager Journey => JourneyManager.Instance;

    private static RecordData.HighFrequencyData High => RecordData.hData;

    /// <summary>Levels of the maps before the first one that is shown.</summary>
    private static int Before => Journey.Strategy.IsJourneyMainLine ? 0 : Journey.LevelDatas.GetJourneyPassMapLevelNum();

    /// <summary>The level that the player has reached.</summary>
    private static int Reached => Journey.LevelDatas.GetJourneyPassLevelIndex() - Before;

    private float Middle => path.Height - view.Scroll - view.Owner.Size.Y / 2;

    /// <summary>The land beside the way costs time and memory.</summary>
    private bool HasSides => view.Owner.Size.X > Stage.Design.X;

    /// <summary>The level just won, or none: the medal flies there.</summary>
    public SceneObject? GetCurNode() => levels.GetValueOrDefault(Reached - 1)?.Owner;

    /// <summary>The window has another size: what lay in the middle of the view still does.</summary>
    public void Fit(Vector2 room)
    {
        var middle = parts.Count > 0 ? Middle : 0;
        view.Owner.Size = room;
        Owner.Size = Owner.Size with { X = room.X };
        foreach (var side in sides) side.Active = HasSides;
        if (parts.Count == 0) return;
        view.Scroll = path.Height - middle - room.Y / 2;
        ShowWhatIsInView();
    }

    public void RefreshUi()
    {
        StopRoutines();
        foreach (var part in parts) part.Holder.Destroy();
        parts.Clear();
        sides.Clear();
        levels.Clear();

        var map = Journey.GetCurrentMap();
        var all = Journey.LevelDatas.GetJourneyAllMapParaData(map);
        path = new(Journey.Strategy.IsJourneyMainLine ? all : [.. all.Where(row => row.map_id == map && row.level_id >= 0), new(-1, 0)]);
        Owner.Pivot = new(0.5f, 0);
        Owner.Size = new(view.Owner.Size.X, path.Height);
        LayGround();
        LayGoal();
        for (var row = path.Levels - 1; row >= 0; row--) LayRow(row);

        shown = Math.Clamp(Reached - High.journeyLevel + High.levelWhenPlayButton, Math.Max(Reached - mostSteps, 0), Reached);
        view.Scroll = ScrollTo(shown);
        ShowWhatIsInView();
        Run(PlayProgressAnimation());
    }

    protected override void OnCreated()
    {
        view = Owner.Parent!.Get<ScrollView>()!;
        Listen(call => view.Scrolled += call, call => view.Scrolled -= call, ShowWhatIsInView);
    }

    private void LayGround()
    {
        foreach (var map in path.Maps)
        {
            var scenery = JourneyScenery.Of(map);
            var (foot, top) = path.PlaceOf(map);
            var isLast = map == path.Maps.Last();

            // It goes on under the lower edge of the goal.
            if (isLast) top += 60;
            var area = Add(foot, top, area =>
            {
                area.Size = new(JourneyScenery.Width, top - foot);
                area.Add<Mask>();
                var lower = path.FootOf(1) - scenery.Find("ground-a")!.Size.Y;
                for (var ground = 0; lower < top; ground++, lower += scenery.Find("ground-a")!.Size.Y)
                {
                    if (lower + scenery.Find("ground-a")!.Size.Y <= foot) continue;
                    var tile = scenery.Find((ground + 2) % 3 == 1 ? "ground-b" : "ground-a")!.Copy(area);
                    tile.Position = new(0, lower - foot + tile.Size.Y / 2);
                    foreach (var side in (SceneObject[])[tile.Find("west")!, tile.Find("east")!])
                    {
                        sides.Add(side);
                        side.Active = HasSides;
                    }
                }
            });
            area.Pivot = new(0.5f, 0);
        }

        // Over both maps, or the upper one would hide half of it.
        foreach (var map in path.Maps.SkipLast(1))
        {
            var top = path.PlaceOf(map).Top;
            Add(top - 40, top + 80, wall => JourneyScenery.Of(map).Find("border")!.Copy(wall).Position = default);
        }
    }

    private void LayGoal()
    {
        var foot = path.FootOf(path.Levels);
        var map = path[path.Levels - 1].map_id;
        Add(foot, foot + JourneyPath.GoalHeight, place =>
        {
            var goal = JourneyScenery.Of(map).Find("goal")!.Copy(place);
            goal.Position = default;
            for (var bend = 1; bend <= JourneyPath.BendsOnGround; bend++) goal.Find($"way-from-{bend}")!.Active = bend == JourneyPath.BendOf(path.Levels - 1);
            if (!path.LeadsOn) return;

            // The next map lies behind the cat, where houses stand otherwise.
            var cat = goal.Find("cat")!;
            var next = Assets.Template("journey-parts/next-map").Copy(cat.Parent);
            next.Position = cat.Parent!.PlaceOf(goal);
            next.SiblingIndex = cat.SiblingIndex;
            cat.X -= 668;
            goal.Find("goal-side")!.Active = false;
            var levels = Journey.LevelDatas.GetNextEventLevelItem(5).Count;
            for (var level = 1; level <= 5; level++)
            {
                next.Find($"next-number-{level}")!.Get<Label>()!.Text = $"{path.Levels + level}";
                next.Find($"next-number-{level}")!.Parent!.Active = level <= levels;
            }
        });
    }

    private void LayRow(int row)
    {
        var (foot, bend) = (path.FootOf(row), JourneyPath.BendOf(row));
        Add(foot, path.FootOf(row + 1), place =>
        {
            var look = JourneyScenery.Of(path[row].map_id).Find($"row-{bend}")!.Copy(place);
            look.Position = default;
            var ornaments = row == 0 ? 0 : (row - 1) / JourneyPath.BendsOnGround % 3;
            for (var kind = 0; bend > 0 && kind < 3; kind++) look.Find($"decor-{"abc"[kind]}")!.Active = kind == ornaments;

            var level = Assets.Template("journey-parts/check-point").Copy(look).Get<JourneyCheckPointItem>()!;
            level.Owner.Position = look.Find("level")!.Position;
            level.SetLevel(path[row], row + 1, flagIsLeft: bend is 3 or 4);
            level.SetItemStatus(row < shown ? eStatus.Finished : row == shown ? eStatus.Doing : eStatus.UnStart);
            level.Get<Button>()!.Clicked += () => Choose(row);
            levels[row] = level;
        });
    }

    /// <summary>A place in the content that is filled when it first comes near the view.</summary>
    private SceneObject Add(float foot, float top, Action<SceneObject> fill)
    {
        SceneObject holder = new("part", Owner) { Position = new(0, foot), Active = false };
        parts.Add(new(holder, foot, top) { Fill = fill });
        return holder;
    }

    private void ShowWhatIsInView()
    {
        // While the map is closed the window may change. Nothing that is put together unseen knows its drawing.
        if (!Owner.ActiveInTree) return;
        var half = view.Owner.Size.Y / 2 + margin;
        foreach (var part in parts)
        {
            var isNear = part.Top > Middle - half && part.Foot < Middle + half;
            part.Holder.Active = isNear;
            if (!isNear || part.Fill is not { } fill) continue;
            part.Fill = null;
            fill(part.Holder);
        }
    }

    /// <summary>A level lies a little below the middle: what is ahead is more interesting.</summary>
    private float ScrollTo(int row) => Math.Clamp(path.Height - path.FootOf(row) - view.Owner.Size.Y * 0.6f, 0, view.Length);

    /// <summary>The flag begins its level. Any other leads back to the flag, unless that is on its way.</summary>
    private void Choose(int row)
    {
        if (row == shown)
        {
            NextChosen?.Invoke();
        }
        else if (shown == Reached)
        {
            GlideTo(shown);
            levels.GetValueOrDefault(shown)?.Wave();
        }
    }

    private void GlideTo(int row) => Owner.Animate(view.Scroll - ScrollTo(row), 0, 0.5f, left => view.Scroll = ScrollTo(row) + left).Ease(Ease.SineInOut);

    private IEnumerator<Wait> PlayProgressAnimation()
    {
        // The screen comes to rest first.
        yield return Wait.Seconds(0.4);
        for (; shown < Reached; shown++)
        {
            yield return Wait.Until(IsSeen);
            if (Journey.IsOnSuccessClick && shown == Reached - 1 && Journey.IsAwardNode)
            {
                Journey.IsOnSuccessClick = Journey.IsAwardPopupClick = false;
                PopupManger.Instance.ShowUnasked(DudoZuza.JourneyAwardPopup);
                while (!Journey.IsAwardPopupClick) yield return Wait.NextFrame;
            }

            var won = levels.GetValueOrDefault(shown);
            won?.PlayChangeAnimation();
            AudioManager.Instance.PlayButtonClickAudio();
            yield return Wait.Seconds(0.3);
            GlideTo(shown + 1);
            if (won is not null) levels.GetValueOrDefault(shown + 1)?.PlayIdleAnimation(won.Owner.WorldPosition);
            Journey.SetAddStartLevel();
            yield return Wait.Seconds(0.5);
        }

        Journey.IsOnSuccessClick = false;
        Journey.SetStartLevel();
        if (Journey.IsFinishedAllLevel) Finished?.Invoke();
    }

    private sealed record Part(SceneObject Holder, float Foot, float Top)
    {
        public Action<SceneObject>? Fill { get; set; }
    }
}
