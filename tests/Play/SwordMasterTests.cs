using Vorlane.SwordMaster;

namespace Vorlane.Tests;

/// <summary>Tests the fight against the old sword master.</summary>
public sealed class SwordMasterTests(Xunit.Abstractions.ITestOutputHelper output)
{
    const int MostSeconds = 600; // includes every restart after a death

    [Fact]
    public void BotCanDefeatTheSwordMasterWhoThenStays()
    {
        List<string> errors = [];
        using var run = new GameSession(LaunchOptions.Parse("--level", "SwordMaster", "--seed", "5"), new Platform());
        ZLog.settings.isLogOn = true;
        run.CollectErrors(errors);
        var bot = new Bot(run.App, 5);
        HashSet<string> arts = [];
        Vorlane.SwordMaster.SwordMaster? master = null;
        int health = 0, falls = 0;
        while (master is not { hasInit: true, isAlive: false } && run.App.Clock.Frame < MostSeconds * 60)
        {
            bot.Frame();
            run.RunFrame();
            if (GamePlay.instance?.hero?.curHealth == 0 && health > 0) falls++;
            health = GamePlay.instance?.hero?.curHealth ?? 0;
            master = run.App.Scenes.Find<Vorlane.SwordMaster.SwordMaster>();
            foreach (var art in master?.Object.GetAllInChildren<BossSkill>() ?? [])
                if (art.isAttacking) arts.Add(art.skillName.ToString());
            if (run.App.Clock.Frame % 600 == 0)
                output.WriteLine($"{run.App.Clock.Frame / 60} s: she {health}, he {master?.Object.Get<StatusHealth>()}");
        }
        output.WriteLine($"{run.App.Clock.Frame / 60} s, health {health}, fell {falls} times; {string.Join(", ", arts)}");
        Assert.False(master!.isAlive);
        Assert.True(master.Object.ActiveInHierarchy);
        Assert.Equal([], errors);
    }
}
