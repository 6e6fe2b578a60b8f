namespace PuzzleGame;

/// <summary>Somebody who has a picture laid on the jigsaw's table without being the gallery. It costs and pays him what he likes.</summary>
/// <param name="Key">Under which his half-laid pictures wait in the stored settings.</param>
/// <param name="Picture">Its id.</param>
/// <param name="Laid">Called when the last piece lies. The player sees the light pass over the picture then, and may leave before.</param>
/// <param name="Leave">Where the way back leads.</param>
public sealed record PuzzleGuest(string Key, int Picture, Action Laid, Action Leave);
