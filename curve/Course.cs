using Vorlane.Tests;

namespace Vorlane.Curve;

sealed record Rules(string Player, int Step, int Health, int Souls, HeroSkillType Art, bool IsMiser);

/// A run through the story, or through one level.
static class Course
{
    /// How many falls, or seconds in one step of a script, are enough: then somebody who cannot be hurt takes over, so that the run goes on.
    const int MostFalls = 6, MostSeconds = 240;

    const int Longest = 3 * 3600;

    public static Watch Play(Rules rules, string? place, uint seed)
    {
        using var run = new Run(Launch.Parse("--level", place ?? "1_Guide:0", "--seed", $"{seed}"), new Platform());
        var watch = new Watch();
        bool isClumsy = rules.Player is "late" or "brisk" or "flick";
        var person = new Person(run.App, seed)
        {
            Late = isClumsy ? .4f : 0, Misses = isClumsy ? 1 / 3f : 0,
            IsBrisk = rules.Player == "brisk", Flicks = rules.Player == "flick", Wild = rules.Player == "wild",
            Art = rules.Art, Spends = !rules.IsMiser, Insists = rules.Health > 0 || place is not null,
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
            bool isStuck = watch.Falls >= MostFalls || frame - since > MostSeconds * 60;
            if (isStuck && place is not null) break;
            if (isStuck) (GameManager.Instance.IsInvincible, person.Wild) = (true, false);
            if (frame - since > 3 * MostSeconds * 60) // not even he gets on
            {
                var left = GamePlay.instance?.enemyManager.getEnemySet().Select(static enemy => $"{enemy.Object} at {enemy.Object.Position2D}") ?? [];
                Console.Error.WriteLine($"seed {seed} hangs in {watch.Place}: {task}; left: {string.Join(", ", left)}");
                break;
            }
        }
        return watch;
    }

    static void Begin(Rules rules, Person person, bool isNew)
    {
        var user = UserDataManager.Instance;
        if (user.GetUserInfo()!.gameDiffLevel != (UserDataManager.DiffLevel)rules.Step) user.SetDifficulty((UserDataManager.DiffLevel)rules.Step);
        if (!isNew) return;
        (GameManager.Instance.IsInvincible, person.Wild) = (false, rules.Player == "wild");
        person.Spend();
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
