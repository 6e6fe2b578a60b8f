using System.Numerics;
using HotFixTag.Bonus;
using MiniGame;
using Patio.Engine;
using Patio.Game.Benchmarks;
using PuzzleGame;

namespace Patio.Game.Tests;

/// <summary>What somebody in a hurry has come to play.</summary>
public enum Pastime { Classic, Nine, Journey, Daily, Bonus, Jigsaw, Story }

/// <summary>
/// The game with somebody impatient at the mouse. Levels and pictures come to their end by his own moves, but he clicks twice,
/// presses just when something opens, leaves and comes back, plays past midnight, and his computer may fail at any moment. A
/// <see cref="WatchfulEye"/> looks all the while for what must never be. The same seed does the same.
/// </summary>
public sealed class HurriedPlay : PlayedGame
{
    /// <summary>What leads to a pastime and on in it. He presses the first one that he sees.</summary>
    private static readonly Dictionary<Pastime, string[]> ways = new()
    {
        [Pastime.Classic] = ["replay-button", "classic-button"],
        [Pastime.Nine] = ["replay-button", "nine-button"],
        [Pastime.Journey] = ["next-button", "retry-button", "play-button", "go-button", "journey-card"],
        [Pastime.Daily] = ["jar-left", "retry-button", "play-button", "daily-button"],
        [Pastime.Bonus] = ["jar-middle", "retry-button", "play-button", "bonus-button"],
        [Pastime.Jigsaw] = ["next-button", "jigsaw-button"],
        [Pastime.Story] = ["finished-button", "reward-button", "bubble-free", "bubble-price", "enter-button", "story-button"],
    };

    private static readonly string[] onwards = ["collect-button", "continue-button", "done-button", "ok-button", "skip", "close-button", "back-button", "home-button"];

    private readonly Random random;
    private readonly Hand hand;
    private readonly WatchfulEye eye;
    private readonly Queue<string> done = [];
    private readonly Action<string, string> usualLog = Log.Write;

    /// <summary>The classic round as it was in the last two seconds: what a power cut may leave of it.</summary>
    private readonly Queue<(double Time, string Board, bool IsOver)> lately = [];

    private double pressed;
    private int acts;

    /// <param name="seed">Says what he plays, too, and in which window.</param>
    /// <param name="alarmed">Gets what must never be, and the way there.</param>
    public HurriedPlay(int seed, Action<string, string> alarmed)
        : base(seed: seed, start: false)
    {
        var pastimes = Enum.GetValues<Pastime>();
        (Pastime, random, Alarmed) = (pastimes[seed % pastimes.Length], new(seed), alarmed);
        var isWide = seed / pastimes.Length % 2 == 1;

        // Levels end when they are played well, and rounds when they aren't.
        var isCareless = Pastime is Pastime.Classic or Pastime.Nine && seed / pastimes.Length % 4 < 2;
        hand = isCareless ? new("careless", places: 1, isPatient: false, slips: 0, random) : Hand.Greedy(random);
        Stage.Resize(isWide ? 1366 : 540, isWide ? 768 : 960);
        Start();
        ComeFar();
        eye = new(this);
        Log.Write = (level, line) =>
        {
            if (level != "info") Alarm($"the log has a line: {line.Split('\n')[0]}");
        };
        Restart(Close);
    }

    public Pastime Pastime { get; }

    /// <summary>How often each popup has come.</summary>
    public IReadOnlyDictionary<DudoZuza, int> Opened => eye.Opened;

    /// <summary>Since he has last let go of the mouse or a key.</summary>
    public double SecondsSincePress => Now - pressed;

    /// <summary>In seconds of play. The clock may jump.</summary>
    public double Now { get; private set; }

    private Action<string, string> Alarmed { get; }

    private static RecordData.HighFrequencyData High => RecordData.hData;

    /// <summary>He is where he wants to play.</summary>
    private bool IsThere => Pastime switch
    {
        Pastime.Jigsaw => Stage.Scenes.ActiveName == JigsawScreen.Scene,
        Pastime.Story => Stage.Scenes.ActiveName == MainStorySceneActions.Scene,
        Pastime.Nine => IsInRound && GameConfig.GameModel == GameConfig.NineModel,
        _ => GameScene.Instance.Exists() && $"{GameScene.Instance.Mode}" == $"{Pastime}",
    };

    /// <summary>Its record rests during a level.</summary>
    private static bool IsInRound => GameScene.Instance.Exists() && GameScene.Instance.Mode == PlayMode.Classic;

    private static string Board => string.Concat(High.chessData.Cast<int>().Select(static cell => cell == 0 ? '.' : '#'));

    public override void Step()
    {
        base.Step();
        Now += 1 / 60.0;
        if (eye is null || High is null || Stage.Scenes.ActiveName is null or "loading") return;
        eye.Look();
        if (!IsInRound) return;
        lately.Enqueue((Now, Board, RecordData.lData.gameState == RoundStage.Over));
        while (lately.Peek().Time < Now - 2) lately.Dequeue();
    }

    public void Alarm(string what) => Alarmed(what, $"seed {Seed}, {Pastime}, {(Stage.IsWide ? "wide" : "upright")}, action {acts}: {string.Join(", ", done)}");

    /// <summary>What a press at that point would reach, if that answers.</summary>
    public Component? Below(Vector2 point)
    {
        IPressable? found = null;
        for (var at = Stage.Pointer.ObjectAt(point); at is not null; at = at.Parent)
        {
            if (at.Get<Group>() is { Enabled: true, Interactable: false }) return null;
            found ??= at.Get<IPressable>();
        }

        return found is { CanBePressed: true } ? (Component)found : null;
    }

    /// <summary>A press in its middle would reach it.</summary>
    public bool Answers(Component thing) => Below(thing.Owner.ToWorld(thing.Owner.Bounds.Center)) == thing;

    /// <summary>Does what comes to his mind.</summary>
    public void Act()
    {
        acts++;
        try
        {
            switch (random.Next(100))
            {
                case < 65: PlayOn(); break;
                case < 73: PressAny(); break;
                case < 78: PressWhatComes(); break;
                case < 82: PressFirst("undo-button"); break;
                case < 84: PressFirst("home-button", "back-button"); break;
                case < 88: Do("presses Escape", () => Type(Keys.Escape)); break;
                case < 90: Do("presses Enter", () => Type(Keys.Enter)); break;
                case < 97: Do("looks on", () => Run(random.NextDouble() * 3)); break;
                case < 98: Do("plays past midnight", PassMidnight); break;
                case < 99: Do("closes the game", () => Restart(Close)); break;
                default: Do("has a power cut", () => Restart(Kill)); break;
            }
        }
        catch (Exception exception)
        {
            Alarm($"{exception.GetType().Name} in {exception.TargetSite}: {exception}");
            Restart(Kill);
        }
    }

    public override void Dispose()
    {
        Log.Write = usualLog;
        base.Dispose();
    }

    /// <summary>He has been here for some weeks, and everything is open.</summary>
    private void ComeFar()
    {
        var low = RecordData.lData;
        (High.isShowedFirstGuideDialog, High.firstShowOrClickBonus, High.NewBonusGuideState, low.dailyChallengeGuideStep) = (true, true, random.Next(4), random.Next(4));
        (low.guideLevel, low.surverGameOverCout, low.sprite9GuidanceLevel, High.sumCount) = (FirstRound.LessonsOver, 12, 1, 12);
        (High.bestScore, High.rotateBlockGroupCount) = (900 + random.Next(3000), random.Next(8));
        (High.isJourneyOpen, High.isNeedOpenJourney) = (false, true);
        JourneyManager.Instance.SetJourneyOpenStatus(true);
        High.journeyLevel = High.levelWhenPlayButton = random.Next(20);
        StarDataControl.Open();
        StarDataControl.UpdateStarCount(200);
        OpenBonusLevels();

        // His round won't go on for long.
        for (var cell = 0; cell < 100; cell++) High.chessData[cell / 10, cell % 10] = random.Next(2);
    }

    /// <summary>The tasks of a day would take too long.</summary>
    private static void OpenBonusLevels()
    {
        BonusManager.Instance.InitBonusData();
        foreach (var item in BonusManager.Instance.Day.CurrentItemDatas) item.UnlockState = BonusUnlockState.Ready;
    }

    /// <param name="end">How the program ends.</param>
    private void Restart(Action end)
    {
        var before = lately.ToArray();
        lately.Clear();
        end();
        Start();
        ((SilentOutput)Stage.Speaker).Played += eye.Hear;
        if (!IsInRound || before.Length == 0 || before.Any(static then => then.Board == Board)) return;

        // After the end of a round comes a new one.
        if (!before[^1].IsOver || Board.Contains('#')) Alarm($"the round isn't what it was before the program ended: {before[^1]} {Board}");
    }

    private void Do(string what, Action act)
    {
        done.Enqueue(what);
        if (done.Count > 12) done.Dequeue();
        act();
        if (random.Next(3) > 0) Run(random.NextDouble() * 0.5);
    }

    private void PlayOn()
    {
        if (!IsThere && PressFirst([.. ways[Pastime], "home-button"])) return;
        if (Stage.GetAll<PuzzleBlockGroup>().Find(part => part.Control.Rules.ChessIndex(part.Id) is null && Answers(part)) is { } part) LayPart(part);
        else if (Stage.GetAll<BlockGroup>().Where(Answers).ToArray() is { Length: > 0 } pieces) LayPiece(pieces);
        else if (!PressFirst([.. ways[Pastime], .. onwards])) Do("waits", () => Run(0.3));
    }

    private void LayPart(PuzzleBlockGroup part) => Do($"lays part {part.Id}", () =>
    {
        var (table, (row, column)) = (part.Control, part.GroupData.chessIndex);
        Carry(part, () => table.Laid.ToWorld(table.GameData.Board.Centre(row, column) - part.Anchor) - part.Owner.WorldPosition);
    });

    private void LayPiece(BlockGroup[] pieces)
    {
        if (Choose([.. pieces.Select(static piece => piece.Piece)]) is not { } move)
        {
            // Then one goes into the hold slot, or it is over and he hasn't seen that yet.
            var piece = pieces[random.Next(pieces.Length)];
            var target = HoldBottomStage.Instance?.backups.Dish ?? piece.Owner;
            Do("puts a piece away", () => Carry(piece, () => target.WorldPosition - piece.Owner.WorldPosition, pause: random.NextDouble() * 2));
            return;
        }

        Do($"lays {move.Piece.Shape.Id} on {move.X} {move.Y}", () =>
        {
            var (piece, bed) = (Array.Find(pieces, piece => piece.Piece == move.Piece)!, LayerManager.Instance.chessBoardLayer);
            Carry(piece, () => piece.blocks.Count == 0 ? default : bed.ToWorld(ChessManager.Instance.Grid.Centre(move.X, move.Y)) - piece.blocks[0].Owner.WorldPosition);
        });
    }

    /// <summary>Puzzles have a known solution. He follows it as long as nothing has come in between.</summary>
    private Move? Choose(TrayPiece[] pieces)
    {
        var board = RoundState.Current.Board;
        foreach (var (shape, x, y) in RoundState.Current.Mode is BonusMode puzzle ? puzzle.Level.Solution : [])
            if (Array.Find(pieces, piece => piece.Shape == shape) is { } piece && shape.Fits(board)[x, y]) return new(piece, x, y);
        return hand.Choose(board, pieces);
    }

    /// <param name="way">How far it still is from where it belongs.</param>
    /// <param name="pause">While he wonders where that may be.</param>
    private void Carry(Component piece, Func<Vector2> way, double pause = 0)
    {
        Press(piece.Owner.WorldPosition);
        if (piece is BlockGroup { pointerId: BlockGroup.NoPointer } && !RoundRules.Current.Tray.IsOver) Alarm("a piece isn't lifted");
        Run(random.Next(4) / 60.0 + pause);
        for (var tries = 0; tries < 10 && piece.Exists() && way().Length() > 6; tries++) MoveTo(Stage.Pointer.Position + way(), 0.034);
        LetGo();
    }

    private Component[] Buttons() => [.. eye.Buttons.Where(thing => thing.Exists() && Answers(thing))];

    private bool PressFirst(params string[] names)
    {
        var button = Buttons().Where(button => names.Contains(button.Owner.Name)).MinBy(button => Array.IndexOf(names, button.Owner.Name));
        if (button is not null) PressIt(button);
        return button is not null;
    }

    private void PressAny()
    {
        if (Buttons() is { Length: > 0 } buttons) PressIt(buttons[random.Next(buttons.Length)]);
    }

    /// <summary>The pointer rests on something, and he clicks just when something else has come below it.</summary>
    private void PressWhatComes() => Do("presses what comes", () =>
    {
        if (Buttons() is not { Length: > 0 } buttons) return;
        var point = PointOn(buttons[random.Next(buttons.Length)]);
        MoveTo(point, 0.05);
        var meant = Below(point);
        for (var patience = 120; patience > 0 && Below(point) == meant; patience--) Step();
        Run(random.Next(10) / 60.0);
        if (Hit(point) is { } surprise && surprise != meant) Alarm($"{surprise.Owner} is pressed before it can have been seen");
    });

    /// <summary>Anywhere on it, now and then twice. If he has looked at it before, it must answer.</summary>
    private void PressIt(Component thing) => Do($"presses {thing.Owner.Name}", () =>
    {
        var point = PointOn(thing);
        var isAwaited = random.Next(3) == 0 && thing is Button;
        MoveTo(point, 0.02);
        for (var frames = 40; isAwaited && frames > 0; frames--)
        {
            Step();
            isAwaited = thing.Exists() && Below(point) == thing;
        }

        var first = Hit(point);
        if (first is null && isAwaited && thing.Exists() && Answers(thing)) Alarm($"{thing.Owner} doesn't hear a press");
        if (first is null || random.Next(5) > 0) return;

        // With the time for which he held it, less than the 0.45 s after which a second press is meant.
        Run(random.NextDouble() * 0.33);
        if (Hit(point) is { } second && second != first) Alarm($"{second.Owner} takes the second half of a double click on {first.Owner}");
    });

    private Vector2 PointOn(Component thing) =>
        thing.Owner.ToWorld(Vector2.Lerp(thing.Owner.Bounds.Min, thing.Owner.Bounds.Max, new Vector2(random.NextSingle(), random.NextSingle())));

    /// <returns>The button that has heard it.</returns>
    private Button? Hit(Vector2 point)
    {
        var (button, isHeard) = (Below(point) as Button, false);
        void Hear() => isHeard = true;
        button?.Clicked += Hear;
        Press(point);
        Run(random.Next(5) / 60.0);
        LetGo();
        button?.Clicked -= Hear;
        return isHeard ? button : null;
    }

    private void LetGo()
    {
        pressed = Now;
        Release();
    }

    private void Type(Keys key)
    {
        pressed = Now;
        Stage.Keyboard.Press(key);
        Step();
    }

    private void PassMidnight()
    {
        var now = Clock.GetLocalNow().DateTime;
        Clock.Turn(now.Date.AddDays(1) - now - TimeSpan.FromSeconds(random.NextDouble()));
        Run(1.5);
        if (Pastime == Pastime.Bonus) OpenBonusLevels();
    }
}
