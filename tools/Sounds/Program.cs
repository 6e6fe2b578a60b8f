using System.Globalization;
using Patio.Sounds;

// Writes every sound of the game into a folder: dotnet run --project tools/Sounds content/sounds
// Lets you hear ten minutes of its music:       dotnet run --project tools/Sounds -- --music 10 music.wav
// Or a round, which tells how loud the game is:  dotnet run --project tools/Sounds -- --round 5 round.wav
if (args is ["--music" or "--round", var minutes, var file])
{
    var seconds = 60 * double.Parse(minutes, CultureInfo.InvariantCulture);
    var mix = args[0] == "--music" ? Rehearsal.OfMusic(seconds) : Rehearsal.OfRound(seconds);
    WaveFile.Write(file, mix);
    Console.WriteLine($"{Loudness.OfWhole(mix):0.0} LUFS, peak {mix.Samples.Max(Math.Abs):0.00}");
    return;
}

var folder = args is [var given] ? given : Path.Combine("content", "sounds");
Directory.CreateDirectory(folder);
foreach (var recipe in Recipes.All())
{
    var sound = Master.Finish(recipe);
    var path = Path.Combine(folder, recipe.Name + ".wav");
    if (Loudness.IsDark(sound)) WaveFile.Write(path, sound.Halved(recipe.IsLoop), Sound.Rate / 2);
    else WaveFile.Write(path, sound);
    Console.WriteLine($"{recipe.Name,-16} {sound.Seconds,5:0.00} s  {Loudness.Of(sound),6:0.0} dB, {Loudness.OnSmall(sound),6:0.0} on a small loudspeaker  peak {sound.Samples.Max(Math.Abs),5:0.00}");
}
