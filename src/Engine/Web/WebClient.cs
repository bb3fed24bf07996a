using System.Collections.ObjectModel;
using System.Diagnostics.CodeAnalysis;
using System.Net;
using System.Net.Http.Headers;
using System.Net.NetworkInformation;
using System.Text;

namespace Zindlewood.Engine;

/// <summary>An HTTP request under way. Its answer appears on the main thread, between two frames; routines can wait for it.</summary>
public sealed class WebRequest : Wait
{
    /// <summary>Over, with an answer or without.</summary>
    public bool IsDone { get; private set; }

    /// <summary>The status code of the answer, 0 when there was none.</summary>
    public int Status { get; private set; }

    /// <summary>The body of the answer.</summary>
    public string Text { get; private set; } = "";

    /// <summary>The body of the answer when it is no text.</summary>
    public byte[] Bytes { get; private set; } = [];

    /// <summary>The headers of the answer; capitals in their names don't matter.</summary>
    public IReadOnlyDictionary<string, string> Headers { get; private set; } = ReadOnlyDictionary<string, string>.Empty;

    /// <summary>Why there was no answer, or null.</summary>
    public string? Error { get; private set; }

    /// <summary>There was an answer, and it is what was asked for.</summary>
    public bool IsSuccess => IsDone && Status is >= 200 and < 300;

    public override bool IsOver => IsDone;

    /// <summary>The work in the background. Its result must be called on the main thread: it puts the answer into this request.</summary>
    internal Task<Action>? Exchange { get; set; }

    /// <summary>Holds the game up until there is an answer, some seconds at most. For what is sent as the game ends, when no frame follows.</summary>
    public void Finish(float atMost)
    {
        if (Exchange?.Wait(TimeSpan.FromSeconds(atMost)) == true)
            Exchange.Result();
    }

    internal void Fail(string error) => (Error, IsDone) = (error, true);

    internal void End(int status, IReadOnlyDictionary<string, string> headers, byte[] bytes, string text) =>
        (Status, Headers, Bytes, Text, IsDone) = (status, headers, bytes, text, true);
}

/// <summary>HTTP requests, started and polled on the main thread. Where no address is set, nothing is sent.</summary>
public sealed class WebClient : IDisposable
{
    const float DefaultTimeOut = 15;

    /// <summary>In seconds, for requests that mustn't be given up just because the network is slow.</summary>
    public const float LongTimeOut = 300;

    /// <summary>In bytes. No server that the game talks to sends more.</summary>
    const int LargestAnswer = 16 << 20;

    /// <summary>Seconds to wait for the body of an answer whose good status is all that counts.</summary>
    const float AfterwordTimeOut = 1;

    readonly App app;
    readonly Lazy<HttpClient> http = new(() => new(new SocketsHttpHandler { AutomaticDecompression = DecompressionMethods.All }) { Timeout = Timeout.InfiniteTimeSpan });

    /// <summary>Whether the machine is on any network at all; tests put their own answer here.</summary>
    public Func<bool> HasNetwork { get; set; } = NetworkInterface.GetIsNetworkAvailable;

    internal WebClient(App app)
    {
        this.app = app;
        app.Ended.Add(Dispose);
    }

    /// <summary>Asks for an address; the time-out is in seconds.</summary>
    public WebRequest Get(string address, float timeOut = DefaultTimeOut, params (string Name, string Value)[] headers) =>
        Send(address, HttpMethod.Get, null, timeOut, headers);

    /// <summary>Sends JSON that only has to arrive: a good status is enough, even when the answer's body never comes.</summary>
    public WebRequest Post(string address, string json, float timeOut = LongTimeOut) =>
        Send(address, HttpMethod.Post, new StringContent(json, Encoding.UTF8, new MediaTypeHeaderValue("application/json")), timeOut, [], isOneWay: true);

    /// <summary>Sends a file as a web page does; <paramref name="field"/> is the name of the form's field.</summary>
    public WebRequest PostFile(string address, string field, string fileName, byte[] content, string contentType, float timeOut = DefaultTimeOut)
    {
        var file = new ByteArrayContent(content) { Headers = { ContentType = new(contentType) } };
        // .NET's own form writes names with other than English letters as e-mail does, which no server expects.
        file.Headers.TryAddWithoutValidation("Content-Disposition", $"form-data; name=\"{Escape(field)}\"; filename=\"{Escape(fileName)}\"");
        var form = new MultipartContent("form-data") { HeaderEncodingSelector = static (_, _) => Encoding.UTF8 };
        form.Add(file);
        return Send(address, HttpMethod.Post, form, timeOut, []);

        static string Escape(string name) => name.Replace("\"", "%22").Replace("\r", "%0D").Replace("\n", "%0A");
    }

    WebRequest Send(string address, HttpMethod method, HttpContent? content, float timeOut, (string Name, string Value)[] headers, bool isOneWay = false)
    {
        var request = new WebRequest();
        if (!IsWebAddress(address, out var uri))
        {
            request.Fail(address == "" ? "No address is set" : "This is no web address");
            return request;
        }
        var message = new HttpRequestMessage(method, uri) { Content = content };
        foreach (var (name, value) in headers)
            message.Headers.TryAddWithoutValidation(name, value);
        request.Exchange = Task.Run(async () =>
        {
            var end = await Exchange(request, message, timeOut, isOneWay);
            app.Post(end);
            return end;
        });
        return request;
    }

    /// <summary>Opens a page in the player's own browser. Refuses all but web addresses, since the address may come from a server.</summary>
    public bool OpenOutside(string address) => IsWebAddress(address, out var uri) && Open(uri);

    /// <summary>Opens a local file in the player's own browser: a page that the game itself has written.</summary>
    public bool OpenFile(string path) => Open(new(path));

    bool Open(Uri page)
    {
        if (app.Setup.OpenPage is not { } open)
            return false;
        try
        {
            open(page);
            return true;
        }
        catch (Exception exception)
        {
            Log.Error(exception, page);
            return false;
        }
    }

    public static bool IsWebAddress(string address, [NotNullWhen(true)] out Uri? uri) =>
        Uri.TryCreate(address, UriKind.Absolute, out uri) && uri.Scheme is ("http" or "https");

    /// <summary>Whether nobody on the way can read what is sent there: it travels encrypted, or stays on this machine.</summary>
    public static bool IsSafeAddress(string address) => IsWebAddress(address, out var uri) && (uri.Scheme == Uri.UriSchemeHttps || uri.IsLoopback);

    async Task<Action> Exchange(WebRequest request, HttpRequestMessage message, float timeOut, bool isOneWay)
    {
        try
        {
            using var limit = new CancellationTokenSource(TimeSpan.FromSeconds(timeOut));
            var method = message.Method;
            using var answer = await http.Value.SendAsync(message, HttpCompletionOption.ResponseHeadersRead, limit.Token);
            // .NET follows a server that has moved, but may only ask at the new address, and leave out what was to be sent.
            if (isOneWay && message.Method != method)
                return () => request.Fail("The server has moved");
            var status = (int)answer.StatusCode;
            var headers = answer.Headers.Concat(answer.Content.Headers)
                .ToDictionary(header => header.Key, header => string.Join(", ", header.Value), StringComparer.OrdinalIgnoreCase);
            var hasArrived = isOneWay && answer.IsSuccessStatusCode;
            if (hasArrived)
                limit.CancelAfter(TimeSpan.FromSeconds(AfterwordTimeOut));
            try
            {
                await answer.Content.LoadIntoBufferAsync(LargestAnswer, limit.Token);
                var bytes = await answer.Content.ReadAsByteArrayAsync(limit.Token);
                // All texts are JSON and thus UTF-8. Some servers call that "utf8", which .NET doesn't know.
                var text = Encoding.UTF8.GetString(bytes).TrimStart('\uFEFF');
                return () => request.End(status, headers, bytes, text);
            }
            catch (Exception) when (hasArrived)
            {
                return () => request.End(status, headers, [], "");
            }
        }
        catch (Exception exception)
        {
            // The caller polls this request, so it must end whatever went wrong.
            return () => request.Fail(exception is OperationCanceledException ? "No answer in time" : exception.Message);
        }
    }

    public void Dispose()
    {
        if (http.IsValueCreated)
            http.Value.Dispose();
    }
}
