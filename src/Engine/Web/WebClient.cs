namespace Zindlewood.Engine;

/// <summary>HTTP requests, started and polled on the main thread.</summary>
public sealed class WebClient(App app)
{
    readonly App app = app;

    
}
