namespace Patio.Sounds;

/// <param name="Name">The file it becomes.</param>
/// <param name="Decibels">How loud it is beside the placing of a tile.</param>
/// <param name="Sound">What happens.</param>
/// <param name="IsLoop">It is played over and over and keeps its length. Anything else ends when it has died away.</param>
/// <param name="IsMusic">It is heard alone, so it may die away slowly.</param>
public sealed record Recipe(string Name, double Decibels, Sound Sound, bool IsLoop = false, bool IsMusic = false);
