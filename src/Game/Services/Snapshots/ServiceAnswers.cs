/*
 * Describes the service's answers as records, whose Describe methods hand their fields by
 * reference to the reader. OnlineSnapshots reads a body into one of them and compares its status
 * with ResponseCodes before it uses the rest.
 */
using System.Globalization;
using Zindlewood.Engine;

namespace Lumoria.SavedDataManager;

/// <summary>The statuses with which the service answers a request.</summary>
static class ResponseCodes
{
    public const string STATUS_SUCCESS = "success", STATUS_FAILED = "failed", STATUS_UNAUTHENTICATED = "unauthenticated";
}

public class BaseResponse : IRecord
{
    /// <summary>
    /// Empty matches none of the ResponseCodes, so an answer whose status was never filled in
    /// counts as unknown.
    /// </summary>
    public string status = "";

    public virtual void Describe(RecordFields fields) => fields.Field(ref status);
}

public sealed class LoginResponse : BaseResponse
{
    /// <summary>Names the session in later requests.</summary>
    public string SID = "";

    public override void Describe(RecordFields fields)
    {
        // Without this call the status would stay empty and no login could succeed.
        base.Describe(fields);
        fields.Field(ref SID);
    }
}

sealed class GetSnapshotsResponse : BaseResponse
{
    List<File> files = [];

    public override void Describe(RecordFields fields)
    {
        base.Describe(fields);
        fields.List(ref files);
    }

    /// <summary>
    /// The array is built at once, so a bad date throws here, where the caller can still catch it,
    /// and fails the whole list.
    /// </summary>
    public GameSnapshot[] GetGameSnapshots() => [.. files.Select(static file => file.ToSnapshot())];

    sealed class File : IRecord
    {
        string creation_date = "", name = "", url = "";

        public void Describe(RecordFields fields)
        {
            fields.Field(ref creation_date);
            fields.Field(ref name);
            fields.Field(ref url);
        }

        /// <summary>
        /// Parse throws a FormatException when the date is empty or unreadable.
        /// </summary>
        public GameSnapshot ToSnapshot() => new(SnapshotStorageType.Online, DateTime.Parse(creation_date, CultureInfo.CurrentCulture), name, url);
    }
}
