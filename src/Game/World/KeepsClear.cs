using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Moves the countdown or bubble over a thing to another place while it would hide a creature, and slides it out from under the HUD's buttons.</summary>
public sealed class KeepsClear : Component, IUpdate
{
    const float SmoothTime = .12f, LookAgainAfter = .2f, Reach = 1000;

    // How far the player's creature reaches from its feet: to each side, and up on the screen.
    const float CreatureHalfWidth = 1.5f, CreatureHeight = 4;

    const float HalfHeight = 1.2f;

    readonly Hit[] hits = new Hit[1];
    Vector3 usualPlace, goal, velocity;
    float untilLook;

    public required Vector3 OtherPlace { get; init; }
    public required float HalfWidth { get; init; }

    /// <summary>The most units that it slides aside; beyond that, it leaves the picture with the thing that it belongs to.</summary>
    public float MostShift { get; init; } = 6;

    protected override void OnCreated() => goal = usualPlace = Place.LocalPosition;

    public void Update()
    {
        untilLook -= Time.Delta;
        if (untilLook <= 0 && Camera.Main is { } camera)
        {
            untilLook = LookAgainAfter;
            goal = BetweenButtons(MeetsCreature(usualPlace, camera) && !MeetsCreature(OtherPlace, camera) ? OtherPlace : usualPlace, camera);
        }
        if (Place.LocalPosition != goal)
            Place.LocalPosition = Smooth.Damp(Place.LocalPosition, goal, ref velocity, SmoothTime, Time.Delta);
    }

    Vector3 BetweenButtons(Vector3 place, Camera camera)
    {
        var thing = Owner.Parent!.Place;
        if (!camera.Sees(thing.Position))
            return place;
        var (view, middle) = (camera.Axes, thing.ToWorld(place));
        var reach = view.Right * HalfWidth + view.Up * HalfHeight;
        var (low, high) = (camera.WorldToScreen(middle - reach), camera.WorldToScreen(middle + reach));
        var shift = OpenView.MissingWidth(new(low.X, low.Y), new(high.X, high.Y)) / (high.X - low.X) * 2 * HalfWidth;
        return shift == 0 ? place : thing.ToLocal(middle + view.Right * Math.Clamp(shift, -MostShift, MostShift));
    }

    bool MeetsCreature(Vector3 place, Camera camera)
    {
        var middle = Owner.Parent!.Place.ToWorld(place);
        return MeetsPlayer(middle, camera.Axes) || MeetsResident(middle, camera);
    }

    bool MeetsPlayer(Vector3 middle, ViewAxes axes)
    {
        if (Player.Creature is not { } creature)
            return false;
        var way = middle - creature.Place.Position;
        return MathF.Abs(Vector3.Dot(way, axes.Right)) < HalfWidth + CreatureHalfWidth && Vector3.Dot(way, axes.Up) is > 0 and < CreatureHeight;
    }

    bool MeetsResident(Vector3 middle, Camera camera)
    {
        for (var side = -1; side <= 1; side++)
        {
            var way = middle + camera.Axes.Right * (side * HalfWidth) - camera.Place.Position;
            if (App.Physics.Raycast(new(camera.Place.Position, Vector3.Normalize(way)), Reach, hits, 1u << ObjectLayers.BabyPomble) > 0)
                return true;
        }
        return false;
    }
}
