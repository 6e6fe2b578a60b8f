using HotFixTag.EventSystem;
using Patio.Engine;

namespace Patio.Game;

/// <summary>How often the plan of a classic round has stepped in so far, and in which way.</summary>
public sealed class TQTopDebugInfo : Component
{
    [FromDrawing] private Label texts = null!;

    protected override void OnEnabled()
    {
        this.Listen(EventId.CreateBlockGroupEnd, InitText);
        InitText();
    }

    private void InitText()
    {
        var round = RecordData.hData;
        texts.Text = $"""
            灰块干扰次数: {round.unavailable_random_times}
            缝隙块干扰次数: {round.fitblock_times}
            Combo干扰次数: {round.combo_chance_times}
            空白格干扰-连消: {round.multi_clear_times}
            空白格干扰-配置: {round.switch_set_times}
            """;
    }
}
