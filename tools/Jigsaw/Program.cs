using Patio.Jigsaw;

// Cuts all pictures of pictures.txt and paints the gallery's small ones: dotnet run -c Release --project tools/Jigsaw content
var content = args is [var given] ? given : "content";
Recipe[] recipes = [.. Recipe.ReadAll()];
var pictures = new PaintedPicture[recipes.Length];
var levels = new string[recipes.Length];
Parallel.For(0, recipes.Length, index =>
{
    var recipe = recipes[index];
    pictures[index] = new(Path.Combine(content, "jigsaw", "pictures", recipe.Picture + ".svg"));
    levels[index] = new Jigsaw(recipe, pictures[index]).ToJson(index);
    Console.WriteLine($"{recipe.Picture}: {recipe.Pieces} pieces");
});

// One level a line, so that a difference can be read.
File.WriteAllText(Path.Combine(content, "tables", "puzzleLevelData.json"), $"{{\"allData\": [\n  {string.Join(",\n  ", levels)}\n]}}\n");
Gallery.Write(Path.Combine(content, "drawings", "jigsaw-small.svg"), recipes.Select((recipe, index) => (recipe.Picture, pictures[index])));
