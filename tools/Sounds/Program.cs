using Patio.Sounds;

// Writes every sound of the game into a folder: dotnet run --project tools/Sounds content/sounds
var folder = args is [var given] ? given : Path.Combine("content", "sounds");
Directory.CreateDirectory(folder);
foreach (var recipe in Recipes.All())
{
    var sound = Master.Finish(recipe);
    WaveFile.Write(Path.Combine(folder, recipe.Name + ".wav"), sound);
    Console.WriteLine($"{recipe.Name,-16} {sound.Seconds,5:0.00} s  {Loudness.Of(sound),6:0.0} dB  peak {sound.Samples.Max(Math.Abs),5:0.00}");
}
