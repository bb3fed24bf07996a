using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The hatching robot's place. It sends the robot out for eggs, or has it go on with one.</summary>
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
        var bot = Spawn(newEggData, [Place.Position, .. PathToBridge], onWaitingToHatch, onHatchComplete, rendezvous);
        bot.OnIncubationStarted.Add(onHatchBegin);
        onNewBotSpawned?.Invoke(bot);
    }

    /// <summary>Gets a robot ready that keeps an egg warm already.</summary>
    public void SpawnHatchBot(ResidentData data, Action? onWaitingToHatch, Action? onHatchComplete, HomeRendezvous? rendezvous) =>
        Spawn(data, [Place.Position], onWaitingToHatch, onHatchComplete, rendezvous);

    Hatchbot9000 Spawn(ResidentData data, IReadOnlyList<Vector3> path, Action? onWaitingToHatch, Action? onHatchComplete, HomeRendezvous? rendezvous)
    {
        var bot = CurrentHatchBot = App.World.Spawn(new HatchRobotTemplate()).Need<Hatchbot9000>();
        bot.Place.Position = path[^1];
        bot.Rendezvous = rendezvous;
        bot.SetBotData(data, path, SpawnBotAtArrivingPos);
        bot.OnIncubationFinished.Add(onWaitingToHatch);
        bot.OnHatchComplete.Add(onHatchComplete);
        return bot;
    }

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
