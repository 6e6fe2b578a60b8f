// The least that a window with a picture takes with the game's libraries: what the game's own start is measured against.
using SDL;
using SkiaSharp;
using static SDL.SDL3;

unsafe
{
    SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO);
    var window = SDL_CreateWindow("Bare", 388, 691, SDL_WindowFlags.SDL_WINDOW_OPENGL);
    var context = SDL_GL_CreateContext(window);
    using var gl = GRGlInterface.CreateOpenGl(static name => name.StartsWith("egl", StringComparison.Ordinal) ? 0 : SDL_GL_GetProcAddress(name));
    using var painter = GRContext.CreateGl(gl);
    using var target = new GRBackendRenderTarget(388, 691, 0, 8, new GRGlFramebufferInfo(0, 0x8058));
    using var surface = SKSurface.Create(painter, target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888);
    surface.Canvas.Clear(SKColors.Wheat);
    painter.Flush();
    SDL_GL_SwapWindow(window);
    Console.Error.WriteLine("info: The window shows");
    SDL_GL_DestroyContext(context);
    SDL_DestroyWindow(window);
    SDL_Quit();
}
