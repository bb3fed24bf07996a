/*
 * Holds a portal's scene, position and time; the scene alone decides whether a portal counts as
 * placed.
 */
using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>The portal that the player left open on an island.</summary>
public sealed class PortalData : IRecord
{
    string scene = "";
    string timeStamp = "";
    Vector3 position;

    public string Scene
    {
        get => scene;
        set => scene = value;
    }

    public Vector3 Position
    {
        get => position;
        set => position = value;
    }

    public bool IsPlacedInIsland => scene != "";

    /// <summary>
    /// Reading may change the record: a date that is damaged or lies ahead becomes now. An empty
    /// one stays empty and gives DateTime.MinValue.
    /// </summary>
    public DateTime TimeStamp => RecordDate.Begun(ref timeStamp);

    public void RecordTimeStamp() => timeStamp = RecordDate.NowAsText;

    public void Describe(RecordFields fields)
    {
        fields.Field(ref scene);
        fields.Field(ref timeStamp);
        fields.Field(ref position);
    }
}
