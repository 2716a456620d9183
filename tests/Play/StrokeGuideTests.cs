using static Vorlane.CommonEvent;

namespace Vorlane.Tests;

/// <summary>Tests that the stroke which the guide shows hits its target, unless that moves away meanwhile.</summary>
public sealed class StrokeGuideTests : GameRunTestBase
{
    const int Patience = 2400;
    const float Step = 1.5f;

    static StrokeHint? Guide => GamePlay.instance?.levelManager.CurrentLevelData?.Object.GetInChildren<StrokeHint>();

    [Theory]
    [InlineData("2_NormalSword:2")] // around a stone shield
    [InlineData("2_NormalSword:4")] // past enemies with a shield
    [InlineData("5_TowerHuoFly:1")] // to a bell that only a heavy sword rings, after another skill was selected
    public void GuideStrokeHitsItsTarget(string level)
    {
        for (int time = 1; time <= 3; time++) Assert.Equal("hit", Follow(level, 7, time));
    }

    [Fact]
    [Trait("Speed", "Slow")]
    public void GuideStrokesHitInAllLevels()
    {
        Dictionary<string, string> ends = [];
        Follow("1_Guide:3", 1, 1); // this loads the tables
        var scenes = ConfigManager.Instance.LevelSceneConfigs!;
        foreach (var scene in scenes)
            for (int number = 0; number < scene.LevelConfigs.Length; number++)
                for (uint seed = 1; seed <= 5; seed++)
                    for (int time = 1; time <= 2; time++)
                        ends[$"{scene.LevelSceneName}:{number} with seed {seed}, the {time}. time"] =
                            Follow($"{scene.LevelSceneName}:{number}", seed, time);
        Assert.DoesNotContain(ends, static end => end.Value == "missed");
        Assert.InRange(ends.Count(static end => end.Value == "hit"), 150, int.MaxValue);
    }

    [Fact]
    public void GuideStrokeAppearsAfterRepeatedMissesWithoutAPause()
    {
        Begin("--level", "2_NormalSword:0", "--seed", "1");
        Until(static () => GamePlay.instance?.isInPlayState() == true && Guide is not null);
        UserDataManager.Instance.RecordStoryMark("FirstGame"); // otherwise the hero leaves the campfire by herself
        for (int i = 0; i < 120; i++) run.RunFrame(); // until swords have landed
        for (int stroke = 1; stroke <= 20; stroke++)
        {
            StrikeInVain();
            Assert.Equal(stroke > 12, Guide!.Shown.Way.Count > 1);
        }
        MeetLastArm();
        GameManager.Instance.IsInvincible = true;
        for (int stroke = 1; stroke <= 20; stroke++) StrikeInVain();
        Assert.True(Guide!.Shown.Way.Count > 1);
    }

    [Fact]
    public void GuideStrokePointsToTheExitAfterTheFight()
    {
        Begin("--level", "2_NormalSword:8", "--seed", "1");
        Until(static () => GamePlay.instance?.isInPlayState() == true);
        Until(static () =>
        {
            foreach (var enemy in GamePlay.instance!.enemyManager.getEnemySet().OfType<BaseEnemy>().ToArray())
                enemy.filterDamage(new DamageInfo(Team.playerSide, 9999));
            return Guide is { Shown.Way.Count: > 1 };
        });
        Assert.Equal("Great", Guide!.Shown.Target!.Object.Parent!.Name);
    }

    void StrikeInVain()
    {
        run.Input.Add(new(InputKind.Press, new(.2f, .9f)));
        run.RunFrame();
        run.Input.Add(new(InputKind.Release, new(.2f, .9f)));
        for (int i = 0; i < 30; i++) run.RunFrame();
    }

    [Fact]
    public void GuideStrokeReturnsSwordsToAnEnemyHurtOnlyByItsOwn()
    {
        var last = MeetLastArm();
        int health = last.health!.curHealth;
        var strokes = new StrokeSimulator(run.App, CameraManager.instance!.mainCamera!);
        IReadOnlyList<Vector2> drawn = [];
        Until(() =>
        {
            if (!strokes.IsBusy && Guide!.Shown.Way is { Count: > 1 } way && way != drawn) strokes.Draw(StrokeHint.Speed, 0, [.. drawn = way]);
            strokes.Frame();
            return last.health.curHealth < health;
        });
    }

    /// <summary>Starts the fight against the first guardian, and leaves only its last arm, which real swords pass through.</summary>
    LSGuardianArm MeetLastArm()
    {
        Begin("--level", "2_NormalSword:10", "--seed", "3");
        Until(static () => GamePlay.instance?.isInPlayState() == true);
        for (int i = 0; i < 300; i++) run.RunFrame(); // until the guardian has come down
        var giant = GamePlay.instance!.enemyManager.getEnemySet().OfType<LSGuardian>().Single();
        Assert.Empty(Guide!.Shown.Way);
        ((LSGuardianArm)giant.getWeaknessPoint().First()).filterDamage(new DamageInfo(Team.playerSide, 9999));
        return (LSGuardianArm)giant.getWeaknessPoint().Single();
    }

    /// <summary>
    /// Waits until the guide has shown its stroke this many times, and draws the last one. Returns "hit", "missed", "walked off", or else
    /// "silent" or "no guide".
    /// </summary>
    string Follow(string level, uint seed, int time)
    {
        Begin("--level", level, "--seed", $"{seed}");
        Until(static () => GamePlay.instance?.isInPlayState() == true);
        if (Guide is not { } guide) return "no guide";
        var way = guide.Shown.Way;
        for (int frame = 0; time > 0; frame++)
        {
            if (frame == Patience || !guide.Exists()) return "silent";
            ContinueDialogue();
            if (App.Current.Scenes.FindByName("HSButton") is { LocalScale.X: > 1.2f })
                new EventHelper().fireEvent(ID.onHeroSkillSwitch, HeroSkillType.heavySwordStream);
            run.RunFrame();
            if (guide.Shown.Way == way) continue;
            way = guide.Shown.Way;
            if (way.Count > 1) time--;
        }
        var target = guide.Shown.Target!;
        int health = HealthOf(target);
        var place = target.getAimPos();
        var strokes = new StrokeSimulator(run.App, CameraManager.instance!.mainCamera);
        strokes.Draw(StrokeHint.Speed, guide.Shown.Seconds, [.. way]);
        for (int after = 0; after < 60; after += strokes.IsBusy ? 0 : 1)
        {
            strokes.Frame();
            run.RunFrame();
            if (!target.hasInit || !target.canBeAimingAt || !target.Object.ActiveInHierarchy || HealthOf(target) < health) return "hit";
        }
        return Vector3.Distance(place, target.getAimPos()) < Step ? "missed" : "walked off";
    }

    static int HealthOf(BaseActor target) =>
        target is BaseGear gear ? gear.getHealth() : target.Get<StatusHealth>()?.curHealth
            ?? (int?)target.Object.GetInChildren<Resilience>()?.curResilience ?? 0;
}
