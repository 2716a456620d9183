using System.Text;

namespace Vorlane.Tests;

public sealed class LogTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("vorlane").FullName;

    public void Dispose() => Directory.Delete(folder, true);

    [Fact]
    public void DailyLogFileHoldsEveryEntryOnceAfterRepeatedPauses()
    {
        string home = Path.Combine(folder, "home");
        using var game = new TestGame(new Platform { Storage = new Storage(home) });
        _ = GameManager.Instance; // GameManager saves the log when the game is paused
        YelvikDebug.Log("too small to be kept");
        YelvikDebug.LogInfo("first 墨");
        File.WriteAllText(home, "in the way");
        game.App.SetPaused(true);
        Assert.Equal(1, game.TakeErrors());

        File.Delete(home);
        game.App.SetPaused(true);
        YelvikDebug.LogInfo("second");
        game.App.SetPaused(true);
        string log = Directory.GetFiles(home, "*_log.log").Single();
        Assert.Equal(Encoding.Unicode.GetBytes("first 墨\nsecond\n"), File.ReadAllBytes(log));

        File.WriteAllBytes(log, new byte[10485761]); // one byte too large, so the file is started again
        YelvikDebug.LogInfo("third");
        game.App.SetPaused(true);
        Assert.Equal(Encoding.Unicode.GetBytes("third\n"), File.ReadAllBytes(log));
    }

    [Fact]
    public void ConsoleLogIsWrittenOnlyWhenSwitchedOn()
    {
        using var game = new TestGame();
        ZLog.error("nobody", "listens");
        ZLog.settings.isLogOn = true;
        ZLog.error("a", "b");
        ZLog.log("not of this level");
        ZLog.ErrorFormat("{0} {1}", "one argument is missing");
        Assert.Equal(["Z|0.000| <color=red>a b </color>", "Z|0.000| <color=red>{0} {1}</color>"], game.Messages.Select(entry => entry.Text));
        Assert.Equal(2, game.TakeErrors());
    }
}
