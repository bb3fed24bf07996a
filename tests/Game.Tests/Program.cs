using Zindle;
using Zindlewood.Game.Tests;

// The tests run this program once more where they need a game that can be killed; CI and developers play on from a saved game.
return args switch
{
    ["write-saves", var folder, var lastKnown] => SaveWriter.Run(folder, int.Parse(lastKnown)),
    ["share", var folder, var name, var count] => Sharer.Run(folder, name, int.Parse(count)),
    ["exchange-states", var folder] => StateExchanger.Run(folder),
    ["egg-at-home", var folder] => EggAtHome.Write(folder),
    ["beside", var island, var station, var folder] => Visiting.SaveBeside(Enum.Parse<Island>(island), station, folder),
    _ => 1,
};
