/*
 * Maps an island's look to the sounds played while a bridge is built there. BuildingTemplate calls
 * Of once per building site and hands the results on: Pickup to each part, Wrong and one entry of
 * Correct to each batch, and Complete to the activity.
 */
using System.Collections.Immutable;

namespace Zindle;

/// <summary>What building sounds like on an island.</summary>
public sealed record BuildingSounds(ActivitySounds Pickup, ActivitySounds Wrong, ActivitySounds Complete)
{
    /// <summary>The sound of a part that comes into its place, one for each batch: first the heavy parts, last the decorations.</summary>
    public required ImmutableArray<ActivitySounds> Correct { get; init; }

    /// <summary>
    /// Batches count from 1 and pick Correct[batch - 1], so batch 3 on a jungle island gets the
    /// pineapple sound, and a batch 4 would be out of range. Ice repeats its part sound to fill the
    /// third entry. Ice and Fairytale share Jungle's wrong and complete sounds. A look without an
    /// arm here throws.
    /// </summary>
    public static BuildingSounds Of(IslandSetup island) => island.Look switch
    {
        IslandLook.Jungle => new(ActivitySounds.BuildingBridgeJunglePartPickup, ActivitySounds.BuildingBridgeJunglePartIncorrect, ActivitySounds.BuildingBridgeJungleComplete)
        {
            Correct = [ActivitySounds.BuildingBridgeJunglePoleCorrect, ActivitySounds.BuildingBridgeJunglePartCorrect, ActivitySounds.BuildingBridgeJunglePineappleCorrect],
        },
        IslandLook.Desert => new(ActivitySounds.BuildingBridgeDesertPartPickup, ActivitySounds.BuildingBridgeDesertPartIncorrect, ActivitySounds.BuildingBridgeDesertComplete)
        {
            Correct = [ActivitySounds.BuildingBridgeDesertPoleCorrect, ActivitySounds.BuildingBridgeDesertPartCorrect, ActivitySounds.BuildingBridgeDesertPlantCorrect],
        },
        IslandLook.Ice => new(ActivitySounds.BuildingBridgeIcePartPickup, ActivitySounds.BuildingBridgeJunglePartIncorrect, ActivitySounds.BuildingBridgeJungleComplete)
        {
            Correct = [ActivitySounds.BuildingBridgeIcePoleCorrect, ActivitySounds.BuildingBridgeIcePartCorrect, ActivitySounds.BuildingBridgeIcePartCorrect],
        },
        IslandLook.Fairytale => new(ActivitySounds.BuildingBridgeFairytalePartPickup, ActivitySounds.BuildingBridgeJunglePartIncorrect, ActivitySounds.BuildingBridgeJungleComplete)
        {
            Correct = [ActivitySounds.BuildingBridgeFairytalePoleCorrect, ActivitySounds.BuildingBridgeFairytalePartCorrect, ActivitySounds.BuildingBridgeFairytaleCrown],
        },
    };
}
