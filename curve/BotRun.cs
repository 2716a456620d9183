using Vorlane.Tests;

namespace Vorlane.Curve;

/// <summary>
/// How the bot plays, as the command line says: its style, the difficulty, the percentage of health at the start of each level (0 leaves it
/// as it is), its sword souls, the skill that it uses besides strokes, and whether it spends no souls.
/// </summary>
sealed record RunOptions(string Player, int Difficulty, int Health, int Souls, HeroSkillType Art, bool IsMiser);

/// <summary>Lets a bot play the story, or a single level.</summary>
static class BotRun
{
    /// <summary>
    /// After so many deaths, or seconds in one task of a script, the hero can't be hurt any more, so that the run goes on.
    /// </summary>
    const int MaxFalls = 6, MaxSeconds = 240;

    const int Longest = 3 * 3600;

    public static RunRecorder Play(RunOptions rules, string? place, uint seed)
    {
        using var run = new GameSession(LaunchOptions.Parse("--level", place ?? "1_Guide:0", "--seed", $"{seed}"), new Platform());
        var watch = new RunRecorder();
        bool isClumsy = rules.Player is "late" or "brisk" or "flick";
        var person = new CampaignBot(run.App, seed)
        {
            ReactionTime = isClumsy ? .4f : 0, MissRate = isClumsy ? 1 / 3f : 0,
            IsBrisk = rules.Player == "brisk", Flicks = rules.Player == "flick", IsRandom = rules.Player == "wild",
            SpecialSkill = rules.Art, SpendsSouls = !rules.IsMiser, AlwaysRetries = rules.Health > 0 || place is not null,
        };
        SceneObject? task = null;
        for (int since = 0; run.App.Clock.Frame < Longest * 60;)
        {
            person.Frame();
            run.Frame();
            int frame = run.App.Clock.Frame;
            if (place is null ? frame > 900 && run.App.Scenes.Active.Name == ScreenManager.Hall : watch.Tries.Count > 0
                && watch.Tries.First().Value[^1].IsWon) break;
            if (watch.Frame())
            {
                if (frame < 900 && rules.Souls > 0) Give(rules.Souls);
                Begin(rules, person, isNew: watch.Falls == 0);
                since = frame;
            }
            if (GamePlay.instance?.taskManager?.getCurTask()?.Object is { } present && present != task) (task, since) = (present, frame);
            bool isStuck = watch.Falls >= MaxFalls || frame - since > MaxSeconds * 60;
            if (isStuck && place is not null) break;
            if (isStuck) (GameManager.Instance.IsInvincible, person.IsRandom) = (true, false);
            if (frame - since > 3 * MaxSeconds * 60) // stuck although the hero can't be hurt
            {
                var left = GamePlay.instance?.enemyManager.getEnemySet().Select(static enemy => $"{enemy.Object} at {enemy.Object.Position2D}") ?? [];
                Console.Error.WriteLine($"seed {seed} hangs in {watch.Place}: {task}; left: {string.Join(", ", left)}");
                break;
            }
        }
        return watch;
    }

    static void Begin(RunOptions rules, CampaignBot person, bool isNew)
    {
        var user = UserDataManager.Instance;
        if (user.GetUserInfo()!.gameDiffLevel != (UserDataManager.DiffLevel)rules.Difficulty)
            user.SetDifficulty((UserDataManager.DiffLevel)rules.Difficulty);
        if (!isNew) return;
        (GameManager.Instance.IsInvincible, person.IsRandom) = (false, rules.Player == "wild");
        person.SpendSouls();
        if (rules.Souls > 0 && user.IsSoulDiskActive())
            HeroSkillManager.Instance.CurrentAccumulateDamage = ConfigManager.Instance.CommonConfig.SoulDiskFullNum;
        if (rules.Health == 0 || GamePlay.instance!.hero is not { } hero) return;
        hero.ReinitHealth(hero.MaxHealth * rules.Health / 100);
        GameManager.Instance.HeroHealthCache = hero.curHealth;
    }

    static void Give(int souls)
    {
        (UserDataManager.Instance.SwordSoul, UserDataManager.Instance.TotalSoul) = (souls, souls);
        new EventHelper().fireEvent(CommonEvent.ID.OnUnlockSwordSoul);
        UserDataManager.Instance.GetUserInfo()!.IsUnlockSoulDisk = true;
    }
}
