using System.Globalization;
using Patio.Sounds;

// Writes every sound of the game into a folder: dotnet run --project tools/Sounds content/sounds
// Lets you hear ten minutes of its music:       dotnet run --project tools/Sounds -- --music 10 music.wav
if (args is ["--music", var minutes, var file])
{
    WaveFile.Write(file, Rehearsal.Of(60 * double.Parse(minutes, CultureInfo.InvariantCulture)));
    return;
}

var folder = args is [var given] ? given : Path.Combine("content", "sounds");
Directory.CreateDirectory(folder);
foreach (var recipe in Recipes.All())
{
    var sound = Master.Finish(recipe);
    var path = Path.Combine(folder, recipe.Name + ".wav");
    if (recipe.IsMusic) WaveFile.Write(path, sound.Halved(recipe.IsLoop), Sound.Rate / 2);
    else WaveFile.Write(path, sound);
    Console.WriteLine($"{recipe.Name,-16} {sound.Seconds,5:0.00} s  {Loudness.Of(sound),6:0.0} dB  peak {sound.Samples.Max(Math.Abs),5:0.00}");
}
