using Zindle;

namespace Zindlewood.Game.Tests;

/// <summary>The HUD and the creature over an empty sea, with all that they call.</summary>
class HudRun : GameRun
{
    public HudRun(bool hasGames = true) : base(hasGames: hasGames)
    {
        Teach(TutorialTypes.Hub);
        GameData.GetPlayerData().worldSceneVisitCount = 2;
        App.Scenes.Add(nameof(Scenes.Transition), () => new Sea());
        Open(Scenes.Transition);
        // The new HUD fades the black away.
        Run(1);
    }

    public static UIButtonsController Buttons => UIButtonsController.Instance!;

    public static Character Creature => Character.Instance!;

    public static UIButtonBase Button(ButtonTypes type) => Buttons.Buttons[type];

    public static bool IsShown(ButtonTypes type) => Button(type).Owner.IsActive;

    sealed class Sea : SceneTemplate
    {
        public override void Compose(World world)
        {
            world.Create("Camera").Add(new Camera());
            SceneParts.AddIsland(world, BackgroundMusic.Home);
            SceneParts.AddCreature(world);
        }
    }
}
