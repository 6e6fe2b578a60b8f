using System.Numerics;
using MiniGame;
using Patio.Engine;
using PuzzleGame;
using Tools;
using ZaroRivi.Block;

namespace Patio.Game.Tests;

/// <summary>
/// Looks for what must never be, whatever the player does. Each rule tells what is wrong at this moment; it is an alarm once it has
/// been so for as long as the rule's patience.
/// </summary>
public sealed class WatchfulEye
{
    /// <summary>Seconds between two looks, and until a press has had its effect.</summary>
    private const double pause = 0.07, reaction = 0.7;

    private readonly HurriedPlay game;
    private readonly (double Patience, Func<IEnumerable<string>> Wrong)[] rules;

    /// <summary>What can be seen, the hindmost first.</summary>
    private readonly List<Component> seen = [];

    private Dictionary<string, double> since = [];

    /// <summary>What flies, speaks or points, with the scene and the popups among which it began.</summary>
    private Dictionary<Component, (string? Scene, DudoZuza[] Popups)> loose = [];

    private DudoZuza[] popups = [];
    private double lastLook;

    public WatchfulEye(HurriedPlay game)
    {
        this.game = game;
        rules = [(0.2, HalfCovered), (0.6, OutOfPlace), (1.5, OutOfDate), (0.15, CutOff), (0.5, HeldAfterTheEnd), (0, Premature), (1, Hidden), (5.5, LockedOut)];
    }

    /// <summary>Where the player is.</summary>
    public string Page { get; private set; } = "";

    /// <summary>How often each popup has come.</summary>
    public Dictionary<DudoZuza, int> Opened { get; } = [];

    /// <summary>All that can be pressed but pieces.</summary>
    public IEnumerable<Component> Buttons => seen.Where(static thing => thing is IPressable { CanBePressed: true } and not (BlockGroup or PuzzleBlockGroup));

    private static RecordData.HighFrequencyData High => RecordData.hData;

    private bool IsAnythingFlying => seen.OfType<FlyEffect.FlyEffect>().Any(static flight => flight.image.Owner.Active);

    public void Look()
    {
        if (game.Now < lastLook + pause) return;
        lastLook = game.Now;
        seen.Clear();
        See(game.Stage.Kept.Parent!, 1);
        See(game.Stage.Overlay, 1);
        NotePopups();

        Dictionary<string, double> now = [];
        foreach (var (patience, wrong) in rules)
        {
            foreach (var what in wrong())
            {
                now[what] = since.GetValueOrDefault(what, game.Now);
                if (game.Now - now[what] < patience) continue;
                game.Alarm(what);
                now[what] = double.PositiveInfinity;
            }
        }

        since = now;
    }

    /// <summary>The bed rings for nobody who is on another page, and a new best score is told to who sees it.</summary>
    public void Hear(PlayedSound sound)
    {
        // A moment in the courtyard has a star of its own.
        var name = sound.Clip.Name;
        if (game.Stage.IsFrozen || !(name is "best" or "star" or "apple" or "jewel" or "goal" || name.Split('-')[0] is "clear" or "combo")) return;
        var isSeen = game.Stage.Scenes.ActiveName == "gameScene" && !seen.OfType<Cover>().Any() && (name != "best" || popups.Length == 0);
        if (!isSeen && game.SecondsSincePress > reaction) game.Alarm($"{name} rings unseen: {Page}");
    }

    private void See(SceneObject thing, float alpha)
    {
        if (thing.Get<Group>() is { Enabled: true } group) alpha *= group.Alpha;
        if (!thing.Active || alpha < 0.3f) return;
        seen.AddRange(thing.Components.Where(static part => part.Enabled));
        foreach (var child in thing.Children) See(child, alpha);
    }

    private void NotePopups()
    {
        var before = popups;
        popups = [.. PopupManger.ShowLayer.Where(static open => IsStaying(open.Value)).Select(static open => open.Key)];
        Page = $"{game.Stage.Scenes.ActiveName} {string.Join(' ', popups)}";
        foreach (var popup in popups.Except(before))
        {
            Opened[popup] = Opened.GetValueOrDefault(popup) + 1;
            if (popup is DudoZuza.JourneyPopupWellDone or DudoZuza.DailyPopupWellDone && IsAnythingFlying) game.Alarm($"{popup} comes before the goal is seen to be met");

            // Home and the map are whole pages, and have something to tell.
            var isAlone = before.Intersect(popups).All(static below => below is DudoZuza.JourneyPopupHome or DudoZuza.JourneyPopupMain);
            if (!isAlone && game.SecondsSincePress > reaction) game.Alarm($"{popup} opens by itself over another popup: {Page}");
        }

        static bool IsStaying(SceneObject popup) => !popup.IsDestroyed && popup.Get<InPassing>() is null && popup.Get<BasePopup>() is not { IsLeaving: true };
    }

    /// <summary>Two buttons of which each can be pressed, but one takes a part of the other.</summary>
    private IEnumerable<string> HalfCovered()
    {
        // A dusk is a button, too, and lights of the story lead to the bubble that lies on them.
        var buttons = Buttons.Where(static thing => !IsScrolled(thing.Owner) && !thing.Owner.Name.StartsWith("light-", StringComparison.Ordinal))
            .Select(static thing => (Thing: thing, Box: new Box(thing.Owner.ToWorld(thing.Owner.Bounds.Min), thing.Owner.ToWorld(thing.Owner.Bounds.Max))))
            .Where(button => button.Box.Width < game.Stage.CanvasSize.X / 2).ToArray();
        foreach (var (below, box) in buttons)
        {
            foreach (var (above, _) in buttons.Where(other => Touch(box, other.Box)))
            {
                if (above.Owner.IsWithin(below.Owner) || below.Owner.IsWithin(above.Owner)) continue;
                var points = Enumerable.Range(0, 25).Select(point => new Vector2(point % 5 + 0.5f, point / 5 + 0.5f) / 5);
                var reached = points.Select(point => game.Below(Vector2.Lerp(box.Min, box.Max, point))).ToArray();
                if (reached.Contains(below) && reached.Count(thing => thing == above) > 2) yield return $"{below.Owner} lies half under {above.Owner}";
            }
        }

        static bool Touch(Box one, Box other) => one.Min.X < other.Max.X && other.Min.X < one.Max.X && one.Min.Y < other.Max.Y && other.Min.Y < one.Max.Y;
    }

    /// <summary>It began on another page, and is still seen in front of what has opened since.</summary>
    private IEnumerable<string> OutOfPlace()
    {
        var (before, scene) = (loose, game.Stage.Scenes.ActiveName);
        loose = [];
        for (var place = 0; place < seen.Count; place++)
        {
            var thing = seen[place];
            if (thing is not (FlyEffect.FlyEffect { image.Owner.Active: true } or GuideHand or GuideManager or Toast or Explanation)) continue;
            var (birthplace, known) = loose[thing] = before.GetValueOrDefault(thing, (scene, popups));
            if (birthplace != scene) yield return $"{thing.Owner} of {birthplace} is seen in {scene}";
            foreach (var popup in popups.Except(known))
            {
                var page = seen.FindIndex(part => part.Owner == PopupManger.ShowLayer[popup]);
                if (page >= 0 && page < place) yield return $"{thing.Owner} is seen in front of {popup}";
            }
        }
    }

    /// <summary>Numbers that differ from the record though nothing is on its way to them.</summary>
    private IEnumerable<string> OutOfDate()
    {
        if (IsAnythingFlying || Shield.IsUp) yield break;
        foreach (var label in seen.OfType<Label>())
        {
            var meant = label.Owner.Name switch
            {
                "rotate-count" => $"×{High.rotateBlockGroupCount}",
                "score" when IsInTopBar(label) => StringTools.ScoreToString(High.score),
                "count" when IsInTopBar(label) && GameScene.Instance.Mode == PlayMode.Daily => $"{DailyChallengeManager.Instance.Level.Left}",
                "goal-count" when IsInTopBar(label) && PuzzleScreen.Current is { Cleared: null, Goal.IsFlowers: true } level => $"{level.Goal.Shown}",
                "classic-best-score" => StringTools.ScoreToString(ClassicRecord.Best),
                "star-count" => $"{StarDataControl.GetStarCount()}",
                "coin-count" when PuzzleSceneControl.Instance?.Reward is null => $"{High.PuzzleSumCoin}",
                _ => label.Text,
            };
            if (label.Text != meant) yield return $"{label.Owner} isn't what the record says: {label.Text}, not {meant}";
        }

        foreach (var goal in seen.OfType<JourneyCollection>().Where(goal => popups.Length == 0 && goal.count is { Owner.ActiveInTree: true }))
        {
            var left = High.journeyNeedCollections.GetValueOrDefault(goal.Kind);
            if (goal.count!.Text != $"{left}") yield return $"the goal {goal.Kind} isn't what the record says: {goal.count.Text}, not {left}";
        }

        static bool IsInTopBar(Label label) => LayerManager.Instance.Exists() && LayerManager.Instance.topUI is { } bar && label.Owner.IsWithin(bar);
    }

    /// <summary>Words and numbers that stand half below or above the window.</summary>
    private IEnumerable<string> CutOff()
    {
        var room = game.Stage.CanvasSize.Y / 2;
        foreach (var label in seen.OfType<Label>().Where(static label => label.Text.Length > 0 && label.Level != TextLevel.Top && !IsScrolled(label.Owner)))
        {
            // A line stands on its place, and capitals are 0.7 of its size high.
            var (foot, head) = (label.Owner.WorldPosition.Y, label.Owner.ToWorld(new(0, 0.7f * label.FontSize)).Y);
            if ((foot < -room && head > -room) || (foot < room && head > room)) yield return $"{label.Owner} is cut off: {label.Text}";
        }
    }

    /// <summary>Until the picture of the start melts, nobody sees what he would press behind it.</summary>
    private IEnumerable<string> Premature()
    {
        if (seen.OfType<Curtain>().Any() && Buttons.Any(game.Answers)) yield return "a button answers behind the picture of the start";
    }

    /// <summary>Presses pass through the last screen, so only the eye can tell that it never melts.</summary>
    private IEnumerable<string> Hidden()
    {
        if (seen.OfType<Afterimage>().Any()) yield return $"the last screen still hides what is there: {Page}";
    }

    private IEnumerable<string> HeldAfterTheEnd()
    {
        if (RoundRules.Current.Tray.IsOver && seen.OfType<BlockGroup>().Any(static piece => piece.pointerId != BlockGroup.NoPointer)) yield return "a piece is held though the round is over";
    }

    private IEnumerable<string> LockedOut()
    {
        if (!game.Stage.IsFrozen && !seen.Any(thing => thing is IPressable && game.Answers(thing))) yield return $"nothing can be pressed: {Page}";
    }

    /// <summary>It may lie half under the edge of its list.</summary>
    private static bool IsScrolled(SceneObject thing) => thing.Parent is { } parent && (parent.Get<ScrollView>() is not null || IsScrolled(parent));
}
