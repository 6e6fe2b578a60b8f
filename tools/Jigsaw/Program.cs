using System.Diagnostics;
using Patio.Jigsaw;

// Cuts all pictures of pictures.txt and paints the gallery's small ones: dotnet run --project tools/Jigsaw content
if (args is not [var content])
{
    Console.WriteLine("Needs the folder content");
    return 1;
}

Recipe[] recipes = [.. Recipe.ReadAll()];
var levels = new string[recipes.Length];
Parallel.For(0, recipes.Length, index =>
{
    var watch = Stopwatch.StartNew();
    var picture = new PaintedPicture(Path.Combine(content, "jigsaw", "pictures", recipes[index].Picture + ".svg"));
    levels[index] = new Jigsaw(recipes[index], picture).ToJson(index);
    Console.WriteLine($"{recipes[index].Picture,-20} {recipes[index].Pieces,2} pieces, {watch.Elapsed.TotalSeconds,5:0.0} s");
});
File.WriteAllText(Path.Combine(content, "tables", "puzzleLevelData.json"), $"{{\"allData\": [\n  {string.Join(",\n  ", levels)}\n]}}\n");
return 0;
