using Zindlewood.Engine;

namespace Zindle;

/// <summary>Thirsty plants, and the watering can, which stays until all of them have bloomed.</summary>
public sealed class ToolHoldActivity : QuitableActivity
{
    /// <summary>Seconds until a hand shows how the can is used.</summary>
    const float Patience = 4;

    readonly List<ToolHoldActivityPart> activityObjects = [];
    int completedPartCount;

    public FlowerPotTool? Tool { get => field.OrNull(); init; }

    public override void Initialize()
    {
        base.Initialize();
        Owner.GetAllInChildren(activityObjects);
        Tool?.Initialize();
        Tool?.OnToolPicked.Add(OnTaken);
        Tool?.OnToolReleased.Add(() => ShowHowToPour(SecondsToHint(Patience)));
        foreach (var plant in activityObjects)
        {
            plant.Initialize();
            plant.OnCompleted.Add(ToolHoldActivityPart_Completed);
            Tool?.Water.Cloud.Colliders.Add(plant.Col);
        }
    }

    public override void SetToWaiting()
    {
        base.SetToWaiting();
        foreach (var plant in activityObjects)
            plant.SetToWaiting();
    }

    public override void Begin()
    {
        base.Begin();
        foreach (var plant in activityObjects)
            plant.Begin();
        Tool?.Appear();
        if (activityObjects.Count == 0)
        {
            Log.Error("There is nothing to water", this);
            Complete();
        }
        else
            ShowHowToPour();
    }

    /// <summary>Lets a hand show how to water a plant that is still thirsty: at the start, and when the player lets the can go, since the water may have missed the plants.</summary>
    void ShowHowToPour(float after = Patience)
    {
        if (Tool is not { } can || activityObjects.FindLast(static plant => plant.IsPartEnabled) is not { } thirsty)
            return;
        InitializeHint();
        PlayHintSwipe(can.Owner, thirsty.Owner, after);
    }

    void ToolHoldActivityPart_Completed()
    {
        completedPartCount++;
        if (completedPartCount == activityObjects.Count)
            Complete();
    }

    public override void Complete()
    {
        base.Complete();
        Tool?.Hide();
        // The last plant may bloom after the player has let the can go, which has brought the hint back.
        DestroyHint();
    }

    /// <summary>Leaves the plants thirsty, also those that have bloomed already.</summary>
    public override void Reset()
    {
        base.Reset();
        if (IsActivityCompleted)
            return;
        foreach (var plant in activityObjects)
            plant.Reset();
        Tool?.Hide();
        DestroyHint();
        completedPartCount = 0;
    }
}
