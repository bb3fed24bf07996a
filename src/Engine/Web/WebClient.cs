using System.Diagnostics.CodeAnalysis;
using System.Net.Http.Headers;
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

    /// <summary>Why there was no answer, or null.</summary>
    public string? Error { get; private set; }

    /// <summary>There was an answer, and it is what was asked for.</summary>
    public bool IsSuccess => IsDone && Status is >= 200 and < 300;

    public override bool IsOver => IsDone;

    internal void End(int status, string text, string? error) => (Status, Text, Error, IsDone) = (status, text, error, true);
}

/// <summary>HTTP requests, started and polled on the main thread. Where no address is set, nothing is sent.</summary>
public sealed class WebClient : IDisposable
{
    const float DefaultTimeOut = 15;

    /// <summary>In bytes; whoever sends more is not somebody that the game talks to.</summary>
    const int LargestAnswer = 16 << 20;

    readonly App app;
    readonly Lazy<HttpClient> http = new(() => new() { Timeout = Timeout.InfiniteTimeSpan, MaxResponseContentBufferSize = LargestAnswer });

    internal WebClient(App app)
    {
        this.app = app;
        app.Ended.Add(Dispose);
    }

    /// <summary>Asks for an address; the time-out is in seconds.</summary>
    public WebRequest Get(string address, float timeOut = DefaultTimeOut, params (string Name, string Value)[] headers) =>
        Send(address, HttpMethod.Get, null, timeOut, headers);

    /// <summary>Sends a text.</summary>
    public WebRequest Post(string address, string body, string contentType = "application/json", float timeOut = DefaultTimeOut, params (string Name, string Value)[] headers) =>
        Send(address, HttpMethod.Post, new StringContent(body, Encoding.UTF8, MediaTypeHeaderValue.Parse(contentType)), timeOut, headers);

    /// <summary>Sends fields as a web page does.</summary>
    public WebRequest PostForm(string address, IEnumerable<KeyValuePair<string, string>> fields, float timeOut = DefaultTimeOut) =>
        Send(address, HttpMethod.Post, new FormUrlEncodedContent(fields), timeOut, []);

    WebRequest Send(string address, HttpMethod method, HttpContent? content, float timeOut, (string Name, string Value)[] headers)
    {
        var request = new WebRequest();
        if (!IsWebAddress(address, out var uri))
        {
            request.End(0, "", address == "" ? "No address is set" : "This is no web address");
            return request;
        }
        var message = new HttpRequestMessage(method, uri) { Content = content };
        foreach (var (name, value) in headers)
            message.Headers.TryAddWithoutValidation(name, value);
        _ = Task.Run(() => Exchange(request, message, timeOut));
        return request;
    }

    /// <summary>Opens a page in the player's own browser. Only web addresses get there: the text may come from afar.</summary>
    public bool OpenOutside(string address)
    {
        if (app.Setup.OpenPage is not { } open || !IsWebAddress(address, out var uri))
            return false;
        try
        {
            open(uri);
            return true;
        }
        catch (Exception exception)
        {
            Log.Error(exception, address);
            return false;
        }
    }

    static bool IsWebAddress(string address, [NotNullWhen(true)] out Uri? uri) =>
        Uri.TryCreate(address, UriKind.Absolute, out uri) && uri.Scheme is ("http" or "https");

    async Task Exchange(WebRequest request, HttpRequestMessage message, float timeOut)
    {
        try
        {
            using var limit = new CancellationTokenSource(TimeSpan.FromSeconds(timeOut));
            using var answer = await http.Value.SendAsync(message, limit.Token);
            var text = await answer.Content.ReadAsStringAsync(limit.Token);
            var status = (int)answer.StatusCode;
            app.Post(() => request.End(status, text, null));
        }
        catch (Exception exception)
        {
            // Whatever went wrong, somebody polls this request and must hear of its end.
            app.Post(() => request.End(0, "", exception is OperationCanceledException ? "No answer in time" : exception.Message));
        }
    }

    public void Dispose()
    {
        if (http.IsValueCreated)
            http.Value.Dispose();
    }
}
