namespace Zindlewood.Engine;

/// <summary>Content by path and type. A path is a key into an index, never a file path.</summary>
public sealed class Resources(App app)
{
    readonly App app = app;

    
}
