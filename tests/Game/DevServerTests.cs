/*
 * Lets the game talk to a small HTTP server on the same machine, and checks both the requests it
 * sends and what it does with the answers. The server's address is written into the game's
 * ServiceConfig table, so the server must be listening before the game is made. Exchange carries
 * each test: it prepares one answer, triggers the request, and runs frames until the game has
 * dealt with the reply.
 */
using System.Net;
using System.Text;

namespace Vorlane.Tests;

/// <summary>Tests the developers' own server, which keeps testers' progress.</summary>
public sealed class DevServerTests : IDisposable
{
    readonly HttpListener server = Listen();
    readonly TestGame game;

    public DevServerTests()
    {
        game = new(("tables/ServiceConfig", $$"""{ "ServiceConfig": { "BackendUrl": "{{server.Prefixes.Single()}}" } }"""));
        game.Frames(1);
    }

    /// <summary>Starts a server at a free port. If another program takes the port in the same moment, the next one is tried.</summary>
    internal static HttpListener Listen()
    {
        while (true)
        {
            var server = new HttpListener { Prefixes = { $"http://127.0.0.1:{FreePort()}/" } };
            try
            {
                server.Start();
                return server;
            }
            catch (HttpListenerException)
            {
            }
        }
    }

    static int FreePort()
    {
        // Port 0 makes the system choose a free port. It is released again on return, so that the
        // server can take it.
        using var listener = new System.Net.Sockets.TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        return ((IPEndPoint)listener.LocalEndpoint).Port;
    }

    public void Dispose()
    {
        game.Dispose();
        server.Close();
    }

    /// <summary>Answers the next request, and returns its path and form.</summary>
    async Task<string> Answer(int status, string body)
    {
        var context = await server.GetContextAsync();
        string form = await new StreamReader(context.Request.InputStream).ReadToEndAsync();
        context.Response.StatusCode = status;
        // Blocking means that the body has been sent when the answer counts as given.
        context.Response.Close(Encoding.UTF8.GetBytes(body), willBlock: true);
        return $"{context.Request.Url!.AbsolutePath} {WebUtility.UrlDecode(form)}";
    }

    string Exchange(Action ask, int status, string body)
    {
        // Answer runs up to its first await here, so the server is already waiting for a request
        // when the game sends one.
        var answered = Answer(status, body);
        ask();
        // Messages are counted after asking, so what is logged while sending does not pass for the
        // reaction to the reply.
        int calls = game.Messages.Count;
        // Frames must go on while waiting, since the game handles the reply in them. After a
        // minute the text "nothing came" makes the caller's comparison fail.
        bool isOver = SpinWait.SpinUntil(() =>
        {
            game.Frames(1);
            return answered.IsCompleted && game.Messages.Count > calls;
        }, TimeSpan.FromMinutes(1));
        return isOver ? answered.Result : "nothing came";
    }

    [Fact]
    public void DevServerStoresAndReturnsLevelProgress()
    {
        var user = UserManager.Instance;
        Assert.Equal("""/setdata DataName=LevelProgressData&Data={"CurrentLevel":7}""",
            Exchange(() => user.UpdateLevelProgress(7), 200, """{"resCode":0,"data":null}"""));
        // The server fails with status 500, so the progress of 7 must be kept. The next answer is
        // valid and replaces it with 3; its data is JSON within a JSON string.
        Assert.Equal("/getdata DataName=LevelProgressData", Exchange(HttpMessage.Instance.SendLoadLevelData, 500, "{}"));
        Assert.Equal(7, user.Progress.CurrentLevel);
        Exchange(HttpMessage.Instance.SendLoadLevelData, 200, """{"resCode":0,"data":"{\"CurrentLevel\":3}"}""");
        Assert.Equal(3, user.Progress.CurrentLevel);
    }

    [Fact]
    public void PasswordIsNeverLogged()
    {
        // An empty password must send nothing. Otherwise the server would receive this request
        // first, and the comparison below would see it in place of the one with "sesame".
        UserManager.Instance.Login("ann", "");
        Assert.Equal("/login UID=ann&Password=sesame",
            Exchange(() => UserManager.Instance.Login("ann", "sesame"), 200, """{"resCode":1,"data":null}"""));
        Assert.DoesNotContain(game.Messages, message => message.Text.Contains("sesame"));
    }
}
