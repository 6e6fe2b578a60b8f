using System.Reflection;

namespace Patio.Game;

/// <summary>
/// One step back in a classic round. What was before a placement is kept in the record until the next one, so it can be
/// brought back after a restart, too.
/// </summary>
public sealed class Undo(RoundState round, ScoreManager score, Tray tray)
{
    /// <summary>The fields below before the placement.</summary>
    private const string fieldsBefore = "Undo.Before";

    /// <summary><see cref="RoundState.GreyIds"/> before the placement: who places such a piece again has rescued it again.</summary>
    private const string greyBefore = "Undo.Grey";

    /// <summary>What comes back and has no field of its own in the record of the undo.</summary>
    internal static readonly FieldInfo[] Fields = [.. typeof(RecordData.HighFrequencyData).GetFields().Where(IsUndone)];

    /// <summary>The tray's own note, which isn't saved.</summary>
    private bool wasHeld;

    private RecordData.HighFrequencyData High => round.High;

    /// <summary>Why nothing can be taken back now, as reports know it; none if something can.</summary>
    public string? Refusal => (High.RevokePlaceTag, FitsRound(High.revokeData), High.revocationTag) switch
    {
        (false, _, _) => "4",
        (_, false, _) => "1",
        (_, _, true) => "3",
        _ => null,
    };

    /// <summary>The <see cref="Fields"/> as they are now, as a text that <see cref="RecordJson"/> reads.</summary>
    internal static string WriteFields(RecordData.HighFrequencyData high) => RecordJson.Write(Fields.ToDictionary(static field => field.Name, field => field.GetValue(high)));

    /// <summary>A piece is about to be placed. Points that still wait belong to the moves before it.</summary>
    public void Save()
    {
        score.AddWaitingScore();
        wasHeld = tray.WasHeld;
        StoredSettings.SetWithRecords(RecordData.KeyOfBoard(fieldsBefore), WriteFields(High));
        High.revokeData = new()
        {
            chessData = (int[,])round.Board.Clone(),
            bottomBlock = [.. round.Tray],
            holdBottomBlock = [.. round.Hold],
            score = High.score,
            bestScore = High.bestScore,
            sumScore = High.sumScore,
            eliminateNumber = High.eliminateNumber,
            newHightScore = High.newHightScore,
            randomShowStarId = new(High.randomShowStarId),
            gatherStarCount = High.gatherStarCount,
        };
        StoredSettings.SetWithRecords(RecordData.KeyOfBoard(greyBefore), string.Join(' ', round.GreyIds));
        round.Turns.Before();
        BonusTasks.Settle();
        High.revocationTag = false;
        High.RevokePlaceTag = true;
    }

    /// <summary>Makes it as it was.</summary>
    public void Take()
    {
        var before = High.revokeData;
        round.Hooks.ClearHint();
        Note();
        TakeFields();
        BonusTasks.TakeBack();
        (High.eliminateNumber, High.newHightScore) = (before.eliminateNumber, before.newHightScore);
        score.TakeFromSums(High.sumScore - before.sumScore);
        score.setBestScore(before.bestScore);
        score.setScore(before.score);

        Array.Copy(before.chessData!, round.Board, round.Board.Length);
        High.randomShowStarId = new(before.randomShowStarId);
        High.gatherStarCount = before.gatherStarCount;
        round.Turns.Restore();

        round.GreyIds.Clear();
        round.GreyIds.AddRange(StoredSettings.Read(RecordData.KeyOfBoard(greyBefore), static text => text.Split(' ').Select(int.Parse).ToArray()) ?? []);
        before.bottomBlock!.CopyTo(round.Tray, 0);
        before.holdBottomBlock.CopyTo(round.Hold, 0);
        tray.Restore();
        tray.WasHeld = wasHeld;

        // Before the pieces without room are counted: who was glad about the move may now worry about them.
        round.Hooks.TellTakenBack();
        tray.CountFitting();

        // The move may have been the last one that was possible.
        round.Low.gameState = RoundStage.Playing;
        DataStorage.setHdata();
        DataStorage.setLdata();
    }

    private static bool IsUndone(FieldInfo field) =>
        typeof(RecordData.RevokeData).GetField(field.Name) is null
        && (field.IsDefined(typeof(UndoneAttribute), false) || (field.IsDefined(typeof(OfRoundAttribute), false) && !field.IsDefined(typeof(OutlivesUndoAttribute), false)));

    private static string Append(string? list, int number) => string.IsNullOrEmpty(list) ? $"{number}" : $"{list},{number}";

    /// <summary>A damaged record could else stop the undo halfway, with the points gone and the tiles still there.</summary>
    private bool FitsRound(RecordData.RevokeData before) =>
        before.chessData?.Length == round.Board.Length && before.bottomBlock?.Length == round.Tray.Length && before.holdBottomBlock.Length == round.Hold.Length;

    /// <summary>For the reports at the end of the round.</summary>
    private void Note()
    {
        High.revocationTag = true;
        round.Low.clickRevokeSuccess++;
        round.Low.revokeScore = Append(round.Low.revokeScore, High.score);
        if (High.placedBlock is [.., var last]) round.Low.revokeData = Append(round.Low.revokeData, last);
    }

    private void TakeFields()
    {
        // The last move may have been made with an earlier version of the game.
        if (StoredSettings.Read(RecordData.KeyOfBoard(fieldsBefore), RecordJson.Read<RecordData.HighFrequencyData>) is not { } before) return;

        // Levels may have changed these two since: only what came with the move goes. The story gets only stars that stay.
        High.specialScore = Math.Max(High.specialScore - High.oldScore + before.oldScore, 0);
        High.getStarNum = Math.Max(High.getStarNum - High.starGetCount + before.starGetCount, 0);
        foreach (var field in Fields) field.SetValue(High, field.GetValue(before));
    }
}
