/*
 * Lays a drawing whose parts point to a local server, loads and paints it, and then checks that
 * the server was never asked. Refusing the drawing with a DrawingException is as good as showing
 * it; any other exception fails the test.
 */
using System.Text;
using Patio.Engine;

namespace Patio.Game.Tests;

/// <summary>A drawing that was downloaded shows what it brings along, and looks for nothing outside.</summary>
public sealed class ForeignDrawingTests
{
    [Theory]
    [InlineData("""<image id="a" x="0" y="0" width="90" height="90" href="HOSTa.png"/>""")]
    [InlineData("""<g id="a"><rect width="90" height="90"/><image width="90" height="90" href="HOSTa.png"/><use href="HOSTa.svg#b"/></g>""")]
    [InlineData("""<defs><filter id="f"><feImage href="HOSTa.png"/></filter></defs><rect id="a" filter="url(#f)" width="90" height="90"/>""")]
    [InlineData("""<style>@import url("HOSTa.css"); @font-face { font-family: b; src: url("HOSTb.ttf"); }</style><rect id="a" width="90" height="90" fill="url(HOSTa.svg#b)"/>""")]
    [InlineData("""<defs><font-face font-family="b"><font-face-src><font-face-uri href="HOSTb.ttf"/></font-face-src></font-face></defs><rect id="a" width="90" height="90"/><text font-family="b" y="50">b</text>""")]
    public void It_asks_no_server(string content)
    {
        using var server = new PlainServer(static asked => asked.Answer("404 Not Found", []));
        using var host = new HeadlessHost();
        var drawing = Encoding.UTF8.GetBytes($"""
            <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 1080 1920">{content.Replace("HOST", server.Address)}</svg>
            """);
        // The lookup knows this one path and answers null for others. Each opening gets a new
        // stream, so a second reading starts at the beginning again.
        ContentFiles.Lay(path => path == "drawings/foreign.svg" ? new ContentFile((default, drawing.Length), () => new MemoryStream(drawing)) : null);
        try
        {
            Drawings.Load("foreign").Copy();
            // A picture is taken as well, so that a reference followed only while painting would
            // also reach the server.
            host.Picture().Dispose();
        }
        catch (DrawingException)
        {
            // It may be refused.
        }
        finally
        {
            // The lookup and the loaded drawings outlive the test. Without these two calls the
            // foreign drawing could turn up in a later one.
            ContentFiles.Lay(null);
            Drawings.Forget();
        }

        Assert.Empty(server.Requests);
    }
}
