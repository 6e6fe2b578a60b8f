using Patio.Game;

namespace ZaroRivi;

/// <summary>
/// Easy mode: now and then it chooses a whole tray from a set of pieces that are good to have, and often the next ones too.
/// As built it is off.
/// </summary>
public sealed class InterveneData(EasyModeSettings settings, RoundState round, ShapeTable shapes, Random random)
{
    private const int mostCells = 19;
    private const int fewestCells = 6;

    private RecordData.HighFrequencyData High => round.High;

    private int Tray => High.CreateBlockGroupStep;

    /// <summary>The three shapes of a tray by their ids; none when the base model chooses.</summary>
    public int[]? CreateBlockGroupId()
    {
        // Each span of trays has weights of its own, which nothing has worn out yet.
        if (StageOf(Tray) != StageOf(Tray - 1)) High.RemoveEasyDifficultKey.Clear();
        if (!(random.NextSingle() <= Chance()) && High.DisturbLast <= 0) return null;
        if (ChooseSet() is not { } set || DrawTray(set) is not { } tray) return null;
        var lasting = settings.Lasting.FirstOrDefault(rule => rule.Trays.Holds(Tray)).Count;
        if (High.DisturbLast > 0) High.DisturbLast--;
        else if (lasting.To > 0) High.DisturbLast = random.Next(Math.Max(lasting.From, 1) - 1, lasting.To);
        return tray;
    }

    /// <summary>"cos" rises to B in the first C trays and swings between B and A from then on, once in D trays.</summary>
    public float Chance() => settings.Formula switch
    {
        "con" => settings.A,
        "cos" when Tray <= settings.C => settings.B / settings.C * Tray,
        "cos" => (settings.A + settings.B) * 0.5f + (settings.A - settings.B) * 0.5f * (float)Math.Cos(2 * Math.PI / settings.D * (Tray - settings.C) + Math.PI),
        _ => -1,
    };

    private (Numbers Trays, (string Set, int Weight)[]? Sets) StageOf(int tray) => settings.Weights.FirstOrDefault(stage => stage.Trays.Holds(tray));

    /// <summary>Each time there was a choice, all sets lose a little of their weight for the rest of the round, or of the span of trays.</summary>
    private List<int[]>? ChooseSet()
    {
        var left = (StageOf(Tray).Sets ?? []).Select(set => (set.Set, Weight: set.Weight - High.RemoveEasyDifficultKey.GetValueOrDefault(set.Set)))
            .Where(set => set.Weight > 0).ToArray();
        if (left.Length == 0) return null;

        var value = random.NextInt64(left.Sum(set => (long)set.Weight) + 1);
        var chosen = left.First(set => (value -= set.Weight) <= 0).Set;
        if (left.Length > 1)
        {
            foreach (var (set, _) in left) High.RemoveEasyDifficultKey[set] = High.RemoveEasyDifficultKey.GetValueOrDefault(set) + 1;
        }

        return settings.Sets.GetValueOrDefault(chosen);
    }

    private int[]? DrawTray(List<int[]> set)
    {
        List<(Shape Shape, int Weight)> left = [.. set.Where(piece => piece[1] > 0).Select(piece => (shapes.At(piece[0] - 1), piece[1]))];
        List<Shape> drawn = [];
        while (drawn.Count < 3)
        {
            if (left.Count == 0) return null;
            var value = random.NextInt64(left.Sum(piece => (long)piece.Weight)) + 1;
            drawn.Add(left.First(piece => (value -= piece.Weight) <= 0).Shape);
            left.RemoveAll(piece => !MayFollow(piece.Shape, drawn));
        }

        return [.. drawn.Select(shape => shape.Id)];
    }

    /// <summary>Keeps a tray from being huge, tiny, all of a kind, or stuck.</summary>
    private bool MayFollow(Shape next, List<Shape> drawn)
    {
        Board board = round.Board;
        var cells = drawn.Sum(shape => shape.Count) + next.Count;
        if (cells > mostCells || (!drawn.TrueForAll(shape => Fits.Anywhere(board, shape)) && !Fits.Anywhere(board, next))) return false;
        return drawn is not [var first, var second] || (cells >= fewestCells && !(first.Type == second.Type && second.Type == next.Type));
    }
}
