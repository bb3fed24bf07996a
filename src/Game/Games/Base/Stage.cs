using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>What lies over what on a stage, from the back.</summary>
public enum StageDepth { Wall, Lights, Floor, Actors, Carried, Shade, Curtain, Drape, Apron, Valance, Table, TableThings, Flying, Title }

/// <summary>The stage was drawn for a screen of 1280 x 720. 60 of its pixels are a unit; its middle is the middle of the screen.</summary>
public static class Stage
{
    public const float PixelsPerUnit = 60;

    public static Vector3 At(float x, float y) => new((x - 640) / PixelsPerUnit, (360 - y) / PixelsPerUnit, 0);

    /// <summary>Adds a picture, with its anchor at this point of the drawing.</summary>
    public static SpriteView Put(SceneObject parent, string picture, float x, float y, StageDepth depth, float size = 1, bool isMirrored = false)
    {
        var thing = parent.AddChild(picture);
        thing.Place.Position = At(x, y);
        thing.Place.LocalScale = new(SizeOf(size));
        return thing.Add(new SpriteView { Sprite = thing.App.Resources.Sprite(picture), Order = (int)depth, IsMirrored = isMirrored });
    }

    /// <summary>Plays an effect in front of the actors and the table, where things fly.</summary>
    public static void Play(ParticleStyle effect, Vector3 at, float size = 1) => effect.PlayOnce(null, at, size, (int)StageDepth.Flying);

    /// <summary>The scale of something that was drawn at this size.</summary>
    public static float SizeOf(float drawn) => drawn * SpriteView.PixelsPerUnit / PixelsPerUnit;
}
