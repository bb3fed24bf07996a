/*
 * Provides the room in which the interior tests take place. The constructor registers a small
 * scene and opens it, and Spawn then places things relative to its floor. A derived test gets a
 * fresh run and room for each case, and Dispose ends the run afterwards.
 */
using System.Numerics;
using Zindle;
using Zindlewood.Engine;

namespace Zindlewood.Game.Tests;

/// <summary>A bare room with a food bar, for what stands in rooms.</summary>
public abstract class RoomTests : IDisposable
{
    protected static readonly Vector3 Floor = new(0, -2.9f, 0);

    protected readonly HomeRun game = new();

    protected RoomTests()
    {
        game.Teach(TutorialTypes.Interior);
        // The scene must be known by its name before it can be opened.
        game.App.Scenes.Add("Room", static () => new Room());
        game.Open("Room");
    }

    public void Dispose()
    {
        game.Dispose();
        GC.SuppressFinalize(this);
    }

    protected T Spawn<T>(Template template, Vector3 place = default) where T : Component
    {
        var thing = game.App.World.Spawn(template);
        // The place is an offset from the floor, so the default stands a thing right on it.
        thing.Place.Position = Floor + place;
        return thing.Need<T>();
    }

    sealed class Room : SceneTemplate
    {
        public override void Compose(World world)
        {
            SceneParts.AddShared(world, BackgroundMusic.HouseInterior);
            SceneParts.AddHud(world);
            var lens = world.Create("Camera");
            lens.Place.Position = new(0, 0, -20);
            lens.Add(new Camera { IsOrthographic = true });
            world.Spawn(new FoodBarTemplate());
            // Puppets are given this controller when they move in.
            world.Create("Party sounds").Add(new CelebrationSoundsController());
        }
    }
}
