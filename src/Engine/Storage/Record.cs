using System.Numerics;

namespace Zindlewood.Engine;

/// <summary>A plain saved record. It lists its fields once; the same list reads them and writes them, in its order.</summary>
public interface IRecord
{
    void Describe(RecordFields fields);
}

/// <summary>Walks over the fields of a record. A field that the stored text lacks keeps the value it has.</summary>
public abstract class RecordFields
{
    public abstract void Field(string key, ref int value);
    public abstract void Field(string key, ref long value);
    public abstract void Field(string key, ref float value);
    public abstract void Field(string key, ref double value);
    public abstract void Field(string key, ref bool value);

    /// <summary>Missing text is stored as an empty one.</summary>
    public abstract void Field(string key, ref string value);

    /// <summary>Stored as an object with x, y and z.</summary>
    public abstract void Field(string key, ref Vector3 value);

    /// <summary>Stored as its number.</summary>
    public abstract void Choice<T>(string key, ref T value) where T : struct, Enum;

    /// <summary>A missing record is stored as one with the values it starts with.</summary>
    public abstract void Record<T>(string key, ref T value) where T : class?, IRecord?, new();

    /// <summary>A record that only files of earlier versions hold: read when it is there, never written.</summary>
    public virtual void FormerRecord<T>(string key, ref T? value) where T : class, IRecord, new() { }

    public abstract void List<T>(string key, ref List<T> value) where T : IRecord, new();
    public abstract void List(string key, ref List<int> value);
}
