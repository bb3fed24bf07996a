using Lumoria.Utils.Debug;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Lets one of the testers' buttons turn the residents of the home island into children, even the adults.</summary>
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
