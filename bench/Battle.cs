namespace Vorlane.Bench;

/// <summary>
/// Measures the game with as much on the screen as its rules allow: 55 swords, 15 of them on a stroke that keeps moving, and 20
/// warriors.
/// </summary>
static class Battle
{
    const string Scene = "1_Guide";
    const int Level = 3;

    // Frames until the hero has reached the place of the fight.
    const int WalkIn = 420;

    // Until this frame the stroke stays near the ground, where the swords lie.
    const int CatchUntil = 700;

    public static IEnumerable<Result> Measure()
    {
        var unseen = MinuteOfGameplay.Of(() => Begin(new NullRenderer()), MoveFinger);
        yield return new("speed without drawing", "at least 60 x real time", $"{unseen.Speed:0} x", unseen.Speed >= 60);
        yield return new("99th percentile of frame times", "at most 3 x the median",
            $"{unseen.Percentile99 / unseen.Median:0.0} x ({unseen.Percentile99:0.00} ms)", unseen.Percentile99 <= 3 * unseen.Median);
        var drawn = MinuteOfGameplay.Of(() => Begin(new NullRenderer(1920, 1080) { IsHeadless = false }), MoveFinger);
        yield return new("allocations of the median frame, with drawing", "0 bytes", $"{drawn.AllocatedBytes} bytes", drawn.AllocatedBytes == 0);
    }

    static App Begin(IRenderer renderer)
    {
        var app = new App(new ContentLibrary(ContentFolder.Locate(), typeof(GameSession).Assembly), new Platform { Renderer = renderer });
        HallSceneMain.StartAt(Scene, Level);
        while (GamePlay.instance?.isInPlayState() != true) app.RunFrame();
        for (int i = 0; i < WalkIn; i++) app.RunFrame();
        GameManager.Instance.IsInvincible = true;
        UpgradeLightStream();

        var (play, hero) = (GamePlay.instance!, GamePlay.instance!.hero!.getFootPos());
        for (int i = 0; i < 20; i++) play.enemyManager.generateEnemy(EnemyType.meleeWarrior, hero + new Vector2(i * 2 - 20, 0));
        play.levelManager.getLevelSwordsData()!.roundNormalSwordNum = 40;
        play.swordManager.onTurn();
        app.Input.Add(new(InputKind.Press, new(.5f, .5f)));
        return app;
    }

    // Raises the light stream to its highest level, at which it holds 15 swords.
    static void UpgradeLightStream()
    {
        for (int i = 0; i < 5; i++) UserDataManager.Instance.AddSwordSoul();
        HeroSkillManager.Instance.SkillAddSwordSoul(HeroSkillType.lightSwordStream, 3);
        HeroSkillManager.Instance.UpgradeSkill(HeroSkillType.lightSwordStream);
    }

    // Draws near the ground to catch swords, then above the fight, where caught swords split until there are 15.
    static void MoveFinger(App app)
    {
        float angle = app.Clock.Frame * .05f, height = app.Clock.Frame < CatchUntil ? .3f : .7f;
        app.Input.Add(new(InputKind.Move, new(.5f + .2f * MathF.Cos(angle), height + .05f * MathF.Sin(angle * 1.3f))));
    }
}
