using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A tool for decorating an island: turns a picture to the camera and sets its lower edge on the ground.</summary>
[Asleep]
public sealed class AdjustRenderer : Component
{
    const float SearchDist = 20;

    readonly Hit[] hits = new Hit[1];

    /// <summary>Shows where the ground was searched: upwards in red, downwards in blue.</summary>
    public bool DrawSearchRays { get; init; }

    public void AdoptSprite()
    {
        if (Get<SpriteView>()?.Sprite is not { } sprite || Camera.Main is not { } camera)
            return;
        (Place.LocalPosition, Place.LocalRotation) = (Vector3.Zero, camera.Place.Rotation);
        var height = sprite.Size.Y / SpriteView.PixelsPerUnit * Place.LocalScale.Y;
        var bottom = Place.Position - height * sprite.Anchor.Y * Place.Up;
        var depth = height / 2 * MathF.Abs(Place.Up.Z);
        DrawRays(bottom);
        if (!TrySetOnGround(bottom, Vector3.UnitY, depth) && !TrySetOnGround(bottom, -Vector3.UnitY, depth))
            Log.Error("Could not find ground above or below object " + Owner.Name, this);
    }

    /// <summary>Sets the picture on the ground in this direction; false when nothing lies there. On something that isn't ground, the picture stays where it is.</summary>
    bool TrySetOnGround(Vector3 bottom, Vector3 direction, float depth)
    {
        if (App.Physics.Raycast(new(bottom, direction), SearchDist, hits, 1u << ObjectLayers.Ground) == 0)
            return false;
        if (hits[0].Object.Get<Ground>() is not null)
            Place.LocalPosition += direction * hits[0].Distance + Vector3.UnitZ * depth;
        return true;
    }

    void DrawRays(Vector3 bottom)
    {
        foreach (var line in Owner.GetAllInChildren<LineView>())
            line.Destroy();
        if (!DrawSearchRays)
            return;
        Owner.Add(new LineView { Width = .1f, IsFlat = false, Tint = Tint.Hex("e0443c") }).SetPoints(bottom, bottom + Vector3.UnitY * SearchDist);
        Owner.Add(new LineView { Width = .1f, IsFlat = false, Tint = Tint.Hex("3c7be0") }).SetPoints(bottom, bottom - Vector3.UnitY * SearchDist);
    }

    public void Reset() => (Place.LocalPosition, Place.Rotation) = (Vector3.Zero, Quaternion.Identity);
}

/// <summary>Does the same for all pictures below its object.</summary>
[Asleep]
public sealed class AdjustRenderers : Component
{
    public void AdoptSprites() => ForEach(static picture => picture.AdoptSprite());

    public void ResetSprites() => ForEach(static picture => picture.Reset());

    void ForEach(Action<AdjustRenderer> action)
    {
        List<AdjustRenderer> pictures = [];
        Owner.GetAllInChildren(pictures);
        if (pictures.Count == 0)
            Log.Error("Could not find any IslandObjects that are children of " + Owner.Name, this);
        pictures.ForEach(action);
    }
}

/// <summary>Marks objects that exist only while an island is being decorated.</summary>
[Asleep]
public sealed class EnvironmentPreparation : Component;
