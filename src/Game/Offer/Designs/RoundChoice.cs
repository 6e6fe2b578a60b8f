using Patio.Game;

namespace HotFixTag.BaseDifficult;

/// <summary>
/// How the running round's design was chosen, and its name. It is kept beside the records, so that a round goes on as it
/// began when the game is started again. The number of finished rounds tells whether it is still the same round.
/// </summary>
public sealed class RoundChoice(RoundState round)
{
    private const string key = "BaseDifficult.RoundDesign";

    public (int Order, string Name)? Current
    {
        get => StoredSettings.GetString(RecordData.KeyOfBoard(key)).Split(' ', 3) is [var number, var text, var name] && number == Number && int.TryParse(text, out var order) ? (order, name) : null;
        set => StoredSettings.SetString(RecordData.KeyOfBoard(key), value is { } choice ? $"{Number} {choice.Order} {choice.Name}" : "");
    }

    private string Number => round.High.gameOverCount.ToString();
}
