using Lumoria.Utils.Debug;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Makes a key of the testers' let all residents of the home island be grown.</summary>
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
