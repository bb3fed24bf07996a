/*
 * Shows either a wall or the decorations that replace it, depending on a passage's state. SetState
 * decides, Show toggles the two objects so that just one is active, and Appear adds particles and
 * a growing tween for a way that is newly opened.
 */
using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A way that opens as an extra: decorations take the place of a wall.</summary>
public sealed class BonusPassage : Component
{
    public required HomeAreaAccessType AccessType { get; init; }
    public required SceneObject PassagesDecorations { get; init; }
    public required SceneObject WallObject { get; init; }
    public ParticleStyle? AppearParticles { get; init; }

    /// <summary>In seconds.</summary>
    public float AppearTime { get; init; } = .5f;

    /// <summary>True once the player has had two daily bonuses.</summary>
    public static bool CanBeEnabled => GameData.GetDailyBonusData().UpcomingIndex is > 1 or -1;

    public void SetState(HomeAreaAccessState state, bool isNew)
    {
        // Appear tweens the scale up to 1, so it has to start from zero; the instant branch below
        // sets full size itself.
        PassagesDecorations.Place.LocalScale = Vector3.Zero;
        // An open way with CanBeEnabled false and no test flag enters no branch, so both active
        // flags stay as they were.
        if (state != HomeAreaAccessState.Open)
            Show(isOpen: false);
        else if (Config.NO_KEYS_TEST || CanBeEnabled && !isNew)
        {
            Show(isOpen: true);
            PassagesDecorations.Place.LocalScale = Vector3.One;
        }
        else if (CanBeEnabled)
            Appear();
    }

    void Show(bool isOpen)
    {
        PassagesDecorations.SetActive(isOpen);
        WallObject.SetActive(!isOpen);
    }

    public void Appear()
    {
        AppearParticles?.PlayOnce(null, Place.Position);
        Show(isOpen: true);
        PassagesDecorations.TweenScale(1, AppearTime).Ease(Ease.OutSine);
    }
}
