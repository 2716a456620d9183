namespace Vorlane.Tests;

static class BotRuns
{
    const int MostHours = 3; // the whole story takes about one

    /// Tells how the bot fares in each task of the scripts. mostSeconds: for one; whoever takes longer hangs.
    public static void Play(this Bot bot, Run run, Xunit.Abstractions.ITestOutputHelper output, int mostSeconds, Func<bool> isOver)
    {
        SceneObject? task = null;
        for (int since = run.App.Clock.Frame; !isOver();)
        {
            bot.Frame();
            run.Frame();
            if (GamePlay.instance?.taskManager?.getCurTask()?.Object is { } next && next != task)
            {
                (task, since) = (next, run.App.Clock.Frame);
                (bot as Person)?.Spend();
                output.WriteLine($"{since / 60} s, health {GamePlay.instance.hero?.curHealth}: {task}");
            }
            Assert.True(run.App.Clock.Frame - since < mostSeconds * 60, $"hangs in {task}");
            Assert.True(run.App.Clock.Frame < MostHours * 3600 * 60, $"goes round and round, now in {task}");
        }
    }
}
