/*
 * Sends real HTTP requests from App.Web to a LocalServer and checks what the WebRequest objects
 * say once they are done. A request returns at once and is finished while the game runs on, so the
 * tests start all requests first and then let WaitFor pass frames until IsDone. The last test
 * covers OpenOutside, which hands an address to the OpenPage callback of the settings instead of
 * sending anything.
 */
using System.IO.Compression;

namespace Zindlewood.Engine.Tests;

public class WebClientTests
{
    [Fact]
    public void Answers_errors_and_silence_all_end_the_request()
    {
        using var server = new LocalServer();
        using var game = new GameRun();
        server.Answer("good", 200, "hello");
        server.Answer("bad", 500, "oh no");
        server.Answer("silent", 0);
        server.BreakOff("broken");
        var web = game.App.Web;

        var good = web.Get(server.Address + "good?a=b");
        var posted = web.Post(server.Address + "good", "{}");
        var bad = web.Get(server.Address + "bad");
        var refused = web.Post(server.Address + "bad", "{}");
        var broken = web.Get(server.Address + "broken");
        var arrived = web.Post(server.Address + "broken", "{}");
        // The short time-out ends the two silent requests; without it the test would wait for the
        // default one.
        var silent = web.Get(server.Address + "silent", timeOut: .2f);
        var silentPost = web.Post(server.Address + "silent", "{}", timeOut: .2f);
        var nobody = web.Get("http://127.0.0.1:1/");
        var nowhere = web.Get("");
        WebRequest[] all = [good, posted, bad, refused, broken, arrived, silent, silentPost, nobody, nowhere];

        // An empty address can't be asked at all, so this request is over before any frame has
        // passed, while a proper one is still open.
        Assert.True(nowhere.IsDone);
        Assert.False(good.IsDone);
        game.WaitFor(() => all.All(request => request.IsDone));

        // In the order of the array above. The broken answer counts differently: a Get fails,
        // because the text it asked for is incomplete, but a Post succeeds with status 200 and no
        // text, because what it sent has arrived. Status 0 stands for a request that got no usable
        // answer.
        Assert.Equal(
            [
                (true, 200, "hello"), (true, 200, "hello"), (false, 500, "oh no"), (false, 500, "oh no"), (false, 0, ""), (true, 200, ""),
                (false, 0, ""), (false, 0, ""), (false, 0, ""), (false, 0, ""),
            ],
            all.Select(request => (request.IsSuccess, request.Status, request.Text)));
        Assert.Contains("GET /good?a=b", server.Asked);
        Assert.Contains("POST /good {}", server.Asked);
    }

    [Fact]
    public void Texts_are_read_however_the_server_packs_them_and_calls_their_encoding()
    {
        using var server = new LocalServer();
        using var game = new GameRun();
        using var packed = new MemoryStream();
        // The inner using has to end before ToArray: GZipStream writes its last bytes only when it
        // is disposed. ToArray still works on the MemoryStream that is closed along with it.
        using (var packer = new GZipStream(packed, CompressionMode.Compress))
            packer.Write("\uFEFFZoë"u8);
        // The text starts with a byte order mark, which must not show up in the result, and the
        // charset is written "utf8" although the registered name is "utf-8".
        server.Answer("good", packed.ToArray(), "application/json; charset=utf8");
        var request = game.App.Web.Get(server.Address + "good");
        game.WaitFor(() => request.IsDone);
        Assert.Equal((true, "Zoë"), (request.IsSuccess, request.Text));
    }

    [Fact]
    public void What_got_lost_on_the_way_to_a_new_address_has_not_arrived()
    {
        using var server = new LocalServer();
        using var game = new GameRun();
        server.Move("old", "new");
        server.Answer("new", 200);
        var (asked, sent) = (game.App.Web.Get(server.Address + "old"), game.App.Web.Post(server.Address + "old", "{}"));
        game.WaitFor(() => asked.IsDone && sent.IsDone);
        // HTTP clients commonly repeat a redirected POST as a GET without its body. The new
        // address then answers 200, but the data never got there, so the Post must not count as a
        // success.
        Assert.Equal((true, false), (asked.IsSuccess, sent.IsSuccess));
    }

    [Theory]
    [InlineData("https://example.org/privacy?of=children", true)]
    [InlineData("file:///usr/bin/calculator", false)]
    [InlineData("calculator.exe", false)]
    [InlineData("mailto:someone@example.org", false)]
    [InlineData("", false)]
    public void Only_web_pages_open_outside_the_game(string address, bool opens)
    {
        using var run = new GameRun();
        // Closes the app that GameRun made before another one is opened on the same folder, this
        // time with an OpenPage that only notes the address.
        run.App.Dispose();
        var opened = new List<Uri>();
        using var app = new App(new() { DataFolder = run.Folder, OpenPage = opened.Add });
        Assert.Equal(opens, app.Web.OpenOutside(address));
        // The return value alone wouldn't do: a refused address must not reach OpenPage either.
        Assert.Equal(opens ? 1 : 0, opened.Count);
    }
}
