using Zindlewood.Engine;

namespace Zindle;

/// <summary>A saved record with a file of its own in the data folder.</summary>
public abstract class ObjectDataBase<T> : IRecord where T : ObjectDataBase<T>
{
    const string FileNameSuffix = "_saved.json";

    protected static string DataPath => App.Current.Setup.DataFolder;

    /// <summary>Put before the class name for records of which there are several.</summary>
    protected virtual string FilePrefix => "";

    protected virtual string FilePath => Path.Combine(DataPath, (FilePrefix == "" ? "" : FilePrefix + "_") + typeof(T).Name + FileNameSuffix);

    public abstract void Describe(RecordFields fields);

    /// <summary>Puts the default values into this record; the file changes with the next save.</summary>
    public abstract void ResetData();

    /// <summary>Mends what earlier versions or a damaged file left behind.</summary>
    protected virtual void Repair() { }

    /// <summary>Fills the record at the start of a run.</summary>
    public void InitializeData()
    {
        if (Config.START_OVER)
        {
            ResetData();
            SaveToFile();
        }
        else
            ReadFromFile();
    }

    /// <summary>Takes the file's content, or the defaults when there is none that can be read.</summary>
    public virtual void ReadFromFile()
    {
        if (SafeFile.Read(FilePath, Parse) is null)
            ResetData();
        else
            Repair();
    }

    T Parse(byte[] text)
    {
        ResetData();
        // An incomplete record is better than none, but if the previous file exists, that one is read instead.
        return RecordJson.Read(text, (T)this, mayLackAny: !(File.Exists(FilePath) && SafeFile.HasPredecessor(FilePath)));
    }

    public virtual bool SaveToFile() => SafeFile.Write(FilePath, RecordJson.Write(this));
}
