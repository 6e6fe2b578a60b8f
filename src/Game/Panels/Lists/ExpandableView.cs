using System.Globalization;
using System.Numerics;
using Patio.Engine;

namespace VudeEditor;

/// <summary>A list in groups. Each has a header, and a click on it shows or hides the group's cells.</summary>
public sealed class ExpandableView : RecycleView
{
    /// <summary>Groups begin open.</summary>
    public bool m_IsExpand;

    /// <summary>How much further than its cells the background of an open group reaches.</summary>
    public float m_BackgroundMargin;

    /// <summary>Copied for each group. Without one it is the content's child "Button".</summary>
    public SceneObject? m_ExpandButton;

    private readonly List<ExpandInfo> m_ExpandInfos = [];
    private readonly HashSet<SceneObject> m_IsAddedListener = [];

    /// <summary>
    /// Fills what has come into sight: cells, each when it gets an object, and after them their group's header, with −1. Both groups
    /// and cells count from 1.
    /// </summary>
    public Action<SceneObject, SceneObject?, int, int> ItemUpdated { get; set; } = static (_, _, _, _) => { };

    /// <summary>With the same arguments.</summary>
    public event Action<SceneObject, SceneObject, int, int>? CellClicked;

    /// <summary>Which group, and whether it is open now.</summary>
    public event Action<int, bool, SceneObject>? HeaderClicked;

    private SceneObject Header => m_ExpandButton!;

    /// <summary>Shows groups with so many cells: "3|0|5". As long as there are as many groups, each stays open or closed.</summary>
    public void ShowList(string counts)
    {
        var wanted = Array.ConvertAll(counts.Split('|'), static count => int.Parse(count, CultureInfo.InvariantCulture));
        foreach (var group in m_ExpandInfos) Array.ForEach(group.cellInfos, Hide);
        if (wanted.Length != m_ExpandInfos.Count)
        {
            foreach (var group in m_ExpandInfos) group.button.Destroy();
            m_ExpandInfos.Clear();
            for (var g = 0; g < wanted.Length; g++) m_ExpandInfos.Add(MakeGroup(g));
        }

        foreach (var (group, count) in m_ExpandInfos.Zip(wanted))
            group.cellInfos = [.. Enumerable.Range(0, count).Select(_ => new CellInfo { size = Template.Size })];
        LayOut();
        for (var g = 0; g < m_ExpandInfos.Count; g++)
        {
            ShowCells(g);
            FillHeader(g);
        }
    }

    protected override void OnCreated()
    {
        var content = Get<ScrollView>()!.Content;
        m_ExpandButton ??= content.Find("Button")!;
        m_ExpandButton.Active = false;
        cell ??= content.Children.First(child => child != m_ExpandButton);
        base.OnCreated();
    }

    protected override void Follow()
    {
        for (var g = 0; g < m_ExpandInfos.Count; g++) ShowCells(g);
    }

    private ExpandInfo MakeGroup(int g)
    {
        var button = Header.Copy(Content);
        button.Name = g.ToString(CultureInfo.InvariantCulture);
        button.Active = true;

        // Behind all cells, since its background lies below them.
        button.SiblingIndex = 0;
        button.Get<Button>()!.Clicked += () => Toggle(g);
        return new(button) { isExpand = m_IsExpand };
    }

    private void Toggle(int g)
    {
        var group = m_ExpandInfos[g];
        group.isExpand = !group.isExpand;
        LayOut();
        Follow();
        FillHeader(g);
        HeaderClicked?.Invoke(g + 1, group.isExpand, group.button);
    }

    private void LayOut()
    {
        var along = 0f;
        foreach (var group in m_ExpandInfos)
        {
            var across = IsVertical ? Header.X + Header.Bounds.Min.X : -Header.Y - Header.Bounds.Max.Y;
            Place(group.button, At(along + Along(Gaps), across));
            along += Along(Gaps + Header.Size);
            foreach (var (i, info) in group.cellInfos.Index())
                info.pos = At(along + Along(Gaps) + i / lines * Along(Template.Size + Gaps), i % lines * Across(Template.Size + Gaps));

            var rows = group.isExpand ? (group.cellInfos.Length + lines - 1) / lines : 0;
            var size = rows * Along(Template.Size + Gaps);
            Stretch(group.button, size);
            along += size;
        }

        Resize(along);
    }

    private void Stretch(SceneObject button, float size)
    {
        if (Header.Find("background") is not { } drawn) return;
        var more = size > 0 ? size + m_BackgroundMargin : 0;
        button.Find("background")!.Size = drawn.Size + (IsVertical ? new Vector2(0, more) : new(more, 0));
    }

    private void ShowCells(int g)
    {
        var group = m_ExpandInfos[g];
        foreach (var (i, info) in group.cellInfos.Index())
        {
            if (!group.isExpand) Hide(info);
            else if (Show(info)) Fill(info.obj!, g, i);
        }
    }

    private void FillHeader(int g) => ItemUpdated(m_ExpandInfos[g].button, null, g + 1, -1);

    private void Fill(SceneObject shown, int g, int i)
    {
        shown.Name = $"{g}-{i}";
        if (m_IsAddedListener.Add(shown) && shown.Get<Button>() is { } press) press.Clicked += () => Click(shown);
        ItemUpdated(m_ExpandInfos[g].button, shown, g + 1, i + 1);
    }

    /// <summary>An object serves one cell after the other. Its name says which one it is now.</summary>
    private void Click(SceneObject shown)
    {
        var place = Array.ConvertAll(shown.Name.Split('-'), static part => int.Parse(part, CultureInfo.InvariantCulture));
        CellClicked?.Invoke(m_ExpandInfos[place[0]].button, shown, place[0] + 1, place[1] + 1);
    }

    private sealed class ExpandInfo(SceneObject button)
    {
        public readonly SceneObject button = button;
        public bool isExpand;
        public CellInfo[] cellInfos = [];
    }
}
