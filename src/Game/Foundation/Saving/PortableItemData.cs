using Zindlewood.Engine;

namespace Zindle;

/// <summary>Something in the creature's bag.</summary>
public abstract class PortableItemData : IRecord
{
    public bool isVisible;

    /// <summary>The slot in the bag; eggs, boxes and bombs share one row of slots.</summary>
    public int orderNumber;

    public virtual void Describe(RecordFields fields)
    {
        fields.Field(ref isVisible);
        fields.Field(ref orderNumber);
    }
}

public sealed class PortableItemData_Egg : PortableItemData
{
    /// <summary>The kind of creature in the egg, by name.</summary>
    public string skinName = "";

    public override void Describe(RecordFields fields)
    {
        base.Describe(fields);
        fields.Field(ref skinName);
    }
}

public sealed class PortableItemData_Box : PortableItemData
{
    public IslandGiftData boxData = new();

    public override void Describe(RecordFields fields)
    {
        base.Describe(fields);
        fields.Record(ref boxData);
    }
}

public sealed class PortableItemData_Bomb : PortableItemData
{
    public Island originIsland;

    public override void Describe(RecordFields fields)
    {
        base.Describe(fields);
        fields.Choice(ref originIsland);
    }
}
