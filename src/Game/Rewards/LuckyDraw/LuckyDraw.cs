using HotFixTag;
using Patio.Engine;

namespace Patio.Game;

/// <summary>A reward that a moment can multiply: the player stops a pointer, or takes what he has.</summary>
public sealed class LuckyDraw : Component
{
    [FromDrawing] private ArrowLuckyDraw strip = null!;
    [FromDrawing] private Label drawCount = null!;
    [FromDrawing] private Label takeText = null!;

    private int turns;

    /// <summary>The player wants more.</summary>
    public event Action? Watched;

    /// <summary>He takes it as it is.</summary>
    public event Action? Taken;

    public void Begin(int turns, IReadOnlyList<int> multipliers)
    {
        this.turns = turns;
        takeText.Key = new("take_turns_button", turns);
        strip.Begin(multipliers);
    }

    /// <summary>Stops the pointer, and tells what lies below it.</summary>
    public int Stop()
    {
        var multiplier = strip.Multiplier;
        strip.StopArrowMoved();
        return multiplier;
    }

    public void Watch() => Watched?.Invoke();

    public void Take() => Taken?.Invoke();

    /// <summary>Says what the field below the pointer would bring.</summary>
    protected override void OnFrame(float passed)
    {
        if (turns > 0) drawCount.Text = $"×{turns * strip.Multiplier}";
    }
}
