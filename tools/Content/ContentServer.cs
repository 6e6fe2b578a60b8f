using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.Extensions.FileProviders;
using Microsoft.Extensions.Hosting;
using Microsoft.Extensions.Logging;

namespace Patio.Content;

/// <summary>Gives out the files of a folder, to this machine only.</summary>
public static class ContentServer
{
    /// <param name="port">0 for any that is free.</param>
    public static WebApplication Open(string folder, int port)
    {
        var builder = WebApplication.CreateSlimBuilder();
        builder.WebHost.UseUrls($"http://127.0.0.1:{port}");
        builder.Logging.SetMinimumLevel(LogLevel.Warning);
        var server = builder.Build();

        // It has never heard of bundles.
        server.UseStaticFiles(new StaticFileOptions { FileProvider = new PhysicalFileProvider(Path.GetFullPath(folder)), ServeUnknownFileTypes = true });
        server.Start();
        return server;
    }
}
