namespace Zindlewood.Engine;

/// <summary>
/// The game never comes here: what a player meets is done elsewhere. It works and stays, since others rely on it. The build
/// refuses calls from code that is awake: look for the way that the game takes today. Only whoever wants this one back takes
/// the mark away.
/// </summary>
[AttributeUsage(AttributeTargets.All, Inherited = false)]
public sealed class AsleepAttribute : Attribute;
