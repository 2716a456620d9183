using System.Reflection;
using Skarn;
using Skarn.Nuva;

namespace Vorlane.Tests;

public sealed class SdkWrapperTests : IDisposable
{
    sealed class SeenWindow : IWindow
    {
        public readonly List<string> Pages = [];
        public bool IsFullScreen { get; set; }
        public void Browse(string address) => Pages.Add(address);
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

    /// A missing entry leaves an error line, a wrong order of arguments a fault.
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
    public void EveryOperationIsAnswered(Type service)
    {
        object? instance = service.IsSealed && service.IsAbstract ? null : Activator.CreateInstance(service);
        var all = service.GetMethods(BindingFlags.Public | BindingFlags.Static | BindingFlags.Instance | BindingFlags.DeclaredOnly)
            .Where(method => !method.IsSpecialName && !method.IsGenericMethod && !method.Name.StartsWith("on", StringComparison.OrdinalIgnoreCase));
        foreach (var method in all) method.Invoke(instance, [.. method.GetParameters().Select(parameter => Sample(parameter.ParameterType))]);
        Assert.DoesNotContain(game.Messages, entry => entry.Severity >= Severity.Error);
    }

    static object Sample(Type type) => type == typeof(string) ? "x" : Activator.CreateInstance(type)!;

    [Fact]
    public void BreadcrumbsAndReportsAreReadInTheDataFolder()
    {
        NuvaCrash.LogInfo(NuvaCrashLevel.FizzetLogLevelInfo, "GamePlay", "EnterLevel:1_Guide,0\nforged");
        NuvaReport.ReportEvent("LevelStart", new() { ["openid"] = "somebody", ["name"] = "墨" }, "", true);
        Assert.Matches(@"^\d{4}-\d\d-\d\d \d\d:\d\d:\d\d\.\d{3} Info GamePlay: EnterLevel:1_Guide,0\n    forged\n$", Written("Breadcrumbs"));
        Assert.EndsWith("""LevelStart {"openid":"","name":"\u58a8"}""" + "\n", Written("Reports"));
        Assert.DoesNotContain(game.Messages, entry => entry.Text.Contains("somebody"));
    }

    [Fact]
    public void ACrashReportAsksTheGameWhatItHasToAdd()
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
    public void ConfigurationComesFromItsFileAndCanBeChanged()
    {
        Assert.Equal(5, NuvaTools.GetConfig("NUMBER", 5));
        game.App.Platform.Storage.Write("Plugins/Android/assets/NuvaConfig.ini", "# NUMBER\nNUMBER = 7 = x\r\nON=1\nTRUE=true\n");
        Assert.Equal((7, true, false, "none"),
            (NuvaTools.GetConfig("NUMBER", 5), NuvaTools.GetConfig("ON", false), NuvaTools.GetConfig("TRUE", true), NuvaTools.GetConfig("MISSING", "none")));
        Assert.True(NuvaTools.UpdateConfig(new() { ["NUMBER"] = "8" }));
        Assert.Equal(8, NuvaTools.GetConfig("NUMBER", 5));
    }

    [Fact]
    public void OnlyPagesAreOpened()
    {
        using var real = new App(new Library(ContentFolder.Locate()), new Platform { Window = window });
        foreach (string address in (string[])["link03.html", "https://example.org/a b", "../README.md", "/etc/passwd", "file:///etc/passwd", "missing.html"])
            NuvaWebView.OpenUrl(address, NuvaWebViewOrientation.Auto, false, true, "", false);
        Assert.Equal([new Uri(Path.Combine(ContentFolder.Locate(), "pages/link03.html")).AbsoluteUri, "https://example.org/a%20b"], window.Pages);
    }

    [Fact]
    public void RemoteValuesAreTheirDefaults()
    {
        var config = RemoteConfig.Instance;
        Assert.Equal((-3, 9_000_000_000, true, .25, "剑"),
            (config.GetInt("a", -3), config.GetLong("b", 9_000_000_000), config.GetBool("c", true), config.GetDouble("d", .25), config.GetString("e", "剑")));
        string cut = config.GetString("long", new string('剑', 1000));
        Assert.Equal(new string('剑', 426), cut); // whole letters in 1280 bytes
    }
}
