using Zindlewood.Game.Tests;

// The tests run this program once more where they need a game that can be killed.
return args is ["write-saves", var folder, var lastKnown] ? SaveWriter.Run(folder, int.Parse(lastKnown)) : 1;
