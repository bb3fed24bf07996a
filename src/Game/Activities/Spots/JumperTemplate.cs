/*
 * Supplies what SpotTemplate.Compose asks for when it builds a tower: the figure, its friend and
 * the measures, all for the kind of tower that Type stands for. Compose calls AddGame last, which
 * puts a Jumper on the root and ties it to the parts built before.
 */
using Zindlewood.Engine;

namespace Zindle;

/// <summary>A tower on an island.</summary>
public sealed class JumperTemplate : SpotTemplate
{
    /// <summary>
    /// Type must belong to a tower, since Value throws when TowerOf gives null.
    /// </summary>
    Tower Tower => MinigameSpots.TowerOf(Type)!.Value;

    protected override (string, string, string) Looks => ("jumper", Tower.ToString(), "sleeping");

    /// <summary>
    /// A tower without an arm here makes Compose throw.
    /// </summary>
    protected override (string, string, float) Friend => Tower switch
    {
        Tower.Jungle or Tower.Pyramid or Tower.Baobab => ("rescued-chick", "arrived", .6f),
        Tower.Waterfall => ("rescued-fish", "idle", .6f),
        Tower.Ice => ("rescued-kid", "arrived", .6f),
        Tower.Fir => ("rescued-squirrel", "arrived", .6f),
        Tower.Dragon => ("rescued-dragon", "wave", .5f),
        Tower.Clock => ("mouse", "arrived", .45f),
    };

    /// <summary>
    /// With the share below, the area for taps is 8.5 × 1.3 = 11.05 high.
    /// </summary>
    protected override (float, float, float) Size => (2.6f, 8.5f, 6.2f);
    // The friend on top of the tower can be tapped as well.
    protected override float TouchedShare => 1.3f;

    protected override Minigame AddGame(SceneObject root, in Parts parts) => root.Add(new Jumper
    {
        ActivityType = Type, Figure = parts.Figure, GiftSign = parts.Sign, Rendezvous = parts.Rendezvous, RewardSpawnPosition = parts.Reward,
        CamFocusTarget = parts.Focus, ZoomFactor = .85f, CompleteParticles = Effects.Hooray,
    });
}
