using Patio.Jigsaw;

// Cuts all pictures of pictures.txt and paints the gallery's small ones: dotnet run -c Release --project tools/Jigsaw content
const int firstOfStory = 101;
var content = args is [var given] ? given : "content";
var recipes = Recipe.ReadAll().ToLookup(static recipe => recipe.IsOfStory);
WriteTable("JigsawConfig", Cut([.. recipes[true]], firstOfStory));
var gallery = Cut([.. recipes[false]], 0);
WriteTable("puzzleLevelData", gallery);
Gallery.Write(Path.Combine(content, "drawings", "jigsaw-small.svg"), gallery.Select(static cut => (cut.Name, cut.Painted)));

(string Name, PaintedPicture Painted, string Level)[] Cut(Recipe[] recipes, int firstId)
{
    var cut = new (string, PaintedPicture, string)[recipes.Length];
    Parallel.For(0, recipes.Length, index =>
    {
        var recipe = recipes[index];
        var painted = new PaintedPicture(Path.Combine(content, "jigsaw", "pictures", recipe.Picture + ".svg"), recipe.Panel);
        cut[index] = (recipe.Picture, painted, new Jigsaw(recipe, painted).ToJson(firstId + index));
        Console.WriteLine($"{recipe.Picture}: {recipe.Pieces} pieces");
    });
    return cut;
}

// One level a line, so that a difference can be read.
void WriteTable(string name, IEnumerable<(string Name, PaintedPicture Painted, string Level)> levels) =>
    File.WriteAllText(Path.Combine(content, "tables", name + ".json"), $"{{\"allData\": [\n  {string.Join(",\n  ", levels.Select(static level => level.Level))}\n]}}\n");
