using System.Globalization;
using Patio.Engine;

namespace MiniGame;

/// <summary>How much of a place is mended: a mark for each thing, and the thanks at the end.</summary>
public sealed class ActionProgressBar : Component
{
    public float progressLength = 590;

    /// <summary>The water begins a little before the first step, under the rim.</summary>
    private const float start = 14;

    [FromDrawing("progress-water")] private Picture progress = null!;
    [FromDrawing("node-1")] private SceneObject firstNode = null!;
    [FromDrawing("node-reward")] private SceneObject finalNode = null!;
    [FromDrawing] private SceneObject nodeRewardPrize = null!;

    private int count;

    /// <summary>From one mark to the next. The thanks are wider than a mark: without room for that, the way to them would look as if it were done.</summary>
    private float interval => (progressLength - (finalNode.Size.X - firstNode.Size.X) / 2) / count;

    public void Init(int all, int done)
    {
        count = all;
        var begin = finalNode.X - progressLength;
        for (var number = 1; (Owner.Find($"node-{number}") ?? (number < all ? AddNode(number) : null)) is { } node; number++)
        {
            node.Active = number < all;
            node.X = begin + interval * number;
            node.Find($"node-{number}-number")!.Get<Label>()!.Text = number.ToString(CultureInfo.InvariantCulture);
            Mark(number - 1).Active = number <= done;
        }

        Mark(all - 1).Active = done == all;
        nodeRewardPrize.Active = done < all;
        progress.Fill = FillOf(done);
    }

    /// <summary>Another thing is mended: the bar grows.</summary>
    public void UpdateProgress(int index) => After(0.5f, () =>
        Owner.Animate(progress.Fill, FillOf(index + 1), 0.8f, now => progress.Fill = now).OnDone(() => Done(index)));

    /// <summary>The drawing has as many marks as the shipped places need. Others may have more.</summary>
    private SceneObject AddNode(int number)
    {
        var node = firstNode.Copy(Owner);
        node.Name = $"node-{number}";
        foreach (var part in (string[])["number", "done"]) node.Find($"node-1-{part}")!.Name = $"node-{number}-{part}";
        return node;
    }

    private SceneObject Mark(int index) => index + 1 < count ? Owner.Find($"node-{index + 1}-done")! : Owner.Find("node-reward-done")!;

    private float FillOf(int done) => done == 0 ? 0 : (start + interval * done) / progress.Owner.Size.X;

    private void Done(int index)
    {
        var mark = Mark(index);
        mark.Active = true;
        mark.GetOrAdd<Group>().Alpha = 0;
        mark.FadeTo(1, 0.099f);
        mark.Scale = new(0.7f);
        mark.Sequence()
            .Then(mark.ScaleTo(1.2f, 0.233f).Ease(Ease.QuartOut))
            .Then(mark.ScaleTo(1, 0.183f));
        if (index + 1 == count) After(0.15f, () => nodeRewardPrize.FadeTo(0, 0.099f));
    }
}
