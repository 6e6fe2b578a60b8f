/*
 * Shows four figures for the current board, worked out again by Refresh after each tray and move
 * while the panel is active. OnCreated keeps the drawn X as the open place and parks the panel
 * further along by distance; ChangeDebugPosition compares X with that place to choose the way.
 * _moveTag holds off a second slide until the first is done.
 */
using HotFixTag.EventSystem;
using Patio.Engine;
using Patio.Game;

namespace ZaroRivi;

/// <summary>How rough the board is, after each tray and each move. It waits beside the screen until it is wanted.</summary>
public sealed class DebugComponent : Component
{
    private const float slideSeconds = 1;

    public float distance = 2000;

    [FromDrawing] private SceneObject DebugPanel = null!;
    [FromDrawing] private Label OutEdgeText = null!;
    [FromDrawing] private Label EdgeText = null!;
    [FromDrawing] private Label WeightValueOld = null!;
    [FromDrawing] private Label WeightValue = null!;

    private float _startPosition;
    private bool _moveTag;

    /// <summary>Slides it in or away. While it slides, nothing.</summary>
    public void ChangeDebugPosition()
    {
        if (_moveTag) return;
        _moveTag = true;
        // Drawn at 100, it waits at 2100 and so comes in; back at 100, it leaves.
        var comes = DebugPanel.X > _startPosition;
        if (comes)
        {
            // Active has to be set first, as Refresh does nothing for a hidden panel, whose
            // figures may be from an earlier board.
            DebugPanel.Active = true;
            Refresh();
        }

        DebugPanel.MoveXTo(comes ? _startPosition : _startPosition + distance, slideSeconds).OnDone(() =>
        {
            DebugPanel.Active = comes;
            _moveTag = false;
        });
    }

    protected override void OnCreated()
    {
        _startPosition = DebugPanel.X;
        DebugPanel.X += distance;
        DebugPanel.Active = false;
    }

    protected override void OnEnabled()
    {
        this.Listen(EventId.CreateBlockGroupEnd, Refresh);
        this.Listen<int, int, int>(EventId.PutBlockGroup, (_, _, _) => Refresh());
    }

    private void Refresh()
    {
        if (!DebugPanel.Active) return;
        var board = RoundState.Current.Board;
        OutEdgeText.Text = $"外边数: {Tool.GetChessOutEdge(board)}";
        EdgeText.Text = $"内边数: {Tool.GetChessEdge(board)}";
        WeightValueOld.Text = FormattableString.Invariant($"旧版复杂度: {Tool.getOldWeightValue(board):0.##}");
        WeightValue.Text = FormattableString.Invariant($"复杂度: {Tool.getWeightValue(board):0.##}");
    }
}
