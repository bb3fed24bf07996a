using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A few stars and a soft sound, for taps to which nothing else would react.</summary>
public static class FingerStars
{
    /// <summary>Units of a scene that usually fit in the height of the screen. The stars are made for that.</summary>
    const float UsualHeight = 10;

    /// <summary>The sound's pitches, in half tones from the recorded C. These three, A, C and D, are in key with all the game's music.</summary>
    static readonly int[] Notes = [-3, 0, 2];

    static readonly ParticleStyle Stars = Effects.Burst with { Burst = 7, Speed = (2, 5), Size = (.22f, .42f) };

    public static void Show(PointerEvent finger, Canvas canvas)
    {
        Stars.PlayOnce(canvas.Owner, new(canvas.FromScreenPoint(finger.Position), 0));
        PlaySound();
    }

    /// <summary>Shows the stars at a point of the world. They have the same size on the screen however far away the camera is.</summary>
    public static void Show(Vector3 at)
    {
        var stars = (ParticleView)Stars.PlayOnce(null, at);
        stars.SortingLayer = SortingLayers.Above;
        if (Camera.Main is { } camera)
        {
            var unit = camera.WorldToScreen(at + camera.Place.Up) - camera.WorldToScreen(at);
            stars.Place.LocalScale = new(stars.App.Screen.Height / (UsualHeight * new Vector2(unit.X, unit.Y).Length()));
        }
        PlaySound();
    }

    static void PlaySound() => SoundInterface.PlayCustomSound("rooms/Touch", null, 1, MathF.Pow(2, App.Current.Random.Pick(Notes) / 12f));
}
