/*
 * Keeps one list of random items and shows it in six RecycleLists, whose order decides how items
 * are measured and written. Each public method changes testData first and then calls Refresh,
 * since the lists read items back by index whenever they measure or fill. Changes at the end
 * refresh incrementally; others shift later items to new indexes, so cells have to be filled
 * again.
 */
using System.Numerics;
using Patio.Engine;
using VudeEditor;

namespace Patio.Game;

/// <summary>
/// Six long lists of the same random items: down and sideways, with items of one size, of five sizes, and as large as their
/// text. Where objects are used again wrongly it shows here.
/// </summary>
public sealed class TestScript : Component
{
    private const int itemsAtFirst = 50;
    private const float width = 300;

    private static readonly Random random = new();

    private readonly List<(string name, string longString)> testData = [];

    [FromDrawing] private SceneObject views = null!;
    [FromDrawing] private Label templateTextItem = null!;

    private List<RecycleList> Lists => views.GetAll<RecycleList>(hiddenToo: true);

    public void AddRandomData()
    {
        // Next leaves out its upper bound: with 50 items the new one lands at 0 to 49, before the
        // last. With none, Next(0) gives 0, which Insert accepts.
        testData.Insert(random.Next(testData.Count), MakeItem());
        Refresh();
    }

    public void AppendRandomData()
    {
        testData.Add(MakeItem());
        Refresh(incrementally: true);
    }

    public void RemoveRandomData()
    {
        if (testData.Count == 0) return;
        testData.RemoveAt(random.Next(testData.Count));
        Refresh();
    }

    public void RemoveLastData()
    {
        if (testData.Count == 0) return;
        testData.RemoveAt(testData.Count - 1);
        Refresh(incrementally: true);
    }

    protected override void OnStarted()
    {
        foreach (var (place, list) in Lists.Index())
        {
            var isText = place % 3 == 2;
            list.ItemUpdated = (item, target) => target.Find("Text")!.Get<Label>()!.Text = isText ? testData[item].longString : $"{testData[item].name}_{item}";
            // Places 0 and 3 keep the template's size. Place 4 swaps the sides: an "XL" is 110
            // wide and 300 high there, but 300 wide and 110 high at place 1.
            list.ItemSize = place switch
            {
                1 => SizeByName,
                4 => item => new(SizeByName(item).Y, width),
                2 or 5 => SizeByText,
                _ => null,
            };
        }

        for (var i = 0; i < itemsAtFirst; i++) testData.Insert(random.Next(testData.Count), MakeItem());
        Refresh();
    }

    private static (string, string) MakeItem()
    {
        var name = random.NextSingle() switch
        {
            > 0.8f => "XXL",
            > 0.6f => "XL",
            > 0.4f => "L",
            > 0.2f => "M",
            _ => "S",
        };

        // Lines may end after any letter, and an empty one sets the next text apart.
        return (name, string.Join('\u200B', Enumerable.Range(0, random.Next(1, 100)).Select(static _ => (char)random.Next('A', 'Z'))) + '\n');
    }

    private void Refresh(bool incrementally = false) => Lists.ForEach(list => list.UpdateList(testData.Count, incrementally));

    private Vector2 SizeByName(int item) => new(width, testData[item].name switch
    {
        "XXL" => 120,
        "XL" => 110,
        "L" => 100,
        "M" => 90,
        _ => 80,
    });

    /// <summary>
    /// Measures in one shared label, so the text has to be set before TextSize is read. UpdateList
    /// asks for every item, even those out of sight.
    /// </summary>
    private Vector2 SizeByText(int item)
    {
        templateTextItem.Text = testData[item].longString;
        return new(width, templateTextItem.TextSize.Y);
    }
}
