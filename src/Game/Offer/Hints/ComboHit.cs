using Patio.Game;

namespace HotFixTag.BaseDifficult;

/// <summary>
/// Knows where pieces of the tray make a combo, and shows it only now and then: after a hint some such trays go by without
/// one. Moves that prepare a combo are counted apart.
/// </summary>
public sealed partial class ComboHit(ComboHintData settings)
{
    private const int fewestLines = 3;

    private readonly Dictionary<int, (int X, int Y)> ComboData = [];
    private readonly Ration combos = new(settings.FrequenceCombo), sequences = new(settings.FrequenceChanceCombo);
    private bool hint_numTag;

    private bool IsAllowed => settings is { HintSwitch: true, HintIdleTime: <= 0 };

    /// <summary>Moves that lead to a combo, in their order. Who finds some adds them.</summary>
    public List<HintData> ContinueComboData { get; } = [];

    /// <summary>A tray lies ready. Its combos count only where no sequence is planned, and nobody looks for them where none may be shown.</summary>
    public void AddComboHitData(Board board, IEnumerable<Shape> tray)
    {
        if (!IsAllowed || ContinueComboData.Count > 0) return;
        ComboData.Clear();
        foreach (var shape in tray)
        {
            if (Clears.Best(board, shape) is ( >= fewestLines, var x, var y)) ComboData.TryAdd(shape.Id, (x, y));
        }
    }

    /// <summary>Where a piece should go, by its shape's id; (−1, −1) for no hint.</summary>
    public (int X, int Y) GetComboTipsPosition(int id)
    {
        if (!IsAllowed) return (-1, -1);
        if (ContinueComboData is [var next, ..])
        {
            if (next.GroupId == id && sequences.Ask()) return Show((next.X, next.Y));
        }
        else if (ComboData.TryGetValue(id, out var place) && combos.Ask())
        {
            return Show(place);
        }

        return (-1, -1);
    }

    /// <summary>A piece was placed. As planned, the next move is up; otherwise the plan is void.</summary>
    public void RemoveContinueComboData(int id, int x, int y)
    {
        var planned = ContinueComboData.FindIndex(move => move.GroupId == id);
        if (planned == -1) return;
        if (ContinueComboData[planned] != new HintData(id, x, y))
        {
            ContinueComboData.Clear();
            return;
        }

        ContinueComboData.RemoveAt(planned);
        hint_numTag = false;
    }

    /// <summary>A new tray begins.</summary>
    public void ClearComboData()
    {
        ContinueComboData.Clear();
        ComboData.Clear();
        hint_numTag = false;
        combos.EndTray();
        sequences.EndTray();
    }

    private (int, int) Show((int, int) place)
    {
        if (!hint_numTag) PlatformBridge.LogTopicEvent(GameConfig.HINT_DESIGN_TOPIC_ID, "hint_num");
        hint_numTag = true;
        return place;
    }

    /// <summary>Lets a hint through once so many trays had one and didn't show it. The first one comes at once.</summary>
    private sealed class Ration(int frequency)
    {
        private int missing;
        private bool wasShown, wasWithheld;

        public bool Ask()
        {
            if (missing <= 0) return wasShown = true;
            wasWithheld = true;
            return false;
        }

        public void EndTray()
        {
            if (wasShown) missing = frequency;
            if (wasWithheld) missing--;
            wasShown = wasWithheld = false;
        }
    }
}
