namespace Zindle;

/// <summary>Enemies to drive away.</summary>
public class Fighting : Activity;
