namespace Vorlane.Bench;

/// <summary>
/// Measures the game's own rules at their limit: 40 swords, 15 more held by a stroke that never rests, and 20 warriors around the hero.
/// </summary>
static class GameRulesBenchmark
{
    const string Scene = "1_Guide";
    const int Level = 3;

    /// <summary>Frames until the hero stands where the fight is.</summary>
    const int WalkIn = 420;

    /// <summary>Until this frame the finger stays near the ground, to catch swords.</summary>
    const int CatchUntil = 700;

    public static IEnumerable<Result> Measure()
    {
        var unseen = FrameCosts.Measure(() => Begin(new NullRenderer()), MoveFinger);
        yield return new("battle: speed without a window", "60 x real time", $"{unseen.Speed:0} x", unseen.Speed >= 60);
        yield return new("battle: 99th percentile of frames", "3 x median", $"{unseen.Slow / unseen.Median:0.0} x ({unseen.Slow:0.00} ms)",
            unseen.Slow <= 3 * unseen.Median);
        var drawn = FrameCosts.Measure(() => Begin(new NullRenderer(1920, 1080) { IsHeadless = false }), MoveFinger);
        yield return new("battle, drawn: garbage in the median frame", "0 bytes", $"{drawn.Garbage} bytes", drawn.Garbage == 0);
    }

    static App Begin(IRenderer renderer)
    {
        var app = new App(new ContentLibrary(ContentFolder.Locate(), typeof(Run).Assembly), new Platform { Renderer = renderer });
        HallSceneMain.StartAt(Scene, Level);
        while (GamePlay.instance?.isInPlayState() != true) app.RunFrame();
        for (int i = 0; i < WalkIn; i++) app.RunFrame();
        GameManager.Instance.IsInvincible = true;
        LearnEverything();

        var (play, hero) = (GamePlay.instance!, GamePlay.instance!.hero!.getFootPos());
        for (int i = 0; i < 20; i++) play.enemyManager.generateEnemy(EnemyType.meleeWarrior, hero + new Vector2(i * 2 - 20, 0));
        play.levelManager.getLevelSwordsData()!.roundNormalSwordNum = 40;
        play.swordManager.onTurn();
        app.Input.Add(new(InputKind.Press, new(.5f, .5f)));
        return app;
    }

    /// <summary>Raises the light stream to its highest level, at which it holds 15 swords.</summary>
    static void LearnEverything()
    {
        for (int i = 0; i < 5; i++) UserDataManager.Instance.AddSwordSoul();
        HeroSkillManager.Instance.SkillAddSwordSoul(HeroSkillType.lightSwordStream, 3);
        HeroSkillManager.Instance.UpgradeSkill(HeroSkillType.lightSwordStream);
    }

    /// <summary>
    /// Moves the finger in circles: first down among the swords, then above the fight, where the held swords duplicate until there are 15.
    /// </summary>
    static void MoveFinger(App app)
    {
        float turn = app.Clock.Frame * .05f, height = app.Clock.Frame < CatchUntil ? .3f : .7f;
        app.Input.Add(new(InputKind.Move, new(.5f + .2f * MathF.Cos(turn), height + .05f * MathF.Sin(turn * 1.3f))));
    }
}
