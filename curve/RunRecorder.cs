namespace Vorlane.Curve;

/// <summary>One try at a level: how it went, and which attacks the enemies used.</summary>
sealed class Try
{
    /// <summary>Whether the level was won, and whether the hero couldn't be hurt any more.</summary>
    public bool IsWon, WasInvincible;

    /// <summary>
    /// In this order: frames of the whole try, health at its beginning, health lost, energy left, the longest time without enemies, the
    /// time with enemies (both in frames), and the number of enemies, added up over all frames.
    /// </summary>
    public int Frames, Health, Lost, Energy, LongestQuiet, FightFrames, EnemyFrames;
    public string Name = "";

    /// <summary>Clips and weapons of enemies that were seen, by name.</summary>
    public readonly HashSet<string> Attacks = [];
}

/// <summary>Records each try at each level of a run.</summary>
sealed class RunRecorder
{
    /// <summary>The tries at each level, in the order of the story. Arenas come last.</summary>
    public readonly SortedDictionary<(ChapterType, int Scene, string Name, int Level), List<Try>> Tries = [];

    /// <summary>Frames without play after which a level counts as won.</summary>
    const int LongestPause = 120;

    Try now = new();
    int health, still, away;
    bool hasFallen;

    /// <summary>The current level.</summary>
    public (ChapterType, int Scene, string Name, int Level) Place { get; private set; }

    /// <summary>How often the hero has died in the current level.</summary>
    public int Falls => Tries.GetValueOrDefault(Place)?.Count(static one => !one.IsWon) ?? 0;

    /// <summary>Records a frame. Returns true if a level has begun, or begun again.</summary>
    public bool Frame()
    {
        var panels = App.Current.Find<UIPanelManager>();
        bool falls = panels?.PanelStack.Any(static panel => panel is UI_GameFailPanel) == true;
        if (falls && !hasFallen) End(isWon: false);
        hasFallen = falls;
        if (falls || GamePlay.instance is not { } game || !game.isInPlayState() || game.hero is not { hasInit: true } hero)
        {
            if (!falls && ++away > LongestPause) End(isWon: true); // this was the last level of its scene
            return false;
        }
        away = 0;
        var level = GameManager.Instance.CurJumpLevel;
        string scene = App.Current.Scenes.Active.Name;
        int index = level.ChapterType == ChapterType.None ? 99 : ConfigManager.Instance.GetSceneIndex(level.ChapterType, scene);
        var place = (level.ChapterType, index, scene, game.levelManager.curLevelIdx);
        bool begins = place != Place || now.Frames == 0;
        if (begins)
        {
            if (now.Frames > 0) End(isWon: true);
            (Place, health, now.Health) = (place, hero.curHealth, hero.curHealth);
            now.Name = LevelNames.Of(scene).ElementAtOrDefault(place.curLevelIdx) ?? "";
        }
        Look(game, hero);
        return begins;
    }

    void Look(GamePlay game, Hero hero)
    {
        now.Frames++;
        now.Lost += Math.Max(0, health - hero.curHealth);
        health = hero.curHealth;
        now.WasInvincible = GameManager.Instance.IsInvincible; // still true in the first frame of the next level
        now.Energy = game.heroSkillManager?.getCurEnergyNum() ?? 0;
        int bodies = game.enemyManager.getEnemySet().Count(static enemy => enemy.canBeAimingAt);
        if (now.Frames % 6 == 0) SeeArts(game);
        if (bodies > 0) (now.FightFrames, now.EnemyFrames, still) = (now.FightFrames + 1, now.EnemyFrames + bodies, 0);
        else now.LongestQuiet = Math.Max(now.LongestQuiet, ++still);
    }

    /// <summary>Records the clips that enemies play, and the weapons in flight.</summary>
    void SeeArts(GamePlay game)
    {
        foreach (var enemy in game.enemyManager.getEnemySet())
        {
            foreach (var figure in enemy.Object.GetAllInChildren<Figure>())
                for (int track = 0; track <= (int)HellSuppresserSkill.Palm; track++)
                    if (figure.Playing(track)?.Clip is { } clip)
                        now.Attacks.Add(figure.Object.GetInParents<BaseEnemy>() is { } part && part != enemy ? $"{part.Object.Name}.{clip}" : clip);
            foreach (var skill in enemy.Object.GetAllInChildren<SwordMaster.BossSkill>())
                if (skill.isAttacking) now.Attacks.Add($"{skill.skillName}");
        }
        foreach (var weapon in game.enemyWeaponManager.GetEnemyWeaponSet())
            if (weapon is BaseWeapon { Object.ActiveInHierarchy: true, weaponType: not WeaponType.None } flying)
                now.Attacks.Add("*" + flying.weaponType);
    }

    /// <summary>Ends the current try.</summary>
    public void End(bool isWon)
    {
        if (now.Frames == 0) return;
        if (!Tries.TryGetValue(Place, out var tries)) Tries[Place] = tries = [];
        now.IsWon = isWon;
        tries.Add(now);
        (now, still) = (new(), 0);
    }
}
