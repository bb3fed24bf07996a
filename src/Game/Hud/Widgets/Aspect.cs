/*
 * Holds screen ratios as float constants; the f on each divisor prevents integer division, so 4 /
 * 3f gives 1.333, not 1.
 */
namespace Zindle;

/// <summary>Shapes of screens, width against height.</summary>
public static class Aspect
{
    public const float ASPECT_22_18 = 22 / 18f;
    public const float ASPECT_4_3 = 4 / 3f;
    public const float ASPECT_16_9 = 16 / 9f;
    public const float ASPECT_21_9 = 21 / 9f;
    public const float ASPECT_23_9 = 23 / 9f;
    public const float ASPECT_25_9 = 25 / 9f;
}
