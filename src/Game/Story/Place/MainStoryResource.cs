using System.Text.RegularExpressions;
using Patio.Engine;
using Patio.Game;

namespace MiniGame;

/// <summary>A place as it is drawn, and the parts of it that change. Things are counted from 0 here and from 1 in the drawing.</summary>
public sealed partial class MainStoryResource
{
    private MainStoryResource(SceneData input, SceneObject root) => (Input, Root) = (input, root);

    public SceneData Input { get; }

    /// <summary>Its origin is the middle of the drawing.</summary>
    public SceneObject Root { get; }

    /// <summary>The cat.</summary>
    public SceneObject? Role => Root.Find("role");

    public static bool IsThere(SceneData scene) => Assets.Has(scene.SceneRawMeta.SceneOngoingPic);

    /// <summary>Paints a place on other threads, for somebody who may soon want to see it.</summary>
    /// <param name="zoom">How large it will be.</param>
    public static void Prepare(SceneData scene, float zoom) => Drawings.Paint(scene.SceneRawMeta.SceneOngoingPic, Stage.Current.PixelScale, zoom);

    /// <summary>Puts the place there, as far as it is mended. None if its drawing can't be used: the log tells why.</summary>
    public static MainStoryResource? Create(SceneData scene, SceneObject parent)
    {
        try
        {
            var template = Assets.Template(scene.SceneRawMeta.SceneOngoingPic);
            var count = template.Children.Count(static part => Item().IsMatch(part.Name));
            if (count != scene.ActionCount) throw new InvalidDataException($"Invalid resource! item={count}, action={scene.ActionCount}");
            if (Needed(count).FirstOrDefault(name => template.Find(name) is null) is { } missing) throw new InvalidDataException($"{scene.SceneRawMeta.SceneOngoingPic} has no \"{missing}\"");
            var place = new MainStoryResource(scene, template.Copy(parent));
            for (var index = 0; index < count; index++) place.ShowItem(index, scene.CheckIndexFinish(index));
            place.ShowGround(scene.IsClosed);
            return place;
        }
        catch (Exception exception) when (exception is DrawingException or InvalidDataException or IOException)
        {
            Log.Error(exception);
            return null;
        }
    }

    public SceneObject ItemBefore(int index) => Part("before", index);

    public SceneObject ItemAfter(int index) => Part("after", index);

    /// <summary>Shines behind what comes next.</summary>
    public SceneObject ItemHighlight(int index) => Part("light", index);

    /// <summary>To where something points that speaks of the thing.</summary>
    public SceneObject GetGuidePoint(int index) => Part("point", index);

    public void ShowItem(int index, bool isMended) => (ItemBefore(index).Active, ItemAfter(index).Active) = (!isMended, isMended);

    /// <summary>Dusty, or swept and in the sun.</summary>
    public void ShowGround(bool isAfter) => (Ground(false).Active, Ground(true).Active) = (!isAfter, isAfter);

    public SceneObject Ground(bool isAfter) => Root.Find(isAfter ? "ground-after" : "ground-before")!;

    private static IEnumerable<string> Needed(int count) =>
    [
        "ground-before", "ground-after", "view-point",
        .. Enumerable.Range(1, count).SelectMany(static number => (string[])[$"before-{number}", $"after-{number}", $"light-{number}", $"point-{number}"]),
    ];

    private SceneObject Part(string kind, int index) => Root.Find($"{kind}-{index + 1}")!;

    [GeneratedRegex("^item-[1-9]$")]
    private static partial Regex Item();
}
