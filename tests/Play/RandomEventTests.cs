using static Vorlane.CommonEvent;

namespace Vorlane.Tests;

/// <summary>Lets random events happen at any moment while a bot plays: pauses, deaths, exits, other levels and restarts.</summary>
[Trait("Speed", "Slow")]
public sealed class RandomEventTests
{
    const int Length = 60 * 60, LongestChange = 60 * 15, Rest = 120;

    [Theory]
    [InlineData(1), InlineData(2), InlineData(3), InlineData(4), InlineData(5), InlineData(6), InlineData(7), InlineData(8)]
    public void RandomEventsDuringPlayNeverCauseErrorsOrDeadEnds(uint seed)
    {
        List<string> errors = [];
        using var run = new GameSession(LaunchOptions.Parse("--level", "1_Guide:2", "--seed", $"{seed}"), new Platform());
        run.App.Journal.Written += entry => { if (entry.Severity >= Severity.Error) errors.Add($"frame {run.App.Clock.Frame}: {entry.Text}"); };
        var (bot, random) = (new Bot(run.App, seed), new RandomSource(seed));
        int nowhere = 0;
        bool hasBegun = false;
        for (int frame = 0; frame < Length; frame++)
        {
            bot.Frame();
            run.RunFrame();
            bool isHome = run.App.Scenes.Active.Name == ScreenManager.Hall;
            nowhere = isHome || GamePlay.instance?.fsm is not null ? 0 : nowhere + 1;
            Assert.True(nowhere < LongestChange, $"Neither a level nor the title has been open since frame {frame - nowhere}");
            hasBegun &= isHome; // a level that was chosen must load first
            if (hasBegun || !random.Chance(1f / Rest)) continue;
            if (hasBegun = isHome) HallSceneMain.StartAt("1_Guide", random.Range(0, 10));
            else DoAnything(random);
        }
        Assert.Equal([], errors);
    }

    static void DoAnything(RandomSource random)
    {
        GameManager.Instance.SetNextJumpLevel(ChapterType.None, "", random.Range(0, 10));
        (ID id, object data) = random.Range(0, 7) switch
        {
            0 => (ID.onPauseGame, true),
            1 => (ID.onHeroDieReq, HeroDeathType.Bullet),
            2 => (ID.onExitGame, ExitGameReason.PlayerLeave),
            3 => (ID.onExitGame, ExitGameReason.ReloadScene),
            4 => (ID.onLevelFinish, new LevelFinishParam(IsLevelSuccess: true, IsLoadSpecifyLevel: true)),
            5 => (ID.onLevelFinish, new LevelFinishParam(IsLevelSuccess: false, IsLoadSpecifyLevel: false)),
            _ => (ID.onPauseGame, (object)false),
        };
        new EventHelper().fireEvent(id, data);
    }
}
