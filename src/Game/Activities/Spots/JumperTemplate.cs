using Zindlewood.Engine;

namespace Zindle;

/// <summary>A tower on an island.</summary>
public sealed class JumperTemplate : SpotTemplate
{
    string Tower => MinigameSpots.TowerOf(Type)!;

    protected override (string, string, string) Looks => ("jumper", Tower, "sleeping");

    protected override (string, string, float) Friend => Tower switch
    {
        "Waterfall" => ("rescued-fish", "idle", .6f),
        "Ice" => ("rescued-kid", "arrived", .6f),
        "Fir" => ("rescued-squirrel", "arrived", .6f),
        "Dragon" => ("rescued-dragon", "wave", .5f),
        "Clock" => ("mouse", "arrived", .45f),
        _ => ("rescued-chick", "arrived", .6f),
    };

    protected override (float, float, float) Size => (2.6f, 8.5f, 6.2f);
    // The friend on top of the tower can be tapped as well.
    protected override float TouchedShare => 1.3f;

    protected override Minigame AddGame(SceneObject root, in Parts parts) => root.Add(new Jumper
    {
        ActivityType = Type, Figure = parts.Figure, GiftSign = parts.Sign, Rendezvous = parts.Rendezvous, RewardSpawnPosition = parts.Reward,
        CamFocusTarget = parts.Focus, ZoomFactor = .85f, CompleteParticles = Effects.Hooray,
    });
}
