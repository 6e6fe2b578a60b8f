/*
 * Tests the scrolling lists and the small lookups and texts of the level editor. The constructor
 * builds a view of 300 by 240 with its content, and a test adds templates and a list to it, shows
 * some data and then compares positions, sizes and the order of callbacks. Cells exist only around
 * the visible part, so a test scrolls and lets the host run before it clicks something further
 * down.
 */
using System.Numerics;
using Patio.Engine;
using VudeEditor;

namespace Patio.Game.Tests;

public sealed class ListsTests : IDisposable
{
    private readonly HeadlessHost host = new();
    private readonly SceneObject content;
    private readonly ScrollView view;

    public ListsTests()
    {
        var target = new SceneObject("list") { Size = new(300, 240) };
        // With the pivot at its top left corner, placed on that of the parent, the content grows
        // downwards and positions in it are negative.
        content = new("content", target) { Size = new(300, 240), Pivot = new(0, 1), Position = new(-150, 120) };
        view = target.Add<ScrollView>();
    }

    public void Dispose() => host.Dispose();

    [Fact]
    public void A_group_opens_and_what_follows_moves_down()
    {
        var list = Groups();
        list.ShowList("3|0|5");
        // Each header takes 100 and a gap of 5, so three make 315, and the second begins at -(5 +
        // 100 + 5).
        Assert.Equal((315, -110), (content.Size.Y, HeaderAt(1)));

        Click("0");
        // Three cells of 50 with gaps of 5 add 165 to the height and push the next header from
        // -110 to -275.
        Assert.Equal((480, -275), (content.Size.Y, HeaderAt(1)));
        Assert.Equal(-110, Top("0-0"));
        Assert.Equal(-220, Top("0-2"));

        // Nothing is in the second one.
        view.Scroll = 200;
        // The header begins at 275, below the 240 in view, hence the scrolling. An open group
        // without cells adds no height.
        Click("1");
        Assert.Equal(480, content.Size.Y);

        // The groups stay as they are as long as there are as many.
        list.ShowList("1|2|0");
        // The first two groups are still open, with one cell and two. Another number of groups
        // closes them all, which leaves 2 * 105.
        Assert.Equal(315 + 55 + 110, content.Size.Y);
        list.ShowList("4|4");
        Assert.Equal(210, content.Size.Y);

        double HeaderAt(int group) => Top($"{group}");
    }

    [Fact]
    public void Cells_in_rows_leave_room_for_each_other()
    {
        var list = Groups();
        (list.lines, list.m_IsExpand) = (2, true);
        list.ShowList("3|3");

        // Three cells in rows of two need two rows, and the second header follows after them.
        Assert.Equal(-(5 + 100 + 2 * 55 + 5), Top("1"));
        Assert.Equal(2 * (105 + 110), content.Size.Y);
    }

    [Fact]
    public void A_click_on_a_cell_tells_which_one_it_is_now()
    {
        var list = Groups();
        list.m_IsExpand = true;
        var clicked = new List<(int, int)>();
        list.CellClicked += (_, _, group, cell) => clicked.Add((group, cell));
        list.ShowList("30|2");

        Click("0-1");
        view.Scroll = 900;
        host.Run(0.5);
        Click("0-17");

        // The callback counts from one, the names from zero. The second click must report the
        // cell's present place, though its object may have shown another one before.
        Assert.Equal([(1, 2), (1, 18)], clicked);
        // 32 cells are listed, but only a few objects may exist for them.
        Assert.InRange(content.Children.Count, 3, 12);
    }

    [Fact]
    public void A_header_is_filled_after_its_cells_and_again_when_it_is_clicked()
    {
        var list = Groups();
        list.m_IsExpand = true;
        var filled = new List<(int, int)>();
        list.ItemUpdated = (_, _, group, cell) => filled.Add((group, cell));
        list.ShowList("1|0");
        // A cell number of -1 means the header itself.
        Assert.Equal([(1, 1), (1, -1), (2, -1)], filled);

        Click("0");
        // The click closes the group, so only its header is filled.
        Assert.Equal([(1, -1)], filled[3..]);
    }

    [Fact]
    public void What_comes_into_sight_is_filled_and_an_addition_at_the_end_leaves_the_rest_alone()
    {
        _ = new SceneObject("cell", content) { Size = new(300, 50) };
        var list = view.Owner.Add<RecycleList>();
        var filled = new List<int>();
        list.ItemUpdated = (item, _) => filled.Add(item);
        list.ItemSize = static item => new(300, item == 0 ? 100 : 50);
        list.UpdateList(20);
        Assert.Equal(100 + 19 * 55, content.Size.Y);
        // Item 3 begins at 215 and is still partly in view, item 4 at 270 is not.
        Assert.Equal([0, 1, 2, 3], filled);

        filled.Clear();
        view.Scroll = 200;
        host.Run(0.1);
        // Item 2 ends at 210 and stays in view at 200, so only 4 to 7 are new.
        Assert.Equal([4, 5, 6, 7], filled);

        filled.Clear();
        view.Scroll = 0;
        host.Run(0.1);
        Assert.Contains(0, filled);

        filled.Clear();
        list.UpdateList(21, incrementally: true);
        // Item 20 is out of sight, and in this mode the visible ones aren't filled again.
        Assert.Empty(filled);
        list.UpdateList(2);
        Assert.Equal([0, 1], filled);
        Assert.Equal(2, content.Children.Count(static child => child.Active));
    }

    /// <summary>
    /// 103, 109 and 117 give what is left after 100, while 104, 112 and 125 have pictures of their
    /// own choice. Kinds below 100 get picture 0.
    /// </summary>
    [Theory]
    [InlineData(7, 0)]
    [InlineData(103, 3)]
    [InlineData(104, 2)]
    [InlineData(109, 9)]
    [InlineData(112, 6)]
    [InlineData(117, 17)]
    [InlineData(125, 15)]
    public void Each_kind_of_cell_has_its_picture(int kind, int picture) => Assert.Equal(picture, VudeEditorResRef.IndexOf(kind));

    [Fact]
    public void All_their_pictures_are_there_and_a_covered_flower_shows_its_lid_first()
    {
        for (var kind = 100; kind < 140; kind++) Assert.NotNull(VudeEditorResRef.GetSpriteByBlockTypeId(kind));
        Assert.Equal("lid", VudeEditorResRef.GetSpriteByBlockTypeId(104).Name);
        Assert.Equal("blossom", VudeEditorResRef.GetDefaultBlockSprite(104).Name);
    }

    [Fact]
    public void A_level_is_written_as_its_table_has_it()
    {
        var level = new VudeEditorDataT { level_id = 7, level_type = "score", level_goal = "0,75" };

        Assert.Equal([1, 0, 3], VudeEditorDataT.SetLevelInit("1,,3"));
        // The text is a single object, and the game's reader wants an array, hence the brackets.
        // Reading it back shows that both sides agree.
        var written = HotFixTag.Journey.LevelData.Read($"[{level.Class2Json("1,,3", -1)}]", 0)[0];
        Assert.Equal((7, "0,75", 3), (written.level_id, written.level_goal, written.level_init.Count));
    }

    /// <summary>
    /// The upper edge whatever the pivot is, so headers and cells can be compared.
    /// </summary>
    private double Top(string name) => content.Find(name)!.Y + content.Find(name)!.Bounds.Max.Y;

    /// <summary>
    /// Makes the templates that the list looks up by name; their heights of 100 and 50 are behind
    /// the sums in the tests.
    /// </summary>
    private ExpandableView Groups()
    {
        new SceneObject("Button", content) { Size = new(300, 100), X = 150 }.Add<Button>();
        new SceneObject("cell", content) { Size = new(140, 50) }.Add<Button>();
        return view.Owner.Add<ExpandableView>();
    }

    private void Click(string name)
    {
        host.Run(0.4);
        // The position is read after the wait, since the list may have moved or reused the object.
        // A name out of sight has no object and fails here.
        host.Click(content.Find(name)!.WorldPosition);
        host.Run(0.1);
    }
}
