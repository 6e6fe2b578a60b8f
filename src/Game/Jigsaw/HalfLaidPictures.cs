using System.Text.Json;
using Patio.Engine;
using Patio.Game;

namespace PuzzleGame;

/// <summary>
/// Pictures that were begun and have made way for others. They wait in the stored settings, each with the pieces that lie on its
/// board and those that hints have laid.
/// </summary>
/// <param name="key">Whose pictures they are: who lays some beside the jigsaw mode has a key, and a record, of his own.</param>
public sealed class HalfLaidPictures(string key)
{
    /// <summary>Notes what lies on the board of this picture now.</summary>
    public void Keep(int picture, RecordData.HighFrequencyData record)
    {
        if (record.PuzzlePlaceGroupData.Count == 0) Forget(picture);
        else StoredSettings.SetString(key + picture, RecordJson.Write(new Board { PuzzleChessData = record.PuzzleChessData, PuzzlePlaceGroupData = record.PuzzlePlaceGroupData, hintID = record.hintID }));
    }

    /// <summary>
    /// Puts into the record what was kept of this picture, or nothing. It stays here until it is kept again or forgotten: the
    /// record may not be on disk yet.
    /// </summary>
    public void Bring(int picture, RecordData.HighFrequencyData record)
    {
        var board = Read(picture);
        (record.PuzzleChessData, record.PuzzlePlaceGroupData, record.hintID) = (board.PuzzleChessData, board.PuzzlePlaceGroupData, board.hintID);
    }

    /// <summary>It is done.</summary>
    public void Forget(int picture) => StoredSettings.DeleteKey(key + picture);

    private Board Read(int picture)
    {
        if (StoredSettings.GetString(key + picture) is not { Length: > 0 } text) return new();
        try
        {
            return RecordJson.Read<Board>(text);
        }
        catch (Exception exception) when (exception is JsonException or InvalidOperationException or InvalidDataException)
        {
            Log.Error($"What was laid of jigsaw {picture} can't be read: {exception.Message}");
            return new();
        }
    }

    /// <summary>The fields of the record that tell how a picture lies, by the same names.</summary>
    private sealed class Board
    {
        public int[,]? PuzzleChessData;
        public Dictionary<int, string> PuzzlePlaceGroupData = [];
        public List<int> hintID = [];
    }
}
