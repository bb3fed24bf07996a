namespace Zindlewood.Engine;

/// <summary>
/// Marks code that the game as it runs makes no use of: what a player meets is done elsewhere. It works, and stays as part of
/// the interface, since other code may rely on it. The build refuses calls from code without this mark: look for the way that
/// the game takes today. Take the mark away only to bring the code back into the game.
/// </summary>
[AttributeUsage(AttributeTargets.All, Inherited = false)]
public sealed class AsleepAttribute : Attribute;
