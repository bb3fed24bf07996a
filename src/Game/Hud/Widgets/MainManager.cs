using Zindle;

/// <summary>Holds the message banner for the whole game. The first one made lives on.</summary>
public sealed class MainManager : Singleton<MainManager>
{
    public required GlobalMessage GlobalMessage { get; init; }

    protected override void OnCreated()
    {
        base.OnCreated();
        if (!Owner.IsCondemned)
            Owner.Persist();
    }
}
