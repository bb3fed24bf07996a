/*
 * Builds a theatre through SpotTemplate.Compose, which takes the skin, the friend and the measures
 * from here and calls AddGame at the end. The island's look decides which theme and which rattle
 * the SpotCorrect gets.
 */
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A theatre on an island.</summary>
public sealed class PlayhouseTemplate : SpotTemplate
{
    protected override (string, string, string) Looks => ("playhouse", Island.Skin, "inactive");

    protected override (string, string, float) Friend => ("mouse", "waiting", .6f);

    /// <summary>
    /// From the half width of 4, Compose makes a solid foot with radius 3 and an area for taps with
    /// radius 3.2.
    /// </summary>
    protected override (float, float, float) Size => (4, 8.6f, 7.8f);
    protected override float TouchedShare => 1;

    protected override Minigame AddGame(SceneObject root, in Parts parts)
    {
        // HandOver passes the theme on to the stage, while the sound loops here as long as the
        // game waits. A look without an arm throws.
        var (theme, sound) = Island.Look switch
        {
            IslandLook.Jungle => (SpotMinigameTheme.Jungle, MinigameSounds.PlayhouseRattle),
            IslandLook.Desert => (SpotMinigameTheme.Desert, MinigameSounds.PlayhouseRattleDesert),
            IslandLook.Ice => (SpotMinigameTheme.Ice, MinigameSounds.PlayhouseRattleIce),
            IslandLook.Fairytale => (SpotMinigameTheme.Fairytale, MinigameSounds.PlayhouseRattle),
        };
        return root.Add(new SpotCorrect
        {
            ActivityType = Type, Figure = parts.Figure, GiftSign = parts.Sign, Rendezvous = parts.Rendezvous, RewardSpawnPosition = parts.Reward,
            CamFocusTarget = parts.Focus, ZoomFactor = .85f, CompleteParticles = Effects.Hooray, Theme = theme, WaitingSound = sound,
        });
    }
}
