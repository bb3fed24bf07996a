namespace Zindle;

/// <summary>Which side a figure shows.</summary>
public enum FacingDirection
{
    Straight = 0,
    Left = 1,
    Right = 2,
}
