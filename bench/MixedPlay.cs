/*
 * Plays through classic, Journey, the daily level, a bonus level and the jigsaw in each round, all
 * in one running game. Before each action the helpers set the game's Moment, so that a slow
 * picture can be told by what was going on. The flag for resting switches between two
 * measurements: without it, Play and Touch act and Report prints the slow pictures of the round;
 * with it, those do nothing and Look measures each screen untouched. The modes run in a fixed
 * order, and each finds its own way from where the one before ended.
 */
using System.Diagnostics;
using System.Numerics;
using Patio.Engine;
using Patio.Game.Tests;
using PuzzleGame;

namespace Patio.Game.Benchmarks;

/// <summary>
/// An evening with Patio: some moves in each mode, the ways between them, popups, and the pointer on what can be pressed. Prints each
/// slow picture with its moment, and the memory in use after each round through the modes: <code>bench/effects play 1366x768 3</code>
/// With "rest" it tells instead what each screen costs while nobody touches it.
/// </summary>
internal sealed class MixedPlay : IDisposable
{
    private static readonly DudoZuza[] popups = [DudoZuza.PopupMenu, DudoZuza.PopupShop, DudoZuza.PopupFreeRotate, DudoZuza.BestScoreListDialog, DudoZuza.GameOverDialog];

    private readonly WatchedGame game;
    /// <summary>
    /// One hand with a fixed seed serves all modes and rounds, so its choices go on from one to the
    /// next.
    /// </summary>
    private readonly Hand hand = Hand.Greedy(new(1));
    private readonly bool rests;

    private MixedPlay(int width, int height, bool rests)
    {
        game = new(width, height);
        this.rests = rests;
    }

    public static void Measure(int width, int height, int rounds, bool rests)
    {
        using MixedPlay play = new(width, height, rests);
        play.game.Start();
        Task.Run(PracticeTray.Deal);

        // Nobody is quicker than that.
        play.game.Run(3);
        for (var round = 1; round <= rounds; round++)
        {
            // The list of slow pictures grows over all rounds. Its length now lets Report skip
            // those of earlier rounds.
            var before = play.game.Slow.Count;
            play.Classic();
            play.Journey();
            play.Daily();
            play.Bonus();
            play.Jigsaw();
            if (!rests) Report(round, [.. play.game.Slow.Skip(before)]);
        }
    }

    public void Dispose() => game.Dispose();

    private static void Report(int round, (string Moment, double Seconds, double Time, double Drawing, double Collecting)[] slow)
    {
        foreach (var (moment, seconds, time, drawing, collecting) in slow)
            Console.WriteLine($"  {moment} +{seconds:0.00} s: {time:0} ms, {drawing:0} of them for drawing, {collecting:0} for a collection");
        // Collects before the memory is read, so that garbage from the round does not pass for
        // growth from round to round.
        GC.Collect();
        _ = WatchedGame.GiveBack(0);
        // The shift by 20 divides by 1,048,576: 300,000,000 bytes show as 286 MB.
        Console.WriteLine($"round {round}: {slow.Length} slow pictures, {Process.GetCurrentProcess().WorkingSet64 >> 20} MB");
    }

    private void Classic()
    {
        Show(DudoZuza.JourneyPopupHome, "home");
        Touch("journey-card", "classic-button", "daily-button", "jigsaw-button", "settings-button");
        Click("classic-button", "to classic");
        Look("classic");
        Play("classic", 12);
        foreach (var popup in popups)
        {
            Show(popup, $"{popup}");
            Touch("main-button", "close-button");
            game.Moment = $"{popup} closes";
            // A popup that did not come up, or is gone already, is passed over.
            PopupManger.Instance.IsExistDialog(popup)?.Get<BasePopup>()?.ClosePopup();
            game.Run(1);
        }
    }

    private void Journey()
    {
        Show(DudoZuza.JourneyPopupHome, "home");
        (RecordData.lData.guideLevel, RecordData.hData.sumCount) = (FirstRound.LessonsOver, 5);
        // Opens Journey only while there is no current map, that is, while its index is below
        // zero.
        if (RecordData.hData.journeyCurrentMap < 0)
        {
            (RecordData.hData.isJourneyOpen, RecordData.hData.isNeedOpenJourney) = (false, true);
            JourneyManager.Instance.SetJourneyOpenStatus(true);
        }

        Click("journey-card", "to the map");
        Look("the map");
        game.Moment = "into a level";
        JourneyManager.Instance.EntranceGame(isNeedRefreshData: true);
        PopupManger.Instance.JumpScene();
        game.Run(3);
        Look("a level");
        Play("level", 6);
    }

    private void Daily()
    {
        Show(DudoZuza.JourneyPopupHome, "home");
        Show(DudoZuza.DailyChallengePopup, "the calendar");
        Touch("play-button");
        Click("play-button", "into the daily level");
        game.Run(2);
        Look("the daily level");
        Play("daily", 4);
    }

    private void Bonus()
    {
        Show(DudoZuza.JourneyPopupHome, "home");
        Show(DudoZuza.PopupBonusEntrance, "the bonus list");
        var bonus = HotFixTag.Bonus.BonusManager.Instance;
        // Takes the first of the day's items and looks up its level by id. It has to be set before
        // the bonus game is entered, and the day must have at least one item.
        bonus.CurrentLevelData = bonus.Day.DicLevelDatas[bonus.Day.CurrentItemDatas[0].levelDataId];
        bonus.ChooseReturn();
        game.Moment = "into a bonus level";
        bonus.EntranceBonusGame();
        game.Run(4);
        Look("a bonus level");
        Play("bonus", 2);
        game.Moment = "out of the bonus level";
        PopupManger.Instance.JumpScene();
        GameScene.Instance.ChangeNormalGame();
        game.Run(2);
    }

    private void Jigsaw()
    {
        game.Moment = "to the jigsaw";
        JigsawScreen.Enter();
        // The scene changes over several frames. The jigsaw's control is used below, so the scene
        // must be active first.
        game.RunUntil(() => game.Stage.Scenes.ActiveName == JigsawScreen.Scene);
        game.Run(2);
        Look("a jigsaw");
        game.Moment = "jigsaw pieces";
        // Copied into an array first, because laying pieces can change the tray while the loop
        // runs.
        foreach (var id in PuzzleSceneControl.Instance!.Rules.Tray.Take(4).ToArray()) Lay(PuzzleSceneControl.Instance.Pieces[id]);
        Click("pictures-button", "the jigsaw's pictures");
        game.Run(1);
        Look("the jigsaw's pictures");
        game.Moment = "back at the jigsaw, which is framed if it is done";
        PopupManger.Instance.JumpScene();
        game.Run(1.2);
        Click("home-button", "back from the jigsaw");
        game.RunUntil(() => game.Stage.Scenes.ActiveName == "gameScene");
        game.Run(1);
        PopupManger.Instance.JumpScene();
    }

    /// <summary>
    /// Drags a piece close to its own place on the board, as a hand would, and lets go.
    /// </summary>
    private void Lay(PuzzleBlockGroup piece)
    {
        var control = PuzzleSceneControl.Instance!;
        game.Press(piece.Owner.WorldPosition);
        game.Run(0.2);
        var (row, column) = piece.GroupData.chessIndex;
        // The cell's centre less the piece's anchor is where the piece belongs. The offset of 30
        // and -20 makes the hand miss by a little.
        var target = control.Laid.ToWorld(control.GameData.Board.Centre(row, column) - piece.Anchor) + new Vector2(30, -20);
        // Moves the pointer by the way the piece still has to go, not onto the target, which keeps
        // the grip. A piece at (100, 50) with its target at (300, 200) moves the pointer by (200,
        // 150), wherever it was gripped.
        game.MoveTo(game.Stage.Pointer.Position + target - piece.Owner.WorldPosition);
        game.Release();
        game.Run(0.3);
    }

    /// <summary>
    /// Makes up to the given number of moves, a second apart, and ends early when the hand finds no
    /// place for any piece.
    /// </summary>
    private void Play(string where, int moves)
    {
        if (rests) return;
        for (var move = 1; move <= moves; move++)
        {
            // Whatever came up is answered with its main button.
            game.Moment = $"{where}, before move {move}";
            // At most five presses, so a popup that Enter does not close cannot hold up the run
            // for ever.
            for (var tries = 0; tries < 5 && PopupManger.Instance.GetShowLayerCount() > 0; tries++) Press(Keys.Enter);

            // A bonus level has a tray of its own, without a hold slot.
            var isBonus = HoldBottomStage.Instance is null;
            var tray = RoundRules.Current.Tray;
            if (hand.Choose(RoundState.Current.Board, [.. tray.Pieces]) is not { } best) return;
            game.Moment = $"{where}, move {move}";
            if (isBonus)
            {
                var laid = best.Piece.At(best.X, best.Y);
                // Goes straight to the rules without the pointer, and only an accepted move is
                // resolved.
                if (RoundRules.Current.Moves.Accept(laid)) RoundRules.Current.Moves.Resolve(laid);
            }
            else
            {
                // Place counts from one further than the tray: a piece at position 0 is passed as
                // 1.
                game.Place(best.Piece.Position + 1, best.X, best.Y);
            }

            game.Run(1);
        }
    }

    private void Press(Keys key)
    {
        game.Stage.Keyboard.Press(key);
        game.Run(1);
    }

    private void Show(DudoZuza popup, string moment)
    {
        game.Moment = moment + " opens";
        // Posted to the stage instead of called here, so the popup is built within the frames that
        // Run measures and its cost falls under this moment.
        game.Stage.Post(() => PopupManger.Instance.show(popup));
        game.Run(1.5);
        Look(moment);
    }

    private void Click(string button, string moment)
    {
        game.Moment = moment;
        // A button that is missing or hidden is not clicked, but the time passes all the same.
        if (game.Stage.Find(button) is { ActiveInTree: true } target) game.Click(target.WorldPosition);
        game.Run(1.5);
    }

    /// <summary>The pointer comes to rest on each of them.</summary>
    private void Touch(params string[] buttons)
    {
        if (rests) return;
        foreach (var name in buttons)
        {
            if (game.Stage.Find(name) is not { ActiveInTree: true } button) continue;
            game.Moment = $"the pointer on {name}";
            game.MoveTo(button.WorldPosition);
            game.Run(0.3);
        }
    }

    /// <summary>Nobody touches anything: the first ten seconds are allowed to be lively.</summary>
    private void Look(string screen)
    {
        if (!rests) return;
        game.Rest(10);
        // The counters run on from the start of the game, so they are noted after the lively
        // seconds and subtracted later: 1200 more turns in 20 seconds are 60.0 a second.
        var (turns, pictures, whole) = (game.Turns, game.Pictures, game.WholePictures);
        var before = Environment.CpuUsage.TotalTime;
        game.Rest(20);
        // Processor time of the whole process, with all its threads, over 20 seconds: 2 seconds
        // are 10 % of a core, and several busy threads can pass 100 %.
        var used = (Environment.CpuUsage.TotalTime - before).TotalSeconds / 20;
        Console.WriteLine($"{screen,-24} {(game.Turns - turns) / 20.0,5:0.0} turns a second, {(game.Pictures - pictures) / 20.0,5:0.0} pictures, {(game.WholePictures - whole) / 20.0,5:0.0} of them whole; {used:0.0%} of a core");
    }
}
