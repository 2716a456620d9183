using System.Net;
using System.Text;

namespace Vorlane.Tests;

/// The developers' own server keeps testers' progress.
public sealed class DevServerTests : IDisposable
{
    readonly HttpListener server = Listen();
    readonly TestGame game;

    public DevServerTests()
    {
        game = new(("tables/ServiceConfig", $$"""{ "ServiceConfig": { "BackendUrl": "{{server.Prefixes.Single()}}" } }"""));
        game.Frames(1);
    }

    /// A port that was free a moment ago may be taken by now: then another one will do.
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
        using var listener = new System.Net.Sockets.TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        return ((IPEndPoint)listener.LocalEndpoint).Port;
    }

    public void Dispose()
    {
        game.Dispose();
        server.Close();
    }

    /// The request's path and form.
    async Task<string> Answer(int status, string body)
    {
        var context = await server.GetContextAsync();
        string form = await new StreamReader(context.Request.InputStream).ReadToEndAsync();
        context.Response.StatusCode = status;
        context.Response.Close(Encoding.UTF8.GetBytes(body), willBlock: true);
        return $"{context.Request.Url!.AbsolutePath} {WebUtility.UrlDecode(form)}";
    }

    string Exchange(Action ask, int status, string body)
    {
        var answered = Answer(status, body);
        ask();
        int told = game.Messages.Count;
        bool isOver = SpinWait.SpinUntil(() =>
        {
            game.Frames(1);
            return answered.IsCompleted && game.Messages.Count > told;
        }, TimeSpan.FromMinutes(1));
        return isOver ? answered.Result : "nothing came";
    }

    [Fact]
    public void ProgressGoesThereAndComesBack()
    {
        var user = UserManager.Instance;
        Assert.Equal("""/setdata DataName=LevelProgressData&Data={"CurrentLevel":7}""",
            Exchange(() => user.UpdateLevelProgress(7), 200, """{"resCode":0,"data":null}"""));
        Assert.Equal("/getdata DataName=LevelProgressData", Exchange(HttpMessage.Instance.SendLoadLevelData, 500, "{}"));
        Assert.Equal(7, user.Progress.CurrentLevel);
        Exchange(HttpMessage.Instance.SendLoadLevelData, 200, """{"resCode":0,"data":"{\"CurrentLevel\":3}"}""");
        Assert.Equal(3, user.Progress.CurrentLevel);
    }

    [Fact]
    public void ThePasswordStandsInNoLog()
    {
        UserManager.Instance.Login("ann", "");
        Assert.Equal("/login UID=ann&Password=sesame",
            Exchange(() => UserManager.Instance.Login("ann", "sesame"), 200, """{"resCode":1,"data":null}"""));
        Assert.DoesNotContain(game.Messages, message => message.Text.Contains("sesame"));
    }
}
