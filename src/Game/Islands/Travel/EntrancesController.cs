using Zindlewood.Engine;

namespace Zindle;

/// <summary>Looks after the ways out of an island: the places where the ship and the portal leave, and where the creature comes in.</summary>
public sealed class EntrancesController : Component, IUpdate
{
    /// <summary>Seconds after the arrival until an exit has noticed a creature that stands in it.</summary>
    const float NoticedAfter = .2f;

    bool isInitialized;

    public required Character MainChar { get; init; }
    public required PortalController PortalController { get; init; }
    public required IReadOnlyList<TriggerAreaSceneLoader> SceneLoaders { get; init; }

    /// <summary>The exit where the creature boards the ship.</summary>
    public TriggerAreaSceneLoader? Dock => SceneLoaders.FirstOrDefault(static loader => loader.TransitionType == TransitionTypes.Boat);
    public Ship? EntranceShip => Dock?.Ship;
    public Portal? EntrancePortal => SceneLoaders.FirstOrDefault(static loader => loader.TransitionType == TransitionTypes.Portal)?.Portal;

    public void Init()
    {
        PortalController.Init();
        MainChar.SetEntranceObjects(EntranceShip, EntrancePortal);
        MainChar.OnAllowedToEnterFirstTry.Add(AllowToEnterOnFirstTry);
        MainChar.OnEnableAfterSpawn.Add(() => CallLater(NoticedAfter, AllowToEnterOnFirstTry));
        MainChar.OnStartingPositionOverriden.Add(PortalController.SetPortalPositionOverride);
        isInitialized = true;
    }

    // A creature that begins elsewhere on the island only comes to an exit because the player wants to leave.
    public void AllowToEnterOnFirstTry()
    {
        foreach (var loader in SceneLoaders)
            loader.SetToIgnoreFirstEnter(false);
    }

    /// <summary>Opens the exits after a time in which the creature couldn't leave. They work at once, without their usual delay.</summary>
    public void Open()
    {
        Enabled = true;
        foreach (var loader in SceneLoaders)
            loader.WakeUp();
    }

    public void Update()
    {
        if (!isInitialized)
            return;
        for (var i = 0; i < SceneLoaders.Count; i++)
            SceneLoaders[i].UpdateBehaviour();
    }
}
