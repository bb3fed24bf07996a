using Zindle;

namespace Zindlewood.Game.Tests;

/// <summary>The HUD over an empty sea, with all that it calls.</summary>
class HudRun : GameRun
{
    public HudRun()
    {
        App.Scenes.Add("Sea", () => new Sea());
        Open("Sea");
        // The new HUD clears.
        Run(1);
    }

    public static UIButtonsController Buttons => UIButtonsController.Instance!;

    sealed class Sea : SceneTemplate
    {
        public override void Compose(World world)
        {
            world.Create("Camera").Add(new Camera());
            SceneParts.AddIsland(world, BackgroundMusic.Home);
        }
    }
}
