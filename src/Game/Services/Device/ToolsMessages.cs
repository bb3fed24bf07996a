using Zindlewood.Engine;

namespace Lumoria.Tools;

/// <summary>What the device tells: a text under one of the keys that <see cref="LumoTools"/> names.</summary>
public sealed class LumoToolsEventData : IRecord
{
    public string key = "";
    public string value = "";

    public void Describe(RecordFields fields)
    {
        fields.Field(ref key);
        fields.Field(ref value);
    }
}

/// <summary>How an operation on the texts that the studio's apps share has ended.</summary>
public sealed class LumoToolsAsyncData : IRecord
{
    public const string EVENT_GET = "get";
    public const string EVENT_SET = "set";
    public const string EVENT_REMOVE = "remove";
    public const string EVENT_FILE_GET = "file_get";
    public const string EVENT_FILE_SET = "file_set";
    public const string EVENT_FILE_REMOVE = "file_remove";

    /// <summary>The value when nothing could be stored.</summary>
    public const string FAILED = "failed";

    public string operation = "";

    /// <summary>The key as it was sent.</summary>
    public string key = "";
    public string value = "";

    public void Describe(RecordFields fields)
    {
        fields.Field(ref operation);
        fields.Field(ref key);
        fields.Field(ref value);
    }
}
