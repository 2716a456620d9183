namespace Vorlane.Curve;

/// A try at a level: how it went, and what those she met there did.
sealed class Try
{
    public bool IsWon, IsCarried;
    public int Frames, Health, Lost, Energy, Still, Fight, Bodies;
    public string Name = "";
    public readonly HashSet<string> Arts = [];
}

/// Takes down each try at each level of a run.
sealed class Watch
{
    /// Levels in the order of the story; arenas come last.
    public readonly SortedDictionary<(ChapterType, int Scene, string Name, int Level), List<Try>> Tries = [];

    /// In frames, with a level behind it that is not over.
    const int LongestPause = 120;

    Try now = new();
    int health, still, away;
    bool hasFallen;

    public (ChapterType, int Scene, string Name, int Level) Place { get; private set; }
    public int Falls => Tries.GetValueOrDefault(Place)?.Count(static one => !one.IsWon) ?? 0;

    /// Answers true when another level has begun, or the same anew.
    public bool Frame()
    {
        var panels = App.Current.Find<UIPanelManager>();
        bool falls = panels?.PanelStack.Any(static panel => panel is UI_GameFailPanel) == true;
        if (falls && !hasFallen) End(isWon: false);
        hasFallen = falls;
        if (falls || GamePlay.instance is not { } game || !game.isInPlayState() || game.hero is not { hasInit: true } hero)
        {
            if (!falls && ++away > LongestPause) End(isWon: true); // the last level of its scene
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
        now.IsCarried = GameManager.Instance.IsInvincible; // still true in the first frame of the next level
        now.Energy = game.heroSkillManager?.getCurEnergyNum() ?? 0;
        int bodies = game.enemyManager.getEnemySet().Count(static enemy => enemy.canBeAimingAt);
        if (now.Frames % 6 == 0) SeeArts(game);
        if (bodies > 0) (now.Fight, now.Bodies, still) = (now.Fight + 1, now.Bodies + bodies, 0);
        else now.Still = Math.Max(now.Still, ++still);
    }

    /// Motions of enemies, and weapons that are out.
    void SeeArts(GamePlay game)
    {
        foreach (var enemy in game.enemyManager.getEnemySet())
        {
            foreach (var figure in enemy.Object.GetAllInChildren<Figure>())
                for (int track = 0; track <= (int)HellSuppresserSkill.Palm; track++)
                    if (figure.Playing(track)?.Clip is { } clip)
                        now.Arts.Add(figure.Object.GetInParents<BaseEnemy>() is { } part && part != enemy ? $"{part.Object.Name}.{clip}" : clip);
            foreach (var skill in enemy.Object.GetAllInChildren<SwordMaster.BossSkill>())
                if (skill.isAttacking) now.Arts.Add($"{skill.skillName}");
        }
        foreach (var weapon in game.enemyWeaponManager.GetEnemyWeaponSet())
            if (weapon is BaseWeapon { Object.ActiveInHierarchy: true, weaponType: not WeaponType.None } flying)
                now.Arts.Add("*" + flying.weaponType);
    }

    public void End(bool isWon)
    {
        if (now.Frames == 0) return;
        if (!Tries.TryGetValue(Place, out var tries)) Tries[Place] = tries = [];
        now.IsWon = isWon;
        tries.Add(now);
        (now, still) = (new(), 0);
    }
}
