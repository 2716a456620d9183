namespace Vorlane.Curve;

/// <summary>One attempt at a level: how it went, and what the enemies did.</summary>
sealed class Attempt
{
    /// <summary>Whether the level was won.</summary>
    public bool IsWon;

    /// <summary>True if the bot had failed so often that the hero couldn't be hurt any more.</summary>
    public bool WasInvincible;

    /// <summary>Length in frames.</summary>
    public int Frames;

    /// <summary>The hero's health at the beginning, and the health that she lost.</summary>
    public int Health, Lost;

    /// <summary>Balls of energy that were left at the end.</summary>
    public int Energy;

    /// <summary>The longest time without enemies, in frames.</summary>
    public int LongestQuiet;

    /// <summary>Frames in which there were enemies, and the number of enemies, added up over these frames.</summary>
    public int FightFrames, EnemyFrames;

    /// <summary>The level's own name. Empty if there is none.</summary>
    public string Name = "";

    /// <summary>Names of the clips and skills of enemies that were seen, and of their weapons, which begin with an asterisk.</summary>
    public readonly HashSet<string> EnemyActions = [];
}

/// <summary>Records each attempt at each level of a run.</summary>
sealed class RunRecorder
{
    /// <summary>The attempts at each level, in the order of the story. Test scenes come last.</summary>
    public readonly SortedDictionary<(ChapterType, int Scene, string Name, int Level), List<Attempt>> Attempts = [];

    /// <summary>Frames without gameplay after which a level counts as won.</summary>
    const int LongestPause = 120;

    Attempt now = new();
    int health, quietFrames, pausedFrames;
    bool wasDefeated;

    /// <summary>The current level.</summary>
    public (ChapterType, int Scene, string Name, int Level) Level { get; private set; }

    /// <summary>How often the hero has died in the current level.</summary>
    public int Deaths => Attempts.GetValueOrDefault(Level)?.Count(static attempt => !attempt.IsWon) ?? 0;

    /// <summary>Records a frame. Returns true if a level has begun, or begun again.</summary>
    public bool Frame()
    {
        var panels = App.Current.Find<UIPanelManager>();
        bool isDefeated = panels?.PanelStack.Any(static panel => panel is UI_GameFailPanel) == true;
        if (isDefeated && !wasDefeated) End(isWon: false);
        wasDefeated = isDefeated;
        if (isDefeated || GamePlay.instance is not { } game || !game.isInPlayState() || game.hero is not { hasInit: true } hero)
        {
            if (!isDefeated && ++pausedFrames > LongestPause) End(isWon: true); // this was the last level of its scene
            return false;
        }
        pausedFrames = 0;
        var chapter = GameManager.Instance.CurJumpLevel.ChapterType;
        string scene = App.Current.Scenes.Active.Name;
        int index = chapter == ChapterType.None ? 99 : ConfigManager.Instance.GetSceneIndex(chapter, scene);
        var level = (chapter, index, scene, game.levelManager.curLevelIdx);
        bool begins = level != Level || now.Frames == 0;
        if (begins)
        {
            if (now.Frames > 0) End(isWon: true);
            (Level, health, now.Health) = (level, hero.curHealth, hero.curHealth);
            now.Name = LevelNames.InScene(scene).ElementAtOrDefault(level.curLevelIdx) ?? "";
        }
        Record(game, hero);
        return begins;
    }

    void Record(GamePlay game, Hero hero)
    {
        now.Frames++;
        now.Lost += Math.Max(0, health - hero.curHealth);
        health = hero.curHealth;
        now.WasInvincible = GameManager.Instance.IsInvincible; // still true in the first frame of the next level
        now.Energy = game.heroSkillManager?.getCurEnergyNum() ?? 0;
        int enemies = game.enemyManager.getEnemySet().Count(static enemy => enemy.canBeAimingAt);
        if (now.Frames % 6 == 0) RecordActions(game);
        if (enemies > 0) (now.FightFrames, now.EnemyFrames, quietFrames) = (now.FightFrames + 1, now.EnemyFrames + enemies, 0);
        else now.LongestQuiet = Math.Max(now.LongestQuiet, ++quietFrames);
    }

    // Records the clips that enemies play, and their weapons in flight.
    void RecordActions(GamePlay game)
    {
        foreach (var enemy in game.enemyManager.getEnemySet())
        {
            foreach (var figure in enemy.Object.GetAllInChildren<Figure>())
                for (int track = 0; track <= (int)HellSuppresserSkill.Palm; track++)
                    if (figure.Playing(track)?.Clip is { } clip)
                        now.EnemyActions.Add(figure.Object.GetInParents<BaseEnemy>() is { } part && part != enemy
                            ? $"{part.Object.Name}.{clip}" : clip);
            foreach (var skill in enemy.Object.GetAllInChildren<SwordMaster.BossSkill>())
                if (skill.isAttacking) now.EnemyActions.Add($"{skill.skillName}");
        }
        foreach (var weapon in game.enemyWeaponManager.GetEnemyWeaponSet())
            if (weapon is BaseWeapon { Object.ActiveInHierarchy: true, weaponType: not WeaponType.None } flying)
                now.EnemyActions.Add("*" + flying.weaponType);
    }

    void End(bool isWon)
    {
        if (now.Frames == 0) return;
        if (!Attempts.TryGetValue(Level, out var attempts)) Attempts[Level] = attempts = [];
        now.IsWon = isWon;
        attempts.Add(now);
        (now, quietFrames) = (new(), 0);
    }
}
