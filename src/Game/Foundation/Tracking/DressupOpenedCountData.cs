using Zindlewood.Engine;

namespace Zindle;

/// <summary>How often clothes were chosen in all runs.</summary>
public sealed class DressupOpenedCountData : ObjectDataBase<DressupOpenedCountData>
{
    int openedCount;

    public int OpenedCount => openedCount;

    /// <summary>False when no earlier run has saved a count.</summary>
    public bool HasDataExisted { get; private set; } = true;

    public void UpdateCount(int count) => openedCount = count;

    public override void ReadFromFile()
    {
        HasDataExisted = File.Exists(FilePath);
        base.ReadFromFile();
    }

    public override void ResetData() => openedCount = 0;

    public override void Describe(RecordFields fields) => fields.Field(ref openedCount);
}
