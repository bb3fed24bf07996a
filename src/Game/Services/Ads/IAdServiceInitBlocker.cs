namespace Lumoria;

/// <summary>Something that must be settled before ads may start, such as a question to the parents.</summary>
public interface IAdServiceInitBlocker
{
    bool ShouldBlock();
}
