using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Zindlewood.Tests;

/// <summary>A real HTTP server on this machine. It answers what the test wrote down for a path, and keeps what it was asked.</summary>
public sealed class LocalServer : IDisposable
{
    readonly HttpListener listener = Listen();
    readonly Dictionary<string, Answered> answers = [];

    public LocalServer()
    {
        Address = listener.Prefixes.Single();
        _ = Serve();
    }

    /// <summary>Ends in a slash.</summary>
    public string Address { get; }

    /// <summary>Method, path with query, and body of every request so far.</summary>
    public List<string> Asked { get; } = [];

    /// <summary>The body of the last request, as it came.</summary>
    public byte[] LastBody { get; private set; } = [];

    /// <summary>Status 0 lets the caller wait forever.</summary>
    public void Answer(string path, int status, string text = "") => Answer(path, Encoding.UTF8.GetBytes(text), null, status);

    public void Answer(string path, byte[] body, string? contentType, int status = 200)
    {
        lock (answers)
            answers["/" + path] = new(status, body, contentType);
    }

    /// <summary>Answers this path with status 200, and breaks off in the middle of the body.</summary>
    public void BreakOff(string path)
    {
        lock (answers)
            answers["/" + path] = new(200, "half a"u8.ToArray(), null, IsWhole: false);
    }

    /// <summary>Redirects requests for this path to another one.</summary>
    public void Move(string path, string to)
    {
        lock (answers)
            answers["/" + path] = new(301, [], null, MovedTo: Address + to);
    }

    sealed record Answered(int Status, byte[] Body, string? ContentType, bool IsWhole = true, string? MovedTo = null);

    /// <summary>Takes a free port; another test may be faster, so it tries some.</summary>
    static HttpListener Listen()
    {
        for (var tries = 10; ; tries--)
        {
            var listener = new HttpListener { Prefixes = { $"http://127.0.0.1:{FreePort()}/" } };
            try
            {
                listener.Start();
                return listener;
            }
            catch (HttpListenerException) when (tries > 1)
            {
                listener.Close();
            }
        }
    }

    static int FreePort()
    {
        using var probe = new TcpListener(IPAddress.Loopback, 0);
        probe.Start();
        return ((IPEndPoint)probe.LocalEndpoint).Port;
    }

    async Task Serve()
    {
        while (listener.IsListening)
        {
            HttpListenerContext context;
            try
            {
                context = await listener.GetContextAsync().ConfigureAwait(false);
            }
            catch (Exception exception) when (exception is HttpListenerException or ObjectDisposedException)
            {
                return;
            }
            using var body = new MemoryStream();
            context.Request.InputStream.CopyTo(body);
            Answered answer;
            lock (answers)
            {
                LastBody = body.ToArray();
                Asked.Add($"{context.Request.HttpMethod} {context.Request.RawUrl} {Encoding.UTF8.GetString(LastBody)}".TrimEnd());
                answer = answers.GetValueOrDefault(context.Request.Url!.AbsolutePath, new(404, "nothing here"u8.ToArray(), null));
            }
            if (answer.Status == 0)
                continue;
            context.Response.StatusCode = answer.Status;
            context.Response.ContentType = answer.ContentType;
            context.Response.RedirectLocation = answer.MovedTo;
            // What is packed begins with these two bytes.
            if (answer.Body is [0x1F, 0x8B, ..])
                context.Response.AddHeader("Content-Encoding", "gzip");
            if (answer.IsWhole)
            {
                context.Response.Close(answer.Body, willBlock: false);
                continue;
            }
            context.Response.ContentLength64 = answer.Body.Length * 2;
            context.Response.OutputStream.Write(answer.Body);
            context.Response.Abort();
        }
    }

    public void Dispose() => listener.Close();
}
