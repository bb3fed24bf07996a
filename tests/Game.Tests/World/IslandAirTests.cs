/*
 * Opens four islands in turn and counts the air particles in each quarter of the picture: at the
 * start, after leaps of the camera and in a high window. CheckQuarters throws when a quarter holds
 * too few.
 */
using System.Numerics;
using Zindle;

namespace Zindlewood.Game.Tests;

/// <summary>Wherever the player looks, something floats in the air of an island.</summary>
public class IslandAirTests
{
    [Theory]
    [InlineData(Scenes.Jungle)]
    [InlineData(Scenes.Desert)]
    [InlineData(Scenes.Ice)]
    [InlineData(Scenes.Fairytale)]
    public void Air_fills_the_picture_at_once(Scenes island)
    {
        using var game = new HomeRun();
        game.Teach(Enum.GetValues<TutorialTypes>());
        game.Open(island);
        var air = game.Find("Air").Need<ParticleView>();
        CheckQuarters("at the start");

        game.WaitForFreedom();
        game.Run(1);
        foreach (var way in new Vector3[] { new(0, 0, -20), new(0, 0, 20), new(-20, 0, 0), new(20, 0, 0) })
        {
            game.Camera.Place.Position += way;
            game.Frames(2);
            CheckQuarters($"after a leap by {way}");
        }
        game.App.Screen.Resize(720, 1280);
        game.Run(1);
        CheckQuarters("in a high window");

        void CheckQuarters(string when)
        {
            var seen = new int[4];
            foreach (var one in air.Cloud.Live)
            {
                // Particles that stay behind have positions in the world; those of other styles
                // are relative to the air and are converted first.
                var place = air.Style.StaysBehind ? one.Position : air.Place.ToWorld(one.Position);
                if (Camera.Main!.WorldToViewport(place) is { X: > 0 and < 1, Y: > 0 and < 1 } at)
                    seen[(at.X < .5f ? 0 : 1) + (at.Y < .5f ? 0 : 2)]++;
            }
            // A quarter needs a twentieth of the sum: 3, 20, 20 and 20 make 63, and 3 * 20 = 60 is
            // too little.
            if (seen.Min() == 0 || seen.Min() * 20 < seen.Sum())
                throw game.Failed($"On {island}, {when}, the quarters of the picture hold {string.Join(", ", seen)}");
        }
    }
}
