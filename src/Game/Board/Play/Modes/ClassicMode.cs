using System.Globalization;
using HotFixTag.EventSystem;
using Patio.Engine;
using ZaroRivi.Block;
using ZaroRivi.TopUi;

namespace Patio.Game;

/// <summary>The classic round: points, streaks, stars on some pieces, and an end when nothing fits.</summary>
public sealed class ClassicMode(RoundState round) : Mode(round)
{
    /// <summary>Of the piece that carries a star.</summary>
    private const int starPosition = 1;

    /// <summary>A star is due, and its cell not drawn yet.</summary>
    private const int anyCell = int.MinValue;

    public override PlayMode Kind => PlayMode.Classic;

    public override Scoring Scoring => Scoring.Round;

    public override bool HasStreaks => true;

    public override InnerLines InnerLines => GameConfig.GameModel switch
    {
        GameConfig.InnerModel => InnerLines.Too,
        GameConfig.InnerAloneModel => InnerLines.Alone,
        _ => InnerLines.None,
    };

    public override bool HasHints => true;

    public override bool HasHoldSlot => GameUITopicData.if_holder_exist && !FirstRound.IsPlain;

    public override void Describe(Dictionary<string, object?> report) =>
        (report["Feature"], report["Origial_Score"]) = ("Classic", High.oldScore);

    public override void LoadTray()
    {
        if (Round.Hooks.StarIsDue() && !High.randomShowStarId.TryAdd(starPosition, anyCell))
            Log.Warning($"创建星星数据出错，出现相同id {starPosition}");
    }

    /// <summary>
    /// If the slot has got a smaller piece since, as after an undo, the star finds a cell of that one. Which it is depends on the
    /// tray's number, so that one that comes again after an undo has its star where it was.
    /// </summary>
    public override Cargo? CargoOf(Shape shape, int position, Random random)
    {
        if (!High.randomShowStarId.TryGetValue(position, out var cell)) return null;
        if (cell < 0 || cell >= shape.Offsets.Count)
        {
            if (cell == anyCell) High.starShowCount++;
            cell = High.randomShowStarId[position] = (High.sumCount + High.CreateBlockGroupStep) % shape.Offsets.Count;
        }

        return new(cell, (int)BlockType.Star);
    }

    public override void Unload(int position) => High.randomShowStarId.Remove(position);

    public override void Reload(int from, int to)
    {
        if (High.randomShowStarId.Remove(from, out var cell)) High.randomShowStarId[to] = cell;
    }

    public override void CountTray()
    {
        base.CountTray();
        High.createBlockTime = Round.Now.ToUnixTimeSeconds();
        High.putBlockTime = 0;
        if (High.CreateBlockGroupStep == 1) return;

        var empty = Round.Board.Cast<int>().Count(cell => cell == 0);
        High.residueBlockCount.Add(empty);
        High.EasyDifficultStepData += (string.IsNullOrEmpty(High.EasyDifficultStepData) ? "" : ",") + empty.ToString(CultureInfo.InvariantCulture);
        EventDataManger.Instance.LogSetLeftSpace(empty);
    }

    public override int Placed => High.placedBlock.Count;

    public override void CountPlaced(Placement move)
    {
        var hooks = Round.Hooks;
        hooks.SetPage(Whereabouts.ClassicRound);
        hooks.SaveUndo();

        // A minus marks pieces that the easy mode chose.
        High.placeBlockType += (string.IsNullOrEmpty(High.placeBlockType) ? "" : ",") + (High.InterveneTag ? "-" : "") + move.Id;
        High.sumPlaceBlockCount++;
        EventCenter.Broadcast(EventId.BlockCountChange);
        High.placedBlock.Add(move.Id);
        High.placeBlockCount += move.Piece.Shape.Count;
        if (Round.Low.StartRoundTime == DateTime.MinValue)
        {
            // Not by the placed pieces: the first one may be taken back.
            Round.Low.StartRoundTime = Round.Now.DateTime;
            EventDataManger.Instance.roundStartData();
        }

        BonusTasks.CountPlaced(Round, move);
    }

    public override void CountCleared(int lines)
    {
        base.CountCleared(lines);
        BonusTasks.CountCleared(lines);
    }
}
