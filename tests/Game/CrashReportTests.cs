/*
 * Raises errors in a running game and reads back the crash report they leave in Sdk/Crashes.txt
 * below the data folder. Each test has a temporary folder of its own, so a report starts empty and
 * its first lines belong to the first error raised. Errors come in three ways: exceptions thrown
 * by components during a frame, entries in the journal, and direct calls of FizzetAgent. In the
 * checks, an entry's first line ends with type and message, and the stack trace follows in the
 * lines below.
 */
using Skarn.Nuva;

namespace Vorlane.Tests;

public sealed class CrashReportTests : IDisposable
{
    sealed class Broken(string what) : Component
    {
        protected override void Update() => throw new InvalidDataException(what);
    }

    readonly string data = Directory.CreateTempSubdirectory("vorlane").FullName;
    readonly TestGame game;

    public CrashReportTests()
    {
        game = new TestGame(new Platform { Storage = new Storage(data) });
        Nuva.Init();
    }

    public void Dispose()
    {
        // The errors were provoked on purpose, so they are taken out before the game ends. The
        // folder is deleted last, because the game's storage lies in it.
        game.TakeErrors();
        game.Dispose();
        Directory.Delete(data, true);
    }

    string Report => Path.Combine(data, "Sdk", "Crashes.txt");

    [Fact]
    public void ErrorOfEveryFrameIsReportedOnceWithItsLocation()
    {
        // A warning is below the level that is reported by default, so the file does not even
        // exist yet. CrashReportLevelCanBeLoweredToWarnings lowers that level.
        game.App.Journal.Warn("only a warning");
        Assert.False(File.Exists(Report));
        // Both components throw in each of the five frames, which makes ten exceptions. Still,
        // each of the two messages may stand in one line of the report only.
        game.Add(new Broken("torn paper"), new Broken("dry brush"));
        game.Frames(5);
        string[] lines = File.ReadAllLines(Report);
        Assert.EndsWith(" InvalidDataException: torn paper", lines[0]);
        Assert.Contains("CrashReportTests.Broken.Update()", lines[1]);
        Assert.All(["torn paper", "dry brush"], what => Assert.Single(lines, line => line.Contains(what)));
    }

    /// <summary>
    /// The frame number makes each message a new one, so comparing texts is not enough to recognise
    /// the repetition.
    /// </summary>
    sealed class Counting : Component
    {
        protected override void Update() => throw new InvalidDataException($"torn in frame {Time.Frame}");
    }

    [Fact]
    public void ErrorWithAChangingMessageLeavesRoomForOthersInTheReport()
    {
        game.Add(new Counting());
        game.Frames(200);
        // Of 200 different messages at most 50 may be written; the lower bound shows that the
        // error is not dropped altogether.
        Assert.InRange(File.ReadAllLines(Report).Count(static line => line.Contains("torn in frame")), 1, 50);
    }

    /// <summary>
    /// It has a method of its own so that the stack trace has a known first entry, followed by the
    /// test that called it.
    /// </summary>
    void Dry() => game.App.Journal.Error("the brush is dry");

    [Fact]
    public void ErrorIsReportedWithItsStackTrace()
    {
        Dry();
        string[] lines = File.ReadAllLines(Report);
        Assert.EndsWith(" EngineLogError: the brush is dry", lines[0]);
        Assert.StartsWith("    CrashReportTests.Dry () ", lines[1]);
        Assert.Contains("CrashReportTests.ErrorIsReportedWithItsStackTrace", lines[2]);
    }

    // The folder in which the game was built must not appear in a report.
    [Fact]
    public void CrashReportHidesTheFolderOfTheBuild()
    {
        FizzetAgent.ReportException("Torn", null,
            "at Vorlane.Hero.Fold() in C:\\home\\somebody\\src\\Game\\Hero\\Hero.cs:line 12\n at Vorlane.FizzetAgent.Any()");
        FizzetAgent.ReportException(null, "nothing", "");
        FizzetAgent.ReportException(null, null);
        Assert.Equal("    Hero.Fold() (at /src/Game/Hero/Hero.cs:12)", File.ReadAllLines(Report)[1]);
    }

    sealed class Listener : FizzetCallback
    {
        public string Heard = "";
        /// <summary>
        /// Texts are appended, so a message heard after the handler is gone would show as "ab".
        /// </summary>
        public override void OnApplicationLogCallbackHandler(string condition, string stackTrace, Severity type) => Heard += condition;
    }

    [Fact]
    public void LogListenersAreCalledUntilTheCrashAgentIsUnregistered()
    {
        using var next = new TestGame();
        next.Add(new FizzetInit());
        Assert.True(FizzetAgent.IsInitialized);
        var listener = new Listener();
        FizzetAgent.RegisterLogCallback(listener.OnApplicationLogCallbackHandler);
        next.App.Journal.Info("a");
        FizzetAgent._UnregisterExceptionHandler();
        next.App.Journal.Info("b");
        Assert.Equal("a", listener.Heard);
    }

    [Fact]
    public void ExceptionInALogListenerDoesNotPreventTheReport()
    {
        // The listener throws for each message it gets, yet the error that follows must reach the
        // file.
        FizzetAgent.RegisterLogCallback(static (_, _, _) => throw new InvalidDataException());
        Dry();
        Assert.Contains("the brush is dry", File.ReadAllText(Report));
    }

    [Fact]
    public void CrashReportDescribesTheDeviceOnce()
    {
        game.Add(new FizzetInit());
        Dry();
        FizzetAgent.ReportException("Torn", null, "");
        // Lines with " = " describe the device. Two errors are reported but 13 such lines are
        // found in total, so the second error does not repeat them.
        string[] reported = [.. File.ReadAllLines(Report).Where(line => line.Contains(" = "))];
        Assert.Equal(13, reported.Length);
        Assert.Contains(" ScreenSolution = ", reported[0]);
    }

    /// <summary>
    /// A plain text gets the type EngineLogError. After "Unhandled Exception:" the type is taken
    /// from the message without its namespace, so Far.Away.NoInkException becomes NoInkException. A
    /// trace inside the message is split at " at " into lines, without offset and file name.
    /// </summary>
    [Theory]
    [InlineData("the brush is dry", " EngineLogError: the brush is dry")]
    [InlineData("Unhandled Exception: Far.NoInkException: none left", " NoInkException: none left")]
    [InlineData("Unhandled Exception: Far.Away.NoInkException: none left at A.B () [0x00000] in <filename unknown>:0  at C.D ()",
        " NoInkException: none left", "    A.B ()", "    C.D ()")]
    public void CrashReportNamesTypeMessageAndStackOfAnError(string message, string first, params string[] trace)
    {
        game.App.Journal.Error(message);
        string[] lines = File.ReadAllLines(Report);
        Assert.EndsWith(first, lines[0]);
        // Cases without an expected trace skip this, as their messages contain none to compare
        // with.
        if (trace.Length > 0) Assert.Equal(trace, lines[1..].Select(line => line.TrimEnd()));
    }

    [Fact]
    public void CrashReportLevelCanBeLoweredToWarnings()
    {
        // Level 2 lets warnings through, which are then written with a type of their own,
        // EngineLogWarning.
        NuvaCrash.SetAutoReportLogLevel(2);
        game.App.Journal.Warn("a crack in the seal");
        Assert.Contains("EngineLogWarning: a crack in the seal", File.ReadAllText(Report));
    }

    static void Fold(string paper) => throw new InvalidDataException(paper);

    [Fact]
    public void HandledExceptionsCanBeReportedByHand()
    {
        try
        {
            Fold("torn paper");
        }
        catch (InvalidDataException fault)
        {
            FizzetAgent.ReportException(fault, "while folding");
        }
        // The braces must arrive unchanged, so the message may not be used as a format string on
        // its way to the file.
        FizzetAgent.ReportException("", "InkException: {0} drops left", "Brush.Dip()");
        string report = File.ReadAllText(Report);
        Assert.Matches(
            @"InvalidDataException: torn paper\s+\*\*\*while folding\s+CrashReportTests\.Fold \(String paper\) \(at .*CrashReportTests\.cs.\d+\)",
            report);
        Assert.Matches(@"InkException: \{0\} drops left\s+Brush\.Dip\(\)", report);
        // Exceptions reported by hand count as handled and do not ask the game to quit.
        Assert.False(game.App.IsQuitRequested);
    }

    [Fact]
    public void FirstUnhandledErrorQuitsTheGameIfConfigured()
    {
        FizzetAgent.ConfigAutoQuitApplication(true);
        game.App.Journal.Error("the brush is dry");
        // The first error has already requested the end of the game, so this one must no longer be
        // added to the report.
        game.App.Journal.Error("the paper burns");
        Assert.True(game.App.IsQuitRequested);
        Assert.Contains("the brush is dry", File.ReadAllText(Report));
        Assert.DoesNotContain("the paper burns", File.ReadAllText(Report));
    }
}
