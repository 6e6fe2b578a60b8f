using System.Numerics;
using Patio.Engine;
using Patio.Game;

namespace ZaroRivi.Block;

/// <summary>
/// One kind of thing that a level asks for: its picture, and as far as its drawing has them how many are left, a tick once there
/// are none, and a bar. The top bar and the level's dialogs have them.
/// </summary>
public sealed class JourneyCollection : Component
{
    [FromDrawing] private SceneObject picture = null!;
    [FromDrawing(Optional = true)] public Label? count;
    [FromDrawing(Optional = true)] public SceneObject? done;
    [FromDrawing(Optional = true)] public Picture? water;

    /// <summary>Parts it from the one before.</summary>
    [FromDrawing(Optional = true)] public SceneObject? goalEdge;

    private int shown;
    private Vector2 size;

    public eBlockAddition Kind { get; private set; }

    /// <summary>How much larger than in its cell a thing is here. An apple is tiny in its tree.</summary>
    public float Growth { get; private set; } = 1;

    /// <summary>Lays one beside the other for each kind, around the middle of a place.</summary>
    /// <param name="part">The name of the template.</param>
    /// <param name="pitch">From one to the next. Where there are too many for the place they move closer together.</param>
    public static List<JourneyCollection> Lay(SceneObject place, string part, IEnumerable<eBlockAddition> kinds, float pitch, bool isColumn = false)
    {
        var template = Assets.Template(part);
        List<JourneyCollection> items = [.. kinds.Select((kind, index) =>
        {
            var item = template.Copy(place).Get<JourneyCollection>()!;
            if (index == 0) item.goalEdge?.Active = false;
            item.Show(kind, isOnTile: part != GameConfig.JourneyCollection && !isColumn);
            return item;
        })];
        Arrange(items, place, pitch, isColumn);
        return items;
    }

    /// <summary>Lays those that are there already in a row or in a column.</summary>
    public static void Arrange(List<JourneyCollection> items, SceneObject place, float pitch, bool isColumn)
    {
        var way = Math.Min(pitch, (isColumn ? place.Size.Y : place.Size.X) / Math.Max(items.Count, 1));
        for (var index = 0; index < items.Count; index++)
        {
            var offset = (index - (items.Count - 1) / 2f) * way;
            items[index].Owner.Position = isColumn ? new(0, -offset) : new(offset, 0);
        }
    }

    /// <summary>So many are left.</summary>
    public void SetLeft(int left)
    {
        shown = left;
        count?.Text = $"{left}";
        if (done is null) return;
        done.Active = left == 0;
        count?.Owner.Active = left > 0;
    }

    /// <summary>One has arrived.</summary>
    /// <param name="left">By the record.</param>
    public void Arrive(int left)
    {
        if (left >= shown) return;
        SetLeft(Gathering.CountDown(shown, left));
        if (shown > 0)
        {
            picture.Sequence().Then(picture.ScaleTo(size * 1.2f, 0.1f)).Then(picture.ScaleTo(size, 0.2f).Ease(Ease.SineInOut));
            return;
        }

        AudioManager.Instance.playJourneySingleGoalComplete();
        done?.PopIn();
    }

    /// <summary>How far the player came: "9 / 12", and the bar fills to it.</summary>
    public void SetReached(int reached, int goal)
    {
        count?.Text = $"{reached} / {goal}";
        done?.Active = reached >= goal;
        count?.Owner.Active = reached < goal;
        water?.Owner.Animate(0, (float)reached / goal, 0.5f, part => water.Fill = part);
    }

    private void Show(eBlockAddition kind, bool isOnTile)
    {
        (Kind, size) = (kind, picture.Scale);
        if (JewelBlock.StoneOf((int)kind + 100) is not { } stone)
        {
            // Where a cell gives more than one, what is counted and not the cell.
            var part = kind switch
            {
                eBlockAddition.Tree => "apple-1",
                eBlockAddition.LetterBox => "letter",
                _ => "tile",
            };
            var thing = Assets.Template(AssetManager.NameOfBlock((int)kind + 100) ?? GameConfig.BlockName).Find(part)!.Copy(picture);
            thing.Position = default;
            thing.Scale = new(Growth = picture.Size.Y * 0.8f / thing.Size.Y);
            return;
        }

        JewelBlock.Lay(stone, picture, isOnTile);
    }
}
