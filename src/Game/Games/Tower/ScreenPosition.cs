using System.Numerics;

namespace Zindle;

/// <summary>Where a tower grows to, on which side a platform is, and on which side a tap.</summary>
public enum ScreenPosition { None = 0, Top = 1, Bottom = 2, Left = 3, Right = 4 }

public static class ScreenPositions
{
    /// <summary>One unit to that side; zero for None.</summary>
    public static Vector3 Direction(this ScreenPosition side) => side switch
    {
        ScreenPosition.Top => Vector3.UnitY,
        ScreenPosition.Bottom => -Vector3.UnitY,
        ScreenPosition.Left => -Vector3.UnitX,
        ScreenPosition.Right => Vector3.UnitX,
        ScreenPosition.None => Vector3.Zero,
    };

    public static bool IsVertical(this ScreenPosition side) => side is ScreenPosition.Top or ScreenPosition.Bottom;
}
