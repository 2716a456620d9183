namespace Vorlane.Tests;

static class BotRuns
{
    const int MostHours = 3; // the whole story takes about one hour

    /// <summary>
    /// Lets the bot play until <paramref name="isOver"/>, and prints time and health at each task of the scripts. Fails if a task takes
    /// longer than <paramref name="mostSeconds"/>.
    /// </summary>
    public static void Play(this Bot bot, GameSession run, Xunit.Abstractions.ITestOutputHelper output, int mostSeconds, Func<bool> isOver)
    {
        SceneObject? task = null;
        for (int since = run.App.Clock.Frame; !isOver();)
        {
            bot.Frame();
            run.RunFrame();
            if (GamePlay.instance?.taskManager?.getCurTask()?.Object is { } next && next != task)
            {
                (task, since) = (next, run.App.Clock.Frame);
                (bot as CampaignBot)?.SpendSouls();
                output.WriteLine($"{since / 60} s, health {GamePlay.instance.hero?.curHealth}: {task}");
            }
            Assert.True(run.App.Clock.Frame - since < mostSeconds * 60, $"The bot has been stuck for {mostSeconds} seconds at the task {task}");
            Assert.True(run.App.Clock.Frame < MostHours * 3600 * 60,
                $"The bot has played for {MostHours} hours without reaching the end, and is now at the task {task}");
        }
    }
}
