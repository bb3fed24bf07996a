using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The place beside something small where the player's creature stops after a tap on it, so that it doesn't hide it. It is on the side from which the creature comes.</summary>
public sealed class Beside : Component, IUpdate
{
    /// <summary>Units between the middles of two who stand side by side.</summary>
    public const float Distance = 3.2f;

    /// <summary>Who is hardly farther to one side than to the other stays where he is.</summary>
    const float Middle = 1;

    /// <param name="thing">What is tapped.</param>
    /// <param name="back">Units from there away from the viewer.</param>
    public static void LeadTo(SceneObject thing, float back = 0)
    {
        var place = thing.AddChild("Beside", new(Distance, 0, back));
        place.Add(new Beside());
        thing.Add(new LeadsTo { Goal = place });
    }

    public void Update()
    {
        if (Player.Creature is { } creature && creature.Place.Position.X - Owner.Parent!.Place.Position.X is var way && MathF.Abs(way) > Middle)
            Place.LocalPosition = Place.LocalPosition with { X = MathF.CopySign(Distance, way) };
    }
}
