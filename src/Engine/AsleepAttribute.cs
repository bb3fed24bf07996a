namespace Zindlewood.Engine;

/// <summary>
/// The game never comes here: what a player meets is done elsewhere. It works and stays, since others rely on it. As soon as
/// the game does call it, the build asks for the mark to go.
/// </summary>
[AttributeUsage(AttributeTargets.All, Inherited = false)]
public sealed class AsleepAttribute : Attribute;
