using HotFixTag.EventSystem;
using Tools;

namespace Patio.Game;

/// <summary>
/// The pieces that may be placed next, three in most modes. A tray that runs empty deals the next one, and after every
/// change it looks whether the round can go on.
/// </summary>
/// <param name="after">Calls back so many seconds later, but at the earliest in the next frame.</param>
public sealed class Tray(RoundState round, ShapeTable shapes, Random random, Action<float, Action> after)
{
    /// <summary>The slot of a piece that is held.</summary>
    public const int HoldPosition = 2;

    private readonly List<TrayPiece> pieces = [];

    /// <summary>Other pieces lie in the tray, or none.</summary>
    public event Action? Dealt;

    /// <summary>It has been looked at which pieces fit somewhere: those that don't may be shown so.</summary>
    public event Action? Tested;

    /// <summary>Nothing can be placed any more. Comes once, until a new tray is dealt or <see cref="GoOn"/> is called.</summary>
    public event Action? RoundEnded;

    /// <summary>The level's goal is met. Comes once, in place of any other end.</summary>
    public event Action? LevelWon;

    /// <summary>What is left, from left to right.</summary>
    public IReadOnlyList<TrayPiece> Pieces => pieces;

    /// <summary>The piece in the hold slot.</summary>
    public TrayPiece? Held { get; private set; }

    /// <summary>All pieces that can still be placed, the held one last.</summary>
    public IEnumerable<TrayPiece> All => Held is null ? pieces : pieces.Append(Held);

    /// <summary>Fits snugly once the player has turned it, and he shall be shown so. None when there is no such piece, or when he has.</summary>
    public TrayPiece? ToTurn { get; private set; }

    /// <summary>A piece has gone into the hold slot since the last deal.</summary>
    public bool WasHeld { get; set; }

    public bool IsOver { get; private set; }

    /// <summary>Its pieces were dealt, and not taken up again.</summary>
    public bool IsNew { get; private set; }

    public bool CanHold => (!round.IsTutorial || round.Hooks.LessonHolds()) && Held is null && round.Hooks.HasHoldSlot();

    /// <summary>The last piece fits nowhere, and only the hold slot can save the round.</summary>
    public bool MustHold => CanHold && pieces is [var last] && !CanBeMadeFit(last);

    private RecordData.HighFrequencyData High => round.High;

    public void Deal()
    {
        var mode = round.Mode;
        mode.LoadTray();
        EventCenter.Broadcast(EventId.CreateBlockGropu);
        round.HoldIsBlocked = WasHeld && Held is not null && !Fits(Held);
        WasHeld = false;

        // Of the pieces before, only the held one is still there.
        round.GreyIds.RemoveAll(id => id != Held?.Id);
        ToTurn = null;
        var given = mode.NextPieces();
        if (given is null) mode.Offer.SetStepData();
        round.Hooks.ClearHint();
        mode.CountTray();
        IsNew = true;
        if (given is null) Show(Choose(mode.Offer));
        else Show(Lay(given));

        DataStorage.setHdata();
        TestLater(0.3f);
        if (mode.Scoring == Scoring.Round) after(0.5f, round.Here(() => EventCenter.Broadcast(EventId.ShowFlippedFitTips)));
    }

    /// <summary>
    /// Takes the saved pieces up again, each in its slot. False if the tray is empty and wants to be dealt. Without a hold
    /// slot its piece waits in the record until the slot is back. Pieces that lie there already stay.
    /// </summary>
    public bool Restore()
    {
        IsNew = false;
        Held = round.Hooks.HasHoldSlot() ? Saved(round.Hold[0], HoldPosition) : null;
        Show([.. round.Tray.Select((entry, slot) => Saved(entry, slot - 1)).OfType<TrayPiece>()]);
        return pieces.Count > 0;
    }

    /// <summary>The board isn't the one for which the pieces were dealt: those that the offer wouldn't deal now give way to others.</summary>
    public void Repair()
    {
        round.HoldIsBlocked &= Held is not null && !Fits(Held);
        var repaired = round.Mode.Offer.Repair([.. pieces.Select(piece => piece.Id - 1)]);
        if (pieces.Select(piece => piece.Id - 1).SequenceEqual(repaired)) return;
        foreach (var (piece, index) in pieces.Zip(repaired))
        {
            if (index != piece.Id - 1) Record(shapes.At(index), piece.Texture, piece.Position);
        }

        Restore();
    }

    /// <summary>Nothing fitted, but the board or the pieces have been changed since: the round isn't over.</summary>
    public void GoOn()
    {
        IsOver = false;
        CountFitting();
        TestLater(0);
    }

    /// <summary>Takes all pieces off the screen. What is saved stays.</summary>
    public void Clear()
    {
        Held = null;
        WasHeld = false;
        Show([]);
    }

    /// <summary>A piece is taken up. Reports want to know how long the player looked at a new tray before.</summary>
    public void CountPick()
    {
        if (High.putBlockTime != 0) return;
        High.putBlockTime = round.Now.ToUnixTimeSeconds();
        High.pickup_time += Math.Abs(High.putBlockTime - High.createBlockTime);
    }

    /// <summary>A turn was paid for.</summary>
    public void CountTurn()
    {
        if (ToTurn is not { IsTurned: true }) return;
        High.userotate_flippedfit++;
        ToTurn = null;
    }

    /// <summary>Parks a piece. The last one of a tray brings the next tray. False if there is no free place for it.</summary>
    public bool Hold(TrayPiece piece)
    {
        if (!CanHold) return false;
        Held = piece;
        WasHeld = true;
        round.Mode.Reload(piece.Position, HoldPosition);
        Remove(piece);

        // Only now: the tray finds the place that the piece leaves by its old position.
        piece.Position = HoldPosition;
        round.Hold[0] = piece.Entry.ToString();
        if (!round.IsTutorial)
        {
            round.Mode.CountHeld();
            round.Low.LtAddHoldCount++;
        }

        // No move comes after it that would save: the piece, and maybe a new tray, must not be lost.
        DataStorage.setHdata();
        return true;
    }

    /// <summary>
    /// Empties the hold slot when its piece lands, and not a frame earlier when it is dropped: a test in between would find
    /// it nowhere and might end the round.
    /// </summary>
    public void ReleaseHeld()
    {
        Held = null;
        round.Hold[0] = null;
    }

    /// <summary>
    /// A piece has left. One from the hold slot isn't in the tray, but the tray goes on all the same. What comes after the last
    /// piece of a lesson is the lesson's business.
    /// </summary>
    public void Remove(TrayPiece piece)
    {
        if (pieces.Remove(piece)) round.Tray[piece.Position + 1] = null;
        if (round.Mode.MovesUp) MoveUp(piece.Position);
        if (pieces.Count == 0 && round.Mode.Refills && !round.IsTutorial) Deal();
        else TestLater(0);
    }

    /// <summary>As it lies now.</summary>
    public bool Fits(TrayPiece piece) => Fits(piece.Shape);

    /// <summary>Looks which pieces fit somewhere, and tells how many don't.</summary>
    public int CountFitting()
    {
        var fitting = All.Count(Fits);
        Tested?.Invoke();
        EventCenter.Broadcast(EventId.GetGreyBlockCout, All.Count() - fitting);
        return fitting;
    }

    /// <summary>
    /// Ends the round if nothing fits. Several tests can be on their way at once, such as that of a new tray and that of a
    /// quick first move.
    /// </summary>
    public void TestLater(float delay) => after(delay, round.Here(Test));

    /// <summary>Searches of the board ask for the pieces that are left.</summary>
    public void AnswerFor(BoardFacts facts)
    {
        facts.Tray = () => [.. pieces.Select(piece => piece.Shape)];

        // As it was dealt, for a turn that isn't placed is taken back.
        facts.Hold = () => round.Hooks.HasHoldSlot() ? new(Held is null ? null : shapes.At(Held.Id - 1)) : null;
    }

    /// <summary>A move has been made. A level that it wins is won at once: a click on the way out or on a new try could else cost it.</summary>
    public void TestWin()
    {
        if (round.Mode.IsWon) Test();
    }

    private void Test()
    {
        // An empty tray is about to be dealt, or belongs to a round that was left.
        if (IsOver || round.IsTutorial || (pieces.Count == 0 && round.Mode.Refills)) return;
        if (round.Mode.IsWon)
        {
            IsOver = true;
            LevelWon?.Invoke();
            return;
        }

        // The last piece can go into the hold slot, which brings a new tray.
        if (CountFitting() == 0 && !(CanHold && pieces.Count == 1) && !All.Any(CanBeMadeFit) && !TurnsHelp())
        {
            IsOver = true;
            RoundEnded?.Invoke();
        }

        EventCenter.Broadcast(EventId.ShowRotateGuide);
    }

    private bool CanBeMadeFit(TrayPiece piece) => Fits(piece) || (round.Hooks.CanTurn() && FitsTurned(piece));

    private bool FitsTurned(TrayPiece piece) => shapes.Family(piece.Shape).Any(Fits);

    /// <summary>Nobody loses a round with the turn in his pocket that would save it.</summary>
    private bool TurnsHelp() => All.Any(FitsTurned) && (round.Hooks.OfferTurn() || round.Hooks.TurnsAreComing());

    private bool Fits(Shape shape) => Game.Fits.Anywhere(round.Board, shape);

    /// <summary>
    /// A damaged record must not put a piece where there is no slot, so its place there tells more than what it says. Nor may
    /// its cells be empty ones.
    /// </summary>
    private TrayPiece? Saved(string? text, int position)
    {
        if (TrayEntry.Parse(text) is not { } entry) return null;
        var piece = New(shapes.At(entry.Id - 1), Math.Max(entry.Texture, 1), position);
        return All.FirstOrDefault(old => old.Entry == piece.Entry && old.Cargo == piece.Cargo && !old.IsTurned) ?? piece;
    }

    /// <summary>The answers to the three calls go into shuffled slots.</summary>
    private TrayPiece[] Choose(IPieceOffer offer)
    {
        int[] slots = [0, 1, 2], answers;
        int? toTurn = null;
        var latest = High.IsAutoTestRound ? null : round.Mode.Latest;
        if (latest?.Recall(offer) is var (places, pieces))
        {
            (slots, answers) = (places, pieces);
        }
        else
        {
            latest?.Begin();
            ArrayTools.outOfOrderListRandom(slots, random);
            answers = [.. slots.Select((slot, call) => High.IsAutoTestRound ? offer.GetTestPiece(slot) : offer.GetBlockGroupID(call - 1))];
            if (!High.IsAutoTestRound) toTurn = offer.TurnedFit;
            latest?.Keep(slots, answers);
        }

        var dealt = new Shape[slots.Length];
        foreach (var (slot, answer) in slots.Zip(answers))
        {
            dealt[slot] = round.Mode.InPlaceOfOffer() ?? shapes.At(answer);
            Record(dealt[slot], 1, slot - 1);
            round.Mode.CountDealt(dealt[slot].Id);
        }

        TrayPiece[] tray = [.. dealt.Select((shape, slot) => New(shape, 1, slot - 1))];
        ToTurn = toTurn is { } turned ? tray[slots[turned + 1]] : null;
        return tray;
    }

    private TrayPiece[] Lay(IReadOnlyList<Shape> given)
    {
        if (round.Tray.Length != given.Count) round.Tray = new string?[given.Count];
        for (var slot = 0; slot < given.Count; slot++) Record(given[slot], round.Mode.PieceCode, slot - 1);
        return [.. given.Select((shape, slot) => New(shape, round.Mode.PieceCode, slot - 1))];
    }

    /// <summary>A piece with all that the mode lays on it.</summary>
    private TrayPiece New(Shape shape, int texture, int position) => new(shape, texture, position, round.Mode.CargoOf(shape, position, random));

    private void Show(IEnumerable<TrayPiece> next)
    {
        IsOver = false;
        pieces.Clear();
        pieces.AddRange(next);
        Dealt?.Invoke();
    }

    private void MoveUp(int gap)
    {
        foreach (var piece in pieces.Where(piece => piece.Position > gap)) piece.Position--;
        Array.Clear(round.Tray);
        foreach (var piece in pieces) round.Tray[piece.Position + 1] = piece.Entry.ToString();
        if (round.Mode.NextPiece() is { } shape)
        {
            pieces.Add(New(shape, 1, round.Tray.Length - 2));
            Record(shape, 1, round.Tray.Length - 2);
        }

        Dealt?.Invoke();
    }

    private void Record(Shape shape, int texture, int position)
    {
        if (!Fits(shape))
        {
            round.GreyIds.Add(shape.Id);
            High.unavailableBlockCount++;
        }

        round.Tray[position + 1] = new TrayEntry(shape.Id, texture, position).ToString();
    }
}
