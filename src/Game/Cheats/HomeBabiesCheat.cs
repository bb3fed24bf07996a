using Lumoria.Utils.Debug;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Lets one of the testers' buttons turn all residents of the home island into grown ones.</summary>
public sealed class HomeBabiesCheat : Component
{
    ToolButton Key => Owner.Need<ToolButton>();

    protected override void OnCreated() => Key.Clicked.Add(AddBabies);

    public void AddBabies()
    {
        GameData.GetHomeIslandData().AddBabies();
        Key.Text = "Added!";
    }
}
