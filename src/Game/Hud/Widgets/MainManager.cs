using Zindle;

/// <summary>Holds the message banner for the whole game. The first manager stays when the scene changes.</summary>
public sealed class MainManager : Singleton<MainManager>
{
    public required GlobalMessage GlobalMessage { get; init; }

    protected override void OnCreated()
    {
        base.OnCreated();
        if (!Owner.IsDuplicate)
            Owner.Persist();
    }
}
