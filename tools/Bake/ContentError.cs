namespace Zindlewood.Bake;

/// <summary>A mistake in the content, such as a drawing that can't be read or a name that doesn't exist. It stops the build.</summary>
public sealed class ContentError(string file, int line, string message) : Exception(message)
{
    public ContentError(SourceFile file, string part, string message) : this(file.Path, file.LineOf(part), message) { }

    /// <summary>The form in which build tools and editors show errors with their place.</summary>
    public string ForBuild => $"{file}({line}): error CONTENT: {Message}";
}
