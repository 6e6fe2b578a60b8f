using System.Xml.Linq;

namespace Patio.Jigsaw;

/// <summary>
/// All pictures in the size of the gallery, as one drawing of the game. Painting one from its own file takes 0.2 s, too long for a
/// list of thirty.
/// </summary>
internal static class Gallery
{
    private static readonly XNamespace svg = "http://www.w3.org/2000/svg";

    public static void Write(string file, IEnumerable<(string Name, PaintedPicture Painted)> pictures) =>
        File.WriteAllText(file, new XElement(svg + "svg", new XAttribute("viewBox", $"0 0 {Panel.Large.Width} {Panel.Large.Height}"), pictures.Select(ToElement)) + "\n");

    /// <summary>As large as the original, so that one can stand for the other.</summary>
    private static XElement ToElement((string Name, PaintedPicture Painted) picture) =>
        new(svg + "g", new XAttribute("id", picture.Name), new XElement(svg + "image",
            new XAttribute("width", Panel.Large.Width), new XAttribute("height", Panel.Large.Height), new XAttribute("href", "data:image/webp;base64," + Convert.ToBase64String(picture.Painted.Encoded()))));
}
