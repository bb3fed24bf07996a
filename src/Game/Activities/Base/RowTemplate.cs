using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Things in a row that the creature plays with from in front of them.</summary>
public abstract class RowTemplate : Template
{
    /// <summary>How much the camera sees against its usual view.</summary>
    protected const float Zoom = .74f;

    /// <summary>From the middle of the row. Nearer, the creature would hide what it plays with.</summary>
    static readonly Vector3 BeforeRow = new(0, 0, -7.5f), AreaPlace = new(0, 0, -4), RewardPlace = new(0, 0, -3);

    /// <summary>Where the creature stands, and where diamonds come out; with the ring that notices the creature.</summary>
    protected static (SceneObject Rendezvous, SceneObject Reward) AddSurroundings(SceneObject root)
    {
        root.App.World.Spawn(new ActiveAreaTemplate { Particles = Effects.Ring }, root).Place.LocalPosition = AreaPlace;
        return (AddPoint(root, "Rendezvous", BeforeRow), AddPoint(root, "Reward", RewardPlace));
    }

    protected static SceneObject AddPoint(SceneObject parent, string name, Vector3 place)
    {
        var point = parent.AddChild(name);
        point.Place.LocalPosition = place;
        return point;
    }
}
