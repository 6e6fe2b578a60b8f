// The least that a window with a picture takes with the game's libraries, drawn without a graphics card as in bench/start:
// what the game's own start is measured against.
using SDL;
using SkiaSharp;
using static SDL.SDL3;

unsafe
{
    SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO);
    SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0"u8);
    var window = SDL_CreateWindow("Bare", 388, 691, 0);
    var pixels = SDL_GetWindowSurface(window);
    using var surface = SKSurface.Create(new SKImageInfo(pixels->w, pixels->h, SKColorType.Bgra8888), pixels->pixels, pixels->pitch);
    surface.Canvas.Clear(SKColors.Wheat);
    SDL_UpdateWindowSurface(window);
    Console.Error.WriteLine("info: The window shows");
    SDL_DestroyWindow(window);
    SDL_Quit();
}
