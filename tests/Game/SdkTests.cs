using Skarn.Nuva;
using Skarn.Nuva.Local;
using static Skarn.Nuva.NuvaMethodNameID;

namespace Vorlane.Tests;

public sealed class SdkTests : IDisposable
{
    readonly string data = Directory.CreateTempSubdirectory("vorlane").FullName;
    readonly List<(int Frame, string What)> heard = [];
    readonly TestGame game;

    public SdkTests()
    {
        game = new TestGame(new Platform { Storage = new Storage(data) });
        NuvaLogin.LoginRetEvent += ret => Note($"{ret.MethodNameId} {ret.RetCode} {ret.Channel}");
        NuvaLogin.LoginBaseRetEvent += ret => Note($"{ret.MethodNameId} {ret.RetCode} base");
        Nuva.Init();
        game.Frames(10);
    }

    void Note(string what) => heard.Add((game.App.Clock.Frame, what));

    string[] TakeHeard()
    {
        string[] all = [.. heard.Select(entry => entry.What)];
        heard.Clear();
        return all;
    }

    public void Dispose()
    {
        game.Dispose();
        Directory.Delete(data, true);
    }

    [Fact]
    public void SdkAnswersAreDeliveredOnePerFrame()
    {
        string[] answers = ["{\"methodNameID\":117}", "broken", "{\"methodNameID\":120}", "{\"methodNameID\":121}", "{\"methodNameID\":128}"];
        foreach (string answer in answers) NuvaEngineAdapter.RespondLater(LOGIN_LOGOUT, () => answer);
        Assert.Empty(heard);
        game.Frames(15);
        int first = heard[0].Frame;
        Assert.Equal([(first, "117 0 base"), (first + 2, "120 0 base"), (first + 3, "121 0 base"), (first + 4, "128 0 base")], heard);
        Assert.Equal(1, game.TakeErrors());
    }

    [Fact]
    public void GuestAccountSurvivesSignOutAndRestart()
    {
        NuvaLogin.Login("Guest", "all", "", "");
        Assert.Null(NuvaLogin.GetLoginRet());
        game.Frames(10);
        var account = NuvaLogin.GetLoginRet()!;
        Assert.All([account.OpenId, account.Token, account.Pf, account.PfKey, account.ChannelInfo],
            value => Assert.False(string.IsNullOrEmpty(value)));

        NuvaLogin.Logout("", "", false);
        Assert.Null(NuvaLogin.GetLoginRet());
        game.Frames(10);
        NuvaLogin.AutoLogin(); // there is no saved account left
        game.Frames(10);
        NuvaLogin.Login("Guest", "all", "", "");
        game.Frames(10);
        Assert.Equal(["112 0 Guest", "117 0 base", "111 1001 ", "112 0 Guest"], TakeHeard());

        using (var next = new TestGame(new Platform { Storage = new Storage(data) }))
        {
            NuvaLogin.LoginRetEvent += ret => Assert.Equal(account.OpenId, ret.OpenId);
            Nuva.Init();
            NuvaLogin.AutoLogin();
            next.Frames(10);
            Assert.Equal(account.OpenId, NuvaLogin.GetLoginRet()!.OpenId);
        }
        Assert.DoesNotContain(game.Messages, entry => entry.Text.Contains(account.OpenId!) || entry.Text.Contains(account.Token!));
    }

    // If a damaged account stayed, the guest could never sign in again.
    [Theory]
    [InlineData("{")]
    [InlineData("{}")]
    [InlineData("{\"openid\":\"x\",\"token_expire_time\":\"soon\"}")]
    public void DamagedGuestAccountIsReplacedByANewOne(string account)
    {
        game.App.Platform.Storage.Write("Sdk/GuestLoginData.txt", account);
        NuvaLogin.Login("Guest", "all", "", "");
        game.Frames(10);
        Assert.Equal(["112 0 Guest"], TakeHeard());
        Assert.Equal(32, NuvaLogin.GetLoginRet()!.OpenId!.Length);
        Assert.Equal(account, File.ReadAllText(data + "/Sdk/GuestLoginData.txt.damaged"));
    }

    [Theory]
    [InlineData("offline", "112 4 ")]
    [InlineData("refused", "112 14 ")]
    [InlineData("silent")]
    public void SignInFailuresCanBeSimulated(string error, params string[] answers)
    {
        SimulatedFailures.Set(error);
        NuvaLogin.Login("Guest", "all", "", "");
        game.Frames(30);
        Assert.Equal(answers, TakeHeard());
        Assert.Null(NuvaLogin.GetLoginRet());
    }

    [Fact]
    public void WakeUpAccountIsKnownUntilCleared()
    {
        game.App.Messages.Send("NuvaMessageCenter", "OnWakeLogin", "119@&@{\"openid\":\"somebody\"}@&@rest");
        game.Frames(1);
        Assert.Equal("somebody", NuvaLogin.GetWakeUpLoginRet()!.OpenId);
        NuvaLogin.ClearWakeUpLoginRet();
        Assert.Null(NuvaLogin.GetWakeUpLoginRet());
        game.Frames(2);
        Assert.Equal(["0 0 base"], TakeHeard());
    }

    [Theory]
    [InlineData("117@&@{\"retMsg\":\"@&@\",\"retCode\":5}", "0 5 base")]
    [InlineData("x@&@{}")]
    [InlineData("999@&@{}")]
    public void InvalidExternalMessagesAreDropped(string text, params string[] answers)
    {
        NuvaMessageCenter.Instance.OnNuvaMessage(Convert.ToBase64String(System.Text.Encoding.UTF8.GetBytes(text)));
        NuvaMessageCenter.Instance.OnNuvaMessage("?");
        game.Frames(2);
        Assert.Equal(answers, TakeHeard());
    }

    [Theory]
    [InlineData("")]
    [InlineData("{")]
    [InlineData("[null]")]
    [InlineData("{\"retCode\":{},\"link\":[],\"openid\":3}")]
    public void InvalidSdkAnswersNeverStopTheGame(string json)
    {
        NuvaWebView.WebViewRetEvent += _ => throw new InvalidOperationException();
        NuvaCrash.CrashBaseRetEvent += _ => throw new InvalidOperationException();
        var ids = Enum.GetValues<NuvaMethodNameID>();
        foreach (var id in ids) NuvaEngineAdapter.RespondLater(id, () => json);
        game.Frames(10 + ids.Length);
        Assert.Empty(heard);
        game.TakeErrors();
        NuvaEngineAdapter.RespondLater(LOGIN_LOGOUT, () => "{}");
        game.Frames(10);
        Assert.Single(heard);
    }

    [Theory]
    [InlineData("""{"openid":"SECRET"}""")]
    [InlineData("""{"bind_list":"[{\"channelid\":2,\"openid\":\"SECRET\"}]"}""")]
    [InlineData("""{"extraJson":" {\"token\":\"SECRET\"}"}""")]
    [InlineData("""{"extraJson":"{\"SessionTokenOfToday\":\"SECRET\"}"}""")]
    [InlineData("""{"extraJson":"\"{\\\"token\\\":\\\"SECRET\\\"}\""}""")]
    public void SecretsInNestedJsonNeverReachTheLog(string json)
    {
        Pello.UnionAdapterAPI.Init();
        Pello.UnionAdapterAPI.GetAccountService();
        var ids = Enum.GetValues<NuvaMethodNameID>();
        foreach (var id in ids) NuvaEngineAdapter.RespondLater(id, () => json);
        NuvaLogin.CanBind("Guest", "", json);
        NuvaGame.UnlockAchievement("first", 1, "Guest", json);
        game.Frames(10 + ids.Length);
        Assert.Contains(game.Messages, entry => entry.Text.Contains("OnLoginRet json= {"));
        Assert.DoesNotContain(game.Messages, entry => entry.Text.Contains("SECRET"));
        game.TakeErrors();
    }

    [Fact]
    public void ChannelNameCannotLeadOutOfTheDataFolder()
    {
        NuvaLogin.Login("../../x", "all", "", "");
        game.Frames(10);
        Assert.Contains("..%2F..%2FxLoginData.txt", Directory.GetFiles(data + "/Sdk").Select(Path.GetFileName));
    }

    [Fact]
    public void WebPageCallsAreDeliveredAtOnceOnTheirOwnThread()
    {
        int own = Environment.CurrentManagedThreadId, thread = own;
        NuvaWebView.WebViewRetEvent += ret =>
        {
            thread = Environment.CurrentManagedThreadId;
            Note(ret.MsgJsonData!);
        };
        for (int i = 0; i < 3; i++) NuvaEngineAdapter.RespondLater(WEBVIEW_JS_CALL, () => "{\"msgJsonData\":\"call\"}");
        game.Frames(6);
        Assert.Equal(["call", "call", "call"], TakeHeard());
        Assert.NotEqual(own, thread);
    }
}
