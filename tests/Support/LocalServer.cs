using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Zindlewood.Tests;

/// <summary>A real HTTP server on this machine. It answers what the test wrote down for a path, and keeps what it was asked.</summary>
public sealed class LocalServer : IDisposable
{
    readonly HttpListener listener = Listen();
    readonly Dictionary<string, (int Status, string Text)> answers = [];

    public LocalServer()
    {
        Address = listener.Prefixes.Single();
        _ = Serve();
    }

    /// <summary>Ends in a slash.</summary>
    public string Address { get; }

    /// <summary>Method, path with query, and body of every request so far.</summary>
    public List<string> Asked { get; } = [];

    /// <summary>Status 0 lets the caller wait forever.</summary>
    public void Answer(string path, int status, string text = "")
    {
        lock (answers)
            answers["/" + path] = (status, text);
    }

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
            using var body = new StreamReader(context.Request.InputStream);
            (int Status, string Text) answer;
            lock (answers)
            {
                Asked.Add($"{context.Request.HttpMethod} {context.Request.RawUrl} {body.ReadToEnd()}".TrimEnd());
                answer = answers.GetValueOrDefault(context.Request.Url!.AbsolutePath, (404, "nothing here"));
            }
            if (answer.Status == 0)
                continue;
            context.Response.StatusCode = answer.Status;
            context.Response.Close(Encoding.UTF8.GetBytes(answer.Text), willBlock: false);
        }
    }

    public void Dispose() => listener.Close();
}
