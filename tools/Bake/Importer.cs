namespace Zindlewood.Bake;

/// <summary>Turns one kind of content into pictures and packed files.</summary>
public abstract class Importer
{
    public abstract void Import(Baker bake);
}
