using System.Reflection;
using Pello.Nuva;
using Skarn;
using Skarn.Nuva;

namespace Vorlane.Tests;

public sealed class SdkWrapperTests : IDisposable
{
    sealed class SeenWindow : IWindow
    {
        public readonly List<string> Pages = [];
        public bool IsFullScreen { get; set; }
        public float RefreshRate => 60;
        public void OpenInBrowser(string address) => Pages.Add(address);
        public bool CanShake => false;
        public void Shake(float strength, int duration) { }
    }

    readonly string data = Directory.CreateTempSubdirectory("vorlane").FullName;
    readonly SeenWindow window = new();
    readonly TestGame game;

    public SdkWrapperTests() => game = new TestGame(new Platform { Storage = new Storage(data), Window = window });

    public void Dispose()
    {
        game.Dispose();
        Directory.Delete(data, true);
    }

    string Written(string file) => File.ReadAllText(Path.Combine(data, "Sdk", file + ".txt"));

    // A missing function would log an error.
    [Theory]
    [InlineData(typeof(NuvaLogin))]
    [InlineData(typeof(NuvaCrash))]
    [InlineData(typeof(NuvaReport))]
    [InlineData(typeof(NuvaSensitive))]
    [InlineData(typeof(NuvaTools))]
    [InlineData(typeof(NuvaWebView))]
    [InlineData(typeof(SkarnCore))]
    [InlineData(typeof(SkarnGameLog))]
    [InlineData(typeof(SkarnSDKLog))]
    [InlineData(typeof(OneTraceService))]
    [InlineData(typeof(Wenro.Quillet))]
    [InlineData(typeof(NuvaAccountService))]
    [InlineData(typeof(NuvaCrashService))]
    [InlineData(typeof(NuvaExtendService))]
    [InlineData(typeof(NuvaFriendService))]
    [InlineData(typeof(NuvaNoticeService))]
    [InlineData(typeof(NuvaPushService))]
    [InlineData(typeof(NuvaReportService))]
    [InlineData(typeof(NuvaToolsService))]
    [InlineData(typeof(NuvaWebViewService))]
    public void EverySdkFunctionHasAnImplementation(Type service)
    {
        CallAll(service);
        Assert.DoesNotContain(game.Messages, entry => entry.Severity >= Severity.Error);
    }

    static void CallAll(Type service)
    {
        object? instance = service.IsSealed && service.IsAbstract ? null : Activator.CreateInstance(service);
        var all = service.GetMethods(BindingFlags.Public | BindingFlags.Static | BindingFlags.Instance | BindingFlags.DeclaredOnly)
            .Where(method => !method.IsSpecialName && !method.IsGenericMethod && !method.Name.StartsWith("on", StringComparison.OrdinalIgnoreCase));
        foreach (var method in all) method.Invoke(instance, [.. method.GetParameters().Select(parameter => Sample(parameter.ParameterType))]);
    }

    static object? Sample(Type type) => type == typeof(string) ? "1" : type.IsInterface || type.IsArray ? null : Activator.CreateInstance(type);

    [Fact]
    public void FailureToWriteBreadcrumbsIsReportedOnce()
    {
        Directory.CreateDirectory(data + "/Sdk/Breadcrumbs.txt");
        for (int i = 0; i < 3; i++) NuvaCrash.LogInfo(NuvaCrashLevel.FizzetLogLevelInfo, "Tests", "crumb");
        Assert.Equal(1, game.TakeErrors());
    }

    // Functions that need other people or a phone answer as well, each with its own event.
    [Fact]
    public void UnsupportedSdkFunctionsReportNotSupported()
    {
        var refused = new List<int>();
        void Hear(NuvaBaseRet ret)
        {
            Assert.Equal(NuvaError.NOT_SUPPORT, ret.RetCode);
            refused.Add(ret.MethodNameId);
        }
        NuvaAccount.AccountEvent += Hear;
        NuvaPxView.PxViewRetEvent += Hear;
        NuvaFriend.FriendRetEvent += Hear;
        NuvaFriend.QuereyFriendEvent += Hear;
        NuvaGroup.GroupRetEvent += Hear;
        NuvaLBS.LBSLocationRetEvent += Hear;
        NuvaLBS.LBSRetEvent += Hear;
        NuvaLBS.LBSRelationRetEvent += Hear;
        NuvaLBS.LBSIPInfoRetEvent += Hear;
        NuvaNotice.NoticeRetEvent += Hear;
        NuvaPush.PushBaseRetEvent += Hear;
        NuvaPush.PushNotificationEvent += Hear;
        NuvaGame.GameBaseRetEvent += Hear;
        NuvaExtend.ExtendRetEvent += Hear;
        NuvaMessageCenter.Instance.Init();
        foreach (var service in (Type[])[typeof(NuvaAccount), typeof(NuvaPxView), typeof(NuvaFriend), typeof(NuvaGroup), typeof(NuvaLBS),
            typeof(NuvaNotice), typeof(NuvaPush), typeof(NuvaGame), typeof(NuvaExtend)]) CallAll(service);
        game.Frames(100);
        int[] expected = [211, 212, 213, 214, 311, 312, 313, 314, 315, 316, 317, 318, 319, 511, 512, 513, 514, 515, 516, 520, 521, 611,
            711, 712, 713, 714, 715, 1111, 1211, 1212, 1213, 1214, 1311, 1312, 1313, 1315, 1316, 1317, 1318, 1411, 1412, 1413, 1415, 1416, 1417];
        Assert.Equal(expected, refused.Order());
        Assert.Equal(-1, NuvaPxView.CreatePxView());
    }

    [Fact]
    public void PersonalDataAndPasswordsAreNotLogged()
    {
        const string secret = "somebody";
        NuvaAccount.ResetPassword("Mail", 1, secret, secret, secret, 1, 4711, "zh", "86", secret);
        NuvaFriend.Share(new() { User = secret, Title = "a picture" }, "Zuvo");
        NuvaGroup.RemindToBindGroup("union", "zone", "role", "name", secret, "leader", "");
        NuvaPush.SetAccount("Push", secret);
        NuvaMessageCenter.ParaseDelegate(new RetArgsWrapper(1213, $$"""{"personList":[{"openid":"{{secret}}","distance":2.5,"city":"Harbour"}]}"""));
        NuvaFriend.Share(null, "Zuvo");
        Assert.Equal(2, game.TakeErrors()); // nobody listens for people nearby, and the last call shares nothing
        Assert.DoesNotContain(game.Messages, entry => entry.Text.Contains(secret) || entry.Text.Contains("4711"));
        Assert.Contains(game.Messages, entry => entry.Text.Contains("a picture"));
        Assert.Contains(game.Messages, entry => entry.Text.Contains("Harbour"));
    }

    [Fact]
    public void BreadcrumbsAndReportsAreWrittenToTheDataFolder()
    {
        NuvaCrash.LogInfo(NuvaCrashLevel.FizzetLogLevelInfo, "GamePlay", "EnterLevel:1_Guide,0\nforged");
        NuvaReport.ReportEvent("TooEarly", [], "", true);
        NuvaReport.Init("Glimmet");
        NuvaReport.ReportEvent("LevelStart", new() { ["openid"] = "somebody", ["name"] = "墨" }, "", true);
        Assert.Matches(@"^\d{4}-\d\d-\d\d \d\d:\d\d:\d\d\.\d{3} Info GamePlay: EnterLevel:1_Guide,0\n    forged\n$", Written("Breadcrumbs"));
        Assert.DoesNotContain("TooEarly", Written("Reports"));
        Assert.EndsWith("""LevelStart {"openid":"","name":"\u58a8"}""" + "\n", Written("Reports"));
        Assert.DoesNotContain(game.Messages, entry => entry.Text.Contains("somebody"));
    }

    [Fact]
    public void CrashReportIncludesWhatTheGameAdds()
    {
        int own = Environment.CurrentManagedThreadId, asked = own;
        NuvaCrash.CrashBaseRetEvent += _ => "first";
        NuvaCrash.CrashBaseRetEvent += _ =>
        {
            asked = Environment.CurrentManagedThreadId;
            return "last";
        };
        NuvaMessageCenter.Instance.Init();
        NuvaCrash.SetCrashCallback();
        NuvaCrash.ReportException(1, "Broken", "why", "where", new() { ["level"] = "3" });
        Assert.NotEqual(own, asked);
        Assert.EndsWith("1 Broken: why\n    where\n    {\"level\":\"3\"}\n    last\n    last\n", Written("Crashes"));
    }

    [Fact]
    public void SdkConfigurationIsReadFromItsFileAndCanBeChanged()
    {
        Assert.Equal(5, NuvaTools.GetConfig("NUMBER", 5));
        game.App.Platform.Storage.Write("Plugins/Android/assets/NuvaConfig.ini", "# NUMBER\nNUMBER = 7 = x\r\nON=1\nTRUE=true\n");
        Assert.Equal((7, true, false, "none"),
            (NuvaTools.GetConfig("NUMBER", 5), NuvaTools.GetConfig("ON", false), NuvaTools.GetConfig("TRUE", true),
                NuvaTools.GetConfig("MISSING", "none")));
        Assert.True(NuvaTools.UpdateConfig(new() { ["NUMBER"] = "8" }));
        Assert.Equal(8, NuvaTools.GetConfig("NUMBER", 5));
    }

    [Fact]
    public void WebViewOpensOnlyWebAddressesAndTheGamesOwnPages()
    {
        using var real = new App(new ContentLibrary(ContentFolder.Locate()), new Platform { Window = window });
        foreach (string address in (string[])["link03.html", "https://example.org/a b", "../README.md", "/etc/passwd",
            "file:///etc/passwd", "missing.html"])
            NuvaWebView.OpenUrl(address, NuvaWebViewOrientation.Auto, false, true, "", false);
        Assert.Equal([new Uri(Path.Combine(ContentFolder.Locate(), "pages/link03.html")).AbsoluteUri, "https://example.org/a%20b"], window.Pages);
    }

    [Fact]
    public void RemoteConfigReturnsDefaultsWithoutAServer()
    {
        var config = RemoteConfig.Instance;
        Assert.Equal((-3, 9_000_000_000, true, .25, "剑"),
            (config.GetInt("a", -3), config.GetLong("b", 9_000_000_000), config.GetBool("c", true), config.GetDouble("d", .25),
                config.GetString("e", "剑")));
        string cut = config.GetString("long", new string('剑', 1000));
        Assert.Equal(new string('剑', 426), cut); // only whole characters, in 1280 bytes
    }

    [Fact]
    public void RemoteConfigRefreshNotifiesListeners()
    {
        string heard = "";
        RemoteConfig.RemoteConfigRefreshedEvent += keys => heard += keys;
        game.App.Platform.Storage.Write("Sdk/RemoteConfig.txt", "souls = 7\nshare=.5\nopen = true\n");
        Assert.True(SkarnCore.Instance.SetRemoteConfigUrl("anywhere"));
        Assert.Equal("", heard);
        game.Frames(10);
        var config = RemoteConfig.Instance;
        Assert.Equal(("souls,share,open", 7, .5, true, "7"),
            (heard, config.GetInt("souls", 1), config.GetDouble("share", 1), config.GetBool("open", false), config.GetString("souls", "")));
    }
}
