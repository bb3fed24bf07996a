using Zindlewood.Engine;

/// <summary>A point that can be stored.</summary>
[Asleep]
public struct SerializableVector2(float x, float y) : IRecord
{
    public float x = x, y = y;

    public void Describe(RecordFields fields)
    {
        fields.Field(ref x);
        fields.Field(ref y);
    }
}
