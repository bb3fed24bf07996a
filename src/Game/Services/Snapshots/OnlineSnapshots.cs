/*
 * Lists, uploads, downloads and deletes saved states over HTTP, once a login has given it a
 * session. Authenticate has to succeed first: it stores the session id that the list, upload and
 * delete requests carry in their query. Methods start a request without waiting for its answer;
 * WhenDone picks the work up again when the request ends, and results come out as callbacks,
 * events or messages. LocalSnapshots packs the archives and loads them. When the service answers
 * that the session is no longer valid, the token is dropped and the next action needs a new login.
 */
using System.Text.Json;
using Lumoria.Logging;
using Zindlewood.Engine;
using static Lumoria.SavedDataManager.GameSnapshotController;

namespace Lumoria.SavedDataManager;

/// <summary>Saved states on the studio's service, behind a login. They travel as archives.</summary>
sealed class OnlineSnapshots(App app, LocalSnapshots local)
{
    const string ContentTypeZip = "application/zip", ContentTypeJson = "application/json";

    static readonly Message not_authenticated_message = new("Not authenticated", Message.Type.Error);

    string session_token = "";

    public static bool HasService => BaseSettings.SnapshotService != "";
    public bool HasSessionToken => session_token != "";

    /// <summary>
    /// Trailing slashes of the setting are trimmed, so that one slash stands before the path
    /// whether or not the setting ends with one.
    /// </summary>
    static string AddressOf(string operation) => HasService ? $"{BaseSettings.SnapshotService.TrimEnd('/')}/saved_data_manager/{operation}" : "";

    /// <summary>
    /// The token goes in unescaped and without a parameter name, so it has to be a whole piece of
    /// the query by itself; TryBegin checks that. Callers may append more parameters with "&amp;",
    /// as Remove does.
    /// </summary>
    string AddressInSession(string operation) => $"{AddressOf(operation)}?{session_token}&bundle_id={Uri.EscapeDataString(SystemUtils.GetBundleID())}";

    public void Authenticate(string user_name, string password, Action<LoginResponse?> answered)
    {
        // Both values are escaped because a header can't hold line breaks, and other unusual
        // characters may not survive there.
        var request = app.Web.Get(AddressOf("login"), headers: [("login-username", Uri.EscapeDataString(user_name)), ("login-password", Uri.EscapeDataString(password))]);
        WhenDone(request, () =>
        {
            // The result isn't used: a failed request is reported, but its body is still read,
            // since it may hold a status.
            IsAnswered(request);
            var answer = Read<LoginResponse>(request);
            // A success whose id can't be used is turned into a failure, so the caller sees
            // success only when a session has been stored.
            if (answer is { status: ResponseCodes.STATUS_SUCCESS } && !TryBegin(answer.SID))
                answer.status = ResponseCodes.STATUS_FAILED;
            answered(answer);
        }, error =>
        {
            Complain(error);
            answered(null);
        });
    }

    // The id becomes part of each address, so it must not change what follows.
    bool TryBegin(string id)
    {
        // With "a&b=1" the id would add a parameter of its own, and with "a#b" the bundle id after
        // it would become part of the fragment, which isn't sent.
        if (id == "" || id.Any(static sign => sign is '&' or '#' || char.IsWhiteSpace(sign) || char.IsControl(sign)))
        {
            LumoLogger.LogError("GameSnapshotController: The service gave a session that can't be used");
            return false;
        }
        session_token = id;
        return true;
    }

    public void List(Action<IReadOnlyList<GameSnapshot>> found)
    {
        if (!IsLoggedIn())
        {
            found([]);
            return;
        }
        var request = app.Web.Get(AddressInSession("get"));
        WhenDone(request, () =>
        {
            IsAnswered(request);
            var answer = Read<GetSnapshotsResponse>(request);
            // IsSuccess is true only for an answer that isn't null, which is why the "!" holds.
            // Other answers give an empty list.
            found(IsSuccess(answer, "Failed retrieving snapshots from server") ? answer!.GetGameSnapshots() : []);
        });
    }

    public void Create(string name)
    {
        if (!IsLoggedIn())
            return;
        Say($"Creating '{name}' snapshot...", Message.Type.Info);
        // Without an archive there is nothing to upload, so the method ends here.
        if (local.Pack(name) is not { } archive)
            return;
        var request = app.Web.PostFile(AddressInSession("upload"), name, name + ".zip", archive, ContentTypeZip, WebClient.LongTimeOut);
        WhenDone(request, () =>
        {
            const string Failed = "Failed uploading to server";
            // The same text serves for a failed and for an unknown status, so an empty body is
            // shown as a failed upload too.
            if (IsAnswered(request) && IsSuccess(Read<BaseResponse>(request), Failed, Failed))
                Say("Successfully uploaded game snapshot to server.", Message.Type.Success);
        }, error =>
        {
            LumoLogger.LogError($"Failed creating online snapshot '{name}'. Message: {error}");
            Say("Failed creating snapshot. Check console for details.", Message.Type.Error);
        });
    }

    public void Load(GameSnapshot snapshot)
    {
        if (!IsLoggedIn())
            return;
        Say($"Loading '{snapshot.name}' snapshot...", Message.Type.Info);
        // The address belongs to the snapshot and is used whole, without the session's query. One
        // that IsSafeAddress refuses is replaced by an empty address.
        var request = app.Web.Get(WebClient.IsSafeAddress(snapshot.path) ? snapshot.path : "", WebClient.LongTimeOut);
        WhenDone(request, () =>
        {
            if (IsAnswered(request))
                Take(snapshot.name, request);
        });
    }

    void Take(string name, WebRequest archive)
    {
        const string Unhandled = "Unhandled response from server.";
        var contentType = archive.Headers.GetValueOrDefault("Content-Type");
        // JSON here means that the service sent a status instead of an archive. Even a success is
        // then shown as an error, because no snapshot came with it.
        if (contentType == ContentTypeJson)
        {
            if (IsSuccess(Read<BaseResponse>(archive), "Server failed to return a snapshot.", Unhandled))
                Say(Unhandled, Message.Type.Error);
        }
        else if (contentType != ContentTypeZip)
            Say("Unknown content-type for received file.", Message.Type.Error);
        else if (archive.Bytes is [])
            Say("Server returned an empty file", Message.Type.Warning);
        else
            local.Load(name, archive.Bytes);
    }

    public void Remove(GameSnapshot snapshot)
    {
        if (!IsLoggedIn())
            return;
        Say($"Removing {snapshot.name} snapshot...", Message.Type.Info);
        var request = app.Web.Get($"{AddressInSession("delete")}&file={Uri.EscapeDataString(snapshot.name)}");
        WhenDone(request, () =>
        {
            // Raised only after the service has confirmed the deletion, so listeners don't drop a
            // snapshot that still exists there.
            if (IsAnswered(request) && IsSuccess(Read<BaseResponse>(request), "Failed deleting snapshot", "Unhandled response from server"))
                OnSnapshotDeletedEvent.Raise(snapshot);
        });
    }

    /// <summary>
    /// Besides answering, this raises the event when there is no session, so callers can simply
    /// return.
    /// </summary>
    bool IsLoggedIn()
    {
        if (!HasSessionToken)
            NotAuthenticatedActionEvent.Raise(not_authenticated_message);
        return HasSessionToken;
    }

    /// <param name="request">The request to wait for.</param>
    /// <param name="goOn">Reads the answer.</param>
    /// <param name="giveUp">Called with the reason when the answer can't be read.</param>
    static void WhenDone(WebRequest request, Action goOn, Action<string>? giveUp = null)
    {
        Lumoria.instance!.StartRoutine(Wait());

        IEnumerator<Wait?> Wait()
        {
            yield return request;
            // The yield stands before this block because C# forbids it inside a try that has a
            // catch. Broken JSON or an unreadable date goes to giveUp, or to Complain if there is
            // none; other exceptions pass through.
            try
            {
                goOn();
            }
            catch (Exception exception) when (exception is JsonException or FormatException)
            {
                (giveUp ?? Complain)(exception.Message);
            }
        }
    }

    static bool IsAnswered(WebRequest request)
    {
        if (request.IsSuccess)
            return true;
        // Without an error text the status is reported, for example "HTTP status 500".
        Complain(request.Error ?? $"HTTP status {request.Status}");
        return false;
    }

    static void Complain(string error)
    {
        LumoLogger.LogError($"Failed communicating with server, error: {error}");
        FailedCommunicatingWithServerEvent.Raise();
    }

    /// <summary>
    /// An empty body gives null, which IsSuccess treats like an unknown status.
    /// </summary>
    static T? Read<T>(WebRequest request) where T : BaseResponse, new() => request.Bytes is [] ? null : RecordJson.Read(request.Bytes, new T());

    /// <summary>
    /// True only for a success status. An empty text shows no message, so by default an unknown
    /// status passes silently.
    /// </summary>
    bool IsSuccess(BaseResponse? answer, string whenFailed, string whenUnknown = "")
    {
        if (answer?.status == ResponseCodes.STATUS_SUCCESS)
            return true;
        if (answer?.status == ResponseCodes.STATUS_UNAUTHENTICATED)
        {
            // The token must be cleared before the call below, which raises its event only when
            // there is none.
            session_token = "";
            IsLoggedIn();
        }
        else if ((answer?.status == ResponseCodes.STATUS_FAILED ? whenFailed : whenUnknown) is { Length: > 0 } text)
            Say(text, Message.Type.Error);
        return false;
    }
}
