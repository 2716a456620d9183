using Vorlane.Tests;

namespace Vorlane.Curve;

/// <summary>
/// How the bots play, as the command line says. Player: how they draw. Health: percentage at the beginning of each level, or 0 for no change.
/// Souls: number of sword souls at the beginning. Skill: the only skill besides strokes, or none for all. IsMiser: they spend no souls.
/// </summary>
sealed record RunOptions(string Player, int Difficulty, int Health, int Souls, HeroSkillType Skill, bool IsMiser);

/// <summary>Lets a bot play the story, or a single level.</summary>
static class BotRun
{
    // After so many deaths in a level, or seconds in one task of a script, a run of the story goes on with a hero who can't be hurt.
    const int MaxDeaths = 6, MaxTaskSeconds = 240;

    const int MaxRunSeconds = 3 * 3600; // in simulated time

    /// <summary>Plays a level until it is won or the bot is stuck, or the whole story if <c>level</c> is null. Returns all attempts.</summary>
    public static RunRecorder Play(RunOptions options, string? level, uint seed)
    {
        using var run = new GameSession(LaunchOptions.Parse("--level", level ?? "1_Guide:0", "--seed", $"{seed}"), new Platform());
        var recorder = new RunRecorder();
        bool isClumsy = options.Player is "late" or "brisk" or "flick";
        var bot = new CampaignBot(run.App, seed)
        {
            ReactionTime = isClumsy ? .4f : 0, MissRate = isClumsy ? 1 / 3f : 0,
            IsBrisk = options.Player == "brisk", Flicks = options.Player == "flick", IsRandom = options.Player == "wild",
            SpecialSkill = options.Skill, SpendsSouls = !options.IsMiser, AlwaysRetries = options.Health > 0 || level is not null,
        };
        SceneObject? task = null;
        for (int since = 0; run.App.Clock.Frame < MaxRunSeconds * 60;)
        {
            bot.Frame();
            run.RunFrame();
            int frame = run.App.Clock.Frame;
            if (level is null ? frame > 900 && run.App.Scenes.Active.Name == ScreenManager.Hall : recorder.Attempts.Count > 0
                && recorder.Attempts.First().Value[^1].IsWon) break;
            if (recorder.Frame())
            {
                if (frame < 900 && options.Souls > 0) Give(options.Souls);
                Begin(options, bot, isNew: recorder.Deaths == 0);
                since = frame;
            }
            if (GamePlay.instance?.taskManager?.getCurTask()?.Object is { } present && present != task) (task, since) = (present, frame);
            bool isStuck = recorder.Deaths >= MaxDeaths || frame - since > MaxTaskSeconds * 60;
            if (isStuck && level is not null) break;
            if (isStuck) (GameManager.Instance.IsInvincible, bot.IsRandom) = (true, false);
            if (frame - since > 3 * MaxTaskSeconds * 60) // stuck although the hero can't be hurt
            {
                var left = GamePlay.instance?.enemyManager.getEnemySet().Select(static enemy => $"{enemy.Object} at {enemy.Object.Position2D}") ?? [];
                Console.Error.WriteLine($"The run with seed {seed} is stuck in {recorder.Level.Name}:{recorder.Level.Level}, at {task}. "
                    + $"Remaining enemies: {string.Join(", ", left)}");
                break;
            }
        }
        return recorder;
    }

    static void Begin(RunOptions options, CampaignBot bot, bool isNew)
    {
        var user = UserDataManager.Instance;
        if (user.GetUserInfo()!.gameDiffLevel != (UserDataManager.DiffLevel)options.Difficulty)
            user.SetDifficulty((UserDataManager.DiffLevel)options.Difficulty);
        if (!isNew) return;
        (GameManager.Instance.IsInvincible, bot.IsRandom) = (false, options.Player == "wild");
        bot.SpendSouls();
        if (options.Souls > 0 && user.IsSoulDiskActive())
            HeroSkillManager.Instance.CurrentAccumulateDamage = ConfigManager.Instance.CommonConfig.SoulDiskFullNum;
        if (options.Health == 0 || GamePlay.instance!.hero is not { } hero) return;
        hero.ReinitHealth(hero.MaxHealth * options.Health / 100);
        GameManager.Instance.HeroHealthCache = hero.curHealth;
    }

    static void Give(int souls)
    {
        (UserDataManager.Instance.SwordSoul, UserDataManager.Instance.TotalSoul) = (souls, souls);
        new EventHelper().fireEvent(CommonEvent.ID.OnUnlockSwordSoul);
        UserDataManager.Instance.GetUserInfo()!.IsUnlockSoulDisk = true;
    }
}
