using System.Numerics;
using Zindlewood.Engine;

namespace Zindle;

/// <summary>Where the player was, when, and as which creature.</summary>
public sealed class PlayerData : IRecord
{
    public string lastScene = "";
    public Vector3 lastSeenPosition;
    public int worldSceneVisitCount;
    string lastRecordedTimestamp = RecordDate.NowAsText;
    PombyType charType = PombyType.Black;

    /// <summary>The creature that the player walks as.</summary>
    public PombyType MainCharType
    {
        get => charType;
        set => charType = value;
    }

    /// <summary>When this record was made. If it has no date, the first read answers <see cref="DateTime.MinValue"/> and gives it the present one.</summary>
    public DateTime LastRecordedTime
    {
        get
        {
            if (lastRecordedTimestamp != "")
                return RecordDate.Parse(lastRecordedTimestamp);
            lastRecordedTimestamp = RecordDate.NowAsText;
            return DateTime.MinValue;
        }
    }

    public void Describe(RecordFields fields)
    {
        fields.Field(ref lastScene);
        fields.Field(ref lastSeenPosition);
        fields.Field(ref worldSceneVisitCount);
        fields.Field(ref lastRecordedTimestamp);
        fields.Choice(ref charType);
    }
}
