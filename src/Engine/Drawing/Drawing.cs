using System.Numerics;
using System.Runtime.CompilerServices;

namespace Patio.Engine;

/// <summary>
/// One SVG file as a template of objects. Reading it is quick, since its pictures are drawn when they are first seen.
/// </summary>
public sealed class Drawing
{
    private readonly DrawnObject root;
    private readonly SvgFile file;
    private readonly List<Art> pictures = [];

    /// <summary>Of several with one name the first.</summary>
    private readonly Dictionary<string, Art> art = [];
    private readonly ConditionalWeakTable<Stage, SceneObject> templates = [];

    private Drawing(SvgFile file)
    {
        this.file = file;
        root = new DrawingReader(file).Read();
        foreach (var drawn in root.WithAllBelow())
        {
            DrawnComponents.Prepare(drawn.Element);
            if (drawn.Art is null) continue;
            pictures.Add(drawn.Art);
            art.TryAdd(drawn.Name, drawn.Art);
            drawn.Art.Drawing = this;
        }
    }

    /// <summary>The name of its file without the ending.</summary>
    public string Name => root.Name;

    /// <summary>The stage's own template: change it before you copy it, or copy it as it is.</summary>
    public SceneObject Template => templates.GetValue(Stage.Current, Build);

    /// <summary>The names of the drawings that stand in it.</summary>
    internal IEnumerable<string> Inner => root.WithAllBelow().Select(static drawn => drawn.Inner).OfType<string>();

    /// <summary>Reads a drawing from any text; <paramref name="file"/> is what errors call it.</summary>
    public static Drawing Read(string file, TextReader text) => new(new SvgFile(file, text));

    /// <summary>The picture of the object with that name.</summary>
    public Art Art(string name) => art.GetValueOrDefault(name) ?? throw new DrawingException($"{file.Name}: there is no picture \"{name}\"");

    /// <summary>Lets go of all pixels, since nobody will show it again soon.</summary>
    public void Release()
    {
        foreach (var picture in pictures) picture.Release();
    }

    /// <summary>Parses all pictures, which would else be done when they are first seen.</summary>
    internal void Prepare()
    {
        foreach (var picture in pictures) picture.Prepare();
    }

    /// <summary>One by one: the player needs the other processors.</summary>
    internal void Paint(float pixels, float zoom)
    {
        foreach (var picture in pictures) picture.Paint(pixels, zoom);
    }

    private SceneObject Build(Stage stage)
    {
        // By way of its links a drawing can stand in itself, and that would never end.
        if (!RuntimeHelpers.TryEnsureSufficientExecutionStack()) throw file.Error(root.Element, "it contains itself");
        var built = new List<(DrawnObject Drawn, SceneObject Target)>();
        var template = Build(root, stage, null, built);
        foreach (var (drawn, target) in built) Guard(drawn, () => DrawnComponents.SetFields(target, drawn.Element, template));

        // What a component misses is an error of the drawing, not of the moment when somebody first opens it.
        foreach (var component in template.GetAll<Component>(hiddenToo: true)) ComponentType.Of(component.GetType()).Bind(component);
        return template;
    }

    private SceneObject Build(DrawnObject drawn, Stage stage, SceneObject? parent, List<(DrawnObject, SceneObject)> built)
    {
        var target = drawn.Inner is null ? new SceneObject(drawn.Name, stage, null) { Size = drawn.Size, Pivot = drawn.Pivot } : CopyInner(drawn, parent!);
        target.Active = !drawn.IsHidden;
        if (drawn.Wide is { } wide) target.Wide = drawn.Inner is null ? wide : wide with { Needs = wide.Needs ?? target.Wide?.Needs };
        target.Origin = file.PlaceOf(drawn.Element);
        if (parent is not null && drawn.Inner is null)
        {
            target.Place(drawn.Place);
            target.AttachTo(parent);
        }

        if (drawn.Art is not null) target.Add(new Picture { Art = drawn.Art });
        if (drawn.Element.Name.LocalName == "text") Guard(drawn, () => target.Add(LabelReader.Read(file, drawn.Element, drawn.Origin)));
        if (drawn.Window is not null) target.Add(new Mask { Shape = drawn.Window });
        if (drawn.Clips.Count > 0) target.Add(new ClipPlayer { Clips = new([.. drawn.Clips]) });
        Guard(drawn, () => DrawnComponents.Add(target, drawn.Element));
        if ((bool?)drawn.Element.Attribute("data-touch") is { } touch) target.CatchesTouches = touch;
        foreach (var child in drawn.Children) Build(child, stage, target, built);
        built.Add((drawn, target));
        return target;
    }

    /// <summary>Another drawing in the rectangle that this one keeps for it.</summary>
    private static SceneObject CopyInner(DrawnObject drawn, SceneObject parent)
    {
        var copy = Drawings.Load(drawn.Inner!).Copy(parent);
        copy.Name = drawn.Name;
        var scale = Math.Min(drawn.Size.X / copy.Size.X, drawn.Size.Y / copy.Size.Y);
        copy.Place(Matrix3x2.CreateScale(scale) * Matrix3x2.CreateTranslation((copy.Pivot - new Vector2(0.5f)) * copy.Size * scale) * drawn.Place);
        return copy;
    }

    private void Guard(DrawnObject drawn, Action action)
    {
        try
        {
            action();
        }
        catch (FormatException exception)
        {
            throw file.Error(drawn.Element, exception.Message, exception);
        }
    }
}
