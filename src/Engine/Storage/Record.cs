using System.Numerics;
using System.Runtime.CompilerServices;

namespace Zindlewood.Engine;

/// <summary>A plain saved record. It lists its fields once; the same list reads them and writes them, in its order.</summary>
public interface IRecord
{
    void Describe(RecordFields fields);
}

/// <summary>Walks over the fields of a record, each stored under its own name. A field that the stored text lacks keeps the value it has.</summary>
public abstract class RecordFields
{
    /// <summary>For the fields that every version of the record has written: a text that lacks one of them is damaged.</summary>
    public virtual RecordFields Always => this;

    public abstract void Field(ref int value, [CallerArgumentExpression(nameof(value))] string key = "");
    public abstract void Field(ref long value, [CallerArgumentExpression(nameof(value))] string key = "");
    public abstract void Field(ref float value, [CallerArgumentExpression(nameof(value))] string key = "");
    public abstract void Field(ref double value, [CallerArgumentExpression(nameof(value))] string key = "");
    public abstract void Field(ref bool value, [CallerArgumentExpression(nameof(value))] string key = "");

    /// <summary>Missing text is stored as an empty one.</summary>
    public abstract void Field(ref string value, [CallerArgumentExpression(nameof(value))] string key = "");

    /// <summary>Stored as an object with x, y and z.</summary>
    public abstract void Field(ref Vector3 value, [CallerArgumentExpression(nameof(value))] string key = "");

    /// <summary>Stored as its number.</summary>
    public abstract void Choice<T>(ref T value, [CallerArgumentExpression(nameof(value))] string key = "") where T : struct, Enum;

    /// <summary>A missing record is stored as one with the values it starts with.</summary>
    public abstract void Record<T>(ref T value, [CallerArgumentExpression(nameof(value))] string key = "") where T : class?, IRecord?, new();

    /// <summary>A record that only files of earlier versions hold: read when it is there, never written.</summary>
    public virtual void FormerRecord<T>(ref T? value, string key) where T : class, IRecord, new() { }

    public abstract void List<T>(ref List<T> value, [CallerArgumentExpression(nameof(value))] string key = "") where T : IRecord, new();
    public abstract void List(ref List<int> value, [CallerArgumentExpression(nameof(value))] string key = "");
}
