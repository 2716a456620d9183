namespace Vorlane.Tests;

/// <summary>Tests what tells players' ears of danger, and for how long.</summary>
[Trait("Speed", "Slow")]
public sealed class TelegraphSoundTests
{
    const int Look = 60; // frames in which a telegraph has to be heard

    readonly TestSoundDevice device = new();
    readonly float[] heard = new float[Mixer.Rate / 60 * 2];

    GameSession Begin(string scene, int frames) =>
        new(LaunchOptions.Parse("--level", scene, "--frames", $"{frames}"), new Platform { SoundDevice = device });

    [Theory]
    [InlineData("Yard:0"), InlineData("Yard:4"), InlineData("Yard:6"), InlineData("Yard:10"), InlineData("Yard:13")]
    [InlineData("Swordsman"), InlineData("Monk")]
    public void EveryTelegraphIsAudible(string scene)
    {
        using var run = Begin(scene, 9000);
        GameManager.Instance.IsInvincible = true;
        var bot = new Bot(run.App, seed: 3);
        var began = new Dictionary<BaseActor, int>();
        int lastWarning = 0;
        while (!run.IsOver)
        {
            bot.Frame();
            run.RunFrame();
            if (device.Mixer is null || GamePlay.instance?.enemyManager is not { } enemies) continue;
            int now = run.App.Clock.Frame;
            device.Mixer.Render(heard);
            if (device.Mixer.Voices.Any(static voice => !voice.IsFree && voice.Sound!.Sound is { Warns: true, Name: not "Play_UI_Timetick" }))
                lastWarning = now;
            foreach (var enemy in enemies.getEnemySet())
            {
                if (enemy.Object.GetInChildren<StatusBar>() is not { Object.ActiveInHierarchy: true }) began.Remove(enemy);
                else if (began.TryAdd(enemy, now)) continue;
                else if (now == began[enemy] + Look)
                    Assert.True(lastWarning > began[enemy] - Look / 2, $"the telegraph of {enemy.Object} has no warning sound");
            }
        }
    }

    [Fact]
    public void HeartbeatPlaysUntilTheHeroDies()
    {
        using var run = Begin("Guardian", 500);
        void Frames(int count)
        {
            for (int i = 0; i < count; i++)
            {
                run.RunFrame();
                device.Mixer?.Render(heard);
            }
        }
        Frames(200);
        var bus = new EventHelper();
        bus.fireEventImmediately(CommonEvent.ID.OnLowHealth, true);
        Frames(30);
        Assert.Contains("Play_LowHealth", device.Playing);
        bus.fireEventImmediately(CommonEvent.ID.onHeroDieReq, HeroDeathType.Bullet);
        Frames(200);
        Assert.DoesNotContain("Play_LowHealth", device.Playing);
    }
}
