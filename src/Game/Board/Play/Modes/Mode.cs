using HotFixTag.EventSystem;
using static BlockGroupDifficulty.ScriptDifficult.WeaponType;

namespace Patio.Game;

/// <summary>
/// What the rules of a round leave to the mode that is played: which pieces come, what they carry, what a move counts for and
/// when a level is won. One is in play at a time, see <see cref="RoundState.Enter"/>.
/// </summary>
/// <remarks>
/// The fields that count a round serve each mode (<see cref="RestingRound"/>), so what is written here holds for all. A mode
/// that keeps counters of its own adds them.
/// </remarks>
public abstract class Mode(RoundState round)
{
    public abstract PlayMode Kind { get; }

    /// <summary>Chooses the pieces of a new tray. Set by who puts the mode together: offers know the board, not the other way round.</summary>
    public IPieceOffer Offer { get; set; } = null!;

    public virtual Scoring Scoring => Scoring.None;

    /// <summary>Clearing moves in a row are counted, lit and praised.</summary>
    public virtual bool HasStreaks => false;

    /// <summary>Whether the middle of a line clears without its ends.</summary>
    public virtual InnerLines InnerLines => InnerLines.None;

    /// <summary>Points rise from a clear. In levels that ask for something else they would count towards nothing.</summary>
    public virtual bool ShowsPoints => Scoring != Scoring.None;

    /// <summary>There are words for several lines at once, and very large clears shake the bed.</summary>
    public virtual bool HasEffects => true;

    /// <summary>Who finds no move for a while is shown one.</summary>
    public virtual bool HasHints => false;

    /// <summary>Moves are praised, and bonus tasks and the player's totals count them.</summary>
    public virtual bool IsCounted => true;

    /// <summary>There is a slot in which a piece can wait, if the tray's drawing has one.</summary>
    public virtual bool HasHoldSlot => false;

    /// <summary>Remembers the latest tray where moves can be taken back. Set by who offers that.</summary>
    public DealtTray? Latest { get; set; }

    /// <summary>The last piece of a tray brings the next one.</summary>
    public virtual bool Refills => true;

    /// <summary>The level's goal is met. That ends it before anybody asks for moves.</summary>
    public virtual bool IsWon => false;

    protected RoundState Round => round;

    protected RecordData.HighFrequencyData High => round.High;

    /// <summary>The pieces that the level itself brings, from left to right; none where the offer chooses three.</summary>
    public virtual IReadOnlyList<Shape>? NextPieces() => null;

    /// <summary>The code of their plain cells, which chooses the glaze.</summary>
    public virtual int PieceCode => 1;

    /// <summary>A piece that the level wants in place of the next one that the offer has chosen.</summary>
    public virtual Shape? InPlaceOfOffer() => null;

    /// <summary>Pieces move up when one leaves, and the next comes in on the right.</summary>
    public virtual bool MovesUp => false;

    /// <summary>The piece that comes in then, as long as there is one.</summary>
    public virtual Shape? NextPiece() => null;

    /// <summary>The code that a cell has after a piece came down on it.</summary>
    /// <param name="old">Its code before: 0 unless something is wrong.</param>
    public virtual int Cover(int old, int code) => old == 0 ? code : old;

    /// <summary>A new tray is about to be chosen: what it will carry is drawn now.</summary>
    public virtual void LoadTray() { }

    /// <summary>What the piece of a slot carries: the same whenever it is asked.</summary>
    public virtual Cargo? CargoOf(Shape shape, int position, Random random) => null;

    /// <summary>A piece has left its place, on the way to the board.</summary>
    public virtual void Unload(int position) { }

    /// <summary>What a piece carries goes with it into the hold slot.</summary>
    public virtual void Reload(int from, int to) { }

    public virtual void CountTray() => High.CreateBlockGroupStep++;

    /// <summary>Of pieces that the offer has chosen. What a level or a second chance brings says nothing about it.</summary>
    public virtual void CountDealt(int id) => DealtCounts.Count(High, id, isJourney: false);

    public virtual void CountHeld() => High.holdBlockTimes++;

    public virtual void CountPlaced(Placement move) { }

    /// <summary>Pieces placed since the round or level began: what a restart would cost.</summary>
    public virtual int Placed => 0;

    /// <summary>Before the move has its score.</summary>
    public virtual void CountCleared(int lines) => High.eliminateNumber += lines;

    /// <summary>Tells what the cleared cells of a move have brought in.</summary>
    public virtual void TellGathered(int stars)
    {
        if (stars > 0) EventCenter.Broadcast(EventId.GetStar, stars);
    }

    /// <summary>The offer had aimed at a combo, and it came.</summary>
    public virtual void CreditOffer() => High.Combo3Success |= High.WeaponType is (int)Combo or (int)ConduciveCombo;

    public virtual void CountTurn() => High.rotateUserCount++;

    /// <summary>A new tray lies there, and one piece of it fits: a narrow escape.</summary>
    public virtual void CountEscape() => High.AlmostDieTimes++;

    /// <param name="complexity">How cluttered the board is when a tray comes.</param>
    public virtual void NoteTray(float complexity) => High.classicStepBeforeDieComplexity = complexity;

    /// <param name="complexity">How cluttered the board is after a move.</param>
    public virtual void NoteMove(float complexity)
    {
        High.classicCurrentComplexity = complexity;
        High.ClassicTopComplexity = Math.Max(High.ClassicTopComplexity, (int)complexity);
        if (GameConfig.ComplexityEnable) High.complexitys.Add((int)complexity);
    }

    public virtual void CountTime(float seconds)
    {
        High.gameTime += seconds;
        High.round_all_inningtime += seconds;
        EventDataManger.Instance.SendRoundAllInningTime();
    }

    /// <summary>Says in a report what is played, and how far the player is.</summary>
    public virtual void Describe(Dictionary<string, object?> report) { }
}
