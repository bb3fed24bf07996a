using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The hatching robot's place. It sends the robot out for eggs, or has it go on with one.</summary>
[Asleep]
public sealed class HatchBotDock : Component
{
    /// <summary>The way from here to where eggs are picked up.</summary>
    public required IReadOnlyList<Vector3> PathToBridge { get; init; }

    /// <summary>A new robot comes up beside its egg.</summary>
    public bool SpawnBotAtArrivingPos { get; init; }

    public Hatchbot9000? CurrentHatchBot { get => field.OrNull(); private set; }

    /// <summary>Gets a robot ready that fetches an egg.</summary>
    public void SpawnHatchBot(
        ResidentData newEggData, Action<Hatchbot9000>? onNewBotSpawned, Action? onHatchBegin, Action? onWaitingToHatch, Action? onHatchComplete, HomeRendezvous? rendezvous)
    {
        IReadOnlyList<Vector3> path = [Place.Position, .. PathToBridge];
        var bot = Spawn(path[^1], onWaitingToHatch, onHatchComplete, rendezvous);
        bot.SetBotData(newEggData, this, path, SpawnBotAtArrivingPos);
        bot.OnIncubationStarted.Add(onHatchBegin);
        onNewBotSpawned?.Invoke(bot);
    }

    /// <summary>Gets a robot ready that keeps an egg warm already.</summary>
    public void SpawnHatchBot(ResidentData data, Action? onWaitingToHatch, Action? onHatchComplete, HomeRendezvous? rendezvous) =>
        Spawn(Place.Position, onWaitingToHatch, onHatchComplete, rendezvous).SetBotData(data, this);

    Hatchbot9000 Spawn(Vector3 position, Action? onWaitingToHatch, Action? onHatchComplete, HomeRendezvous? rendezvous)
    {
        var bot = CurrentHatchBot = App.World.Spawn(new HatchRobotTemplate()).Need<Hatchbot9000>();
        bot.Place.Position = position;
        bot.SetRandezvous(rendezvous);
        bot.OnIncubationFinished.Add(onWaitingToHatch);
        bot.OnHatchComplete.Add(onHatchComplete);
        return bot;
    }

    /// <summary>Tells the robot in which area the egg's creature will live.</summary>
    public void SetHouseType(HomeType homeType) => CurrentHatchBot?.SetHomeType(homeType);

    public void RetrieveEgg() => Tell(static bot => bot.RetrieveEgg(), nameof(RetrieveEgg));
    public void ResumeHatching() => Tell(static bot => bot.ResumeHatching(), nameof(ResumeHatching));

    void Tell(Action<Hatchbot9000> command, string name)
    {
        if (CurrentHatchBot is { } bot)
            command(bot);
        else
            Log.Error($"HatchBot was not initialized before command: {name}", this);
    }
}
