namespace Vorlane.Tests;

public sealed class HellSuppresserTests : IDisposable
{
    readonly TestLevel level = TestLevel.FromJson("""
        "/Terrain": [{ "Ground": [0,0, 90,0] }, { "is": "props/sky", "at": [10, 2], "BoxCollider": { "size": [60, 18], "offset": [30, 9] } }],
        "/Enemies": { "/King": { "is": "bosses/king", "at": [40, 0] } },
        "/Script": [{ "DirectorTask": ["King.Wakeup"] }, "KillAllEnemyTask"]
        """);

    readonly HellSuppresserBossNew king;

    public HellSuppresserTests()
    {
        GamePlay.instance!.metronome.pause();
        king = level.Game.App.Scenes.Find<HellSuppresserBossNew>()!;
    }

    public void Dispose() => level.Dispose();

    bool CanBeHit => Arm("Claw Left").Object.Get<CollideAbility>()!.canReceiveCollision;

    void Seconds(float seconds) => level.Game.Frames((int)(seconds * 60));

    HellSuppresserModule Arm(string name) => king.Object.FindInChildren(below => below.Name == name)!.Get<HellSuppresserModule>()!;
    static void Hit(HellSuppresserModule arm, int damage) => arm.filterDamage(new(Team.playerSide, damage));

    [Fact]
    public void KingCannotBeHurtBeforeHeIsAwake()
    {
        Assert.False(CanBeHit);
        Seconds(6);
        Assert.True(CanBeHit);
    }

    [Fact]
    public void KingArmRevivesWithTheHealthOfItsCounterpart()
    {
        Seconds(5.2f);
        var (left, right) = (Arm("Claw Left"), Arm("Claw Right"));
        Hit(right, 40);
        int lent = right.health!.curHealth;
        Hit(left, 9999);
        Assert.True(left.IsInRestore && !king.getWeaknessPoint().Contains(left));
        Seconds(3.1f);
        Assert.Equal((false, lent), (left.IsInRestore, left.health!.curHealth));

        Hit(left, 9999);
        Hit(right, 9999);
        Seconds(3.1f);
        Assert.False(left.hasInit || right.hasInit);
        Assert.Equal(7, king.getWeaknessPoint().Count);
    }

    [Fact]
    public void HitOnTheKingSplashesTowardsItsSource()
    {
        Seconds(5.2f);
        var arm = Arm("Claw Left");
        Vector2 aim = new(arm.getAimPos().X, arm.getAimPos().Y), from = aim + new Vector2(-6, 4);
        arm.filterDamage(new(Team.playerSide, 5) { OtherPos = from });
        var splash = GamePlay.instance!.vfxFactory.kindWithPrefab(VFXType.mingBossHit);
        List<VFXActor> effects = [];
        level.Game.App.Scenes.FindAll(effects);
        Assert.Contains(effects, effect => effect.type == splash && Vector2.Distance(effect.Object.Position2D, (aim + from) / 2) < .01f);
    }

    [Fact]
    public void SwordHitOnTheKingShowsTheEffectOfItsStream()
    {
        Seconds(5.2f);
        Vector2 aim = new(Arm("Claw Left").getAimPos().X, Arm("Claw Left").getAimPos().Y);
        var sword = GamePlay.instance!.swordManager.generateSword(SwordType.lightSword, aim - new Vector2(8, 0), 0, Team.neutral)!;
        sword.catchDirectly(ControlPower.middle, Sword.Holder.Hero);
        sword.shoot(aim, 1, 0, null);
        List<VFXActor> effects = [];
        for (int i = 0; i < 60 && !effects.Exists(static effect => effect.type == VFXType.swordHit_Hard_LS_1); i++)
        {
            level.Game.Frames(1);
            effects.Clear();
            level.Game.App.Scenes.FindAll(effects);
        }
        Assert.Contains(effects, static effect => effect.type == VFXType.swordHit_Hard_LS_1);
    }

    [Fact]
    public void KingTelegraphFillsOnlyForTheNextAttack()
    {
        Seconds(5.2f);
        level.Hero.Object.Position2D = new(20, 0);
        foreach (var (arm, seconds) in new[] { ("Wheel Left", 1f), ("Wheel Right", 1), ("Claw Left", .6f) })
            Arm(arm).health!.setStatus(StatusBar.BarStatus.attack, seconds: seconds);
        Seconds(.3f);
        Assert.Equal(["Claw Left"], Filling());
        Arm("Claw Left").health!.setStatus(StatusBar.BarStatus.idle);
        Seconds(.3f);
        var nearest = new[] { "Wheel Left", "Wheel Right" }
            .MinBy(name => Vector2.Distance(Arm(name).Object.Position2D, level.Hero.Object.Position2D));
        Assert.Equal([nearest], Filling());

        IEnumerable<string?> Filling() => from sign in king.Object.GetAllInChildren<StatusBar>()
            where sign.Object.Child("Drop")!.Child("Ink")!.Get<Sprite>()!.Alpha > 0 select sign.Object.Parent!.Name;
    }

    [Fact]
    public void KingRingsAreMarkedAtHisWheelsWithTheNextOneThickest()
    {
        Seconds(5.2f);
        level.Hero.Object.Position2D = new(20, 0);
        var art = king.Object.GetAllInChildren<HSAnnulus>().Single();
        art.DoPrepare();
        Seconds(.5f);
        var (next, later) = (Strokes()[0], Strokes()[^1]);
        Assert.True(next.Width > 2 * later.Width);
        foreach (var stroke in Strokes())
            Assert.True(new[] { "Wheel Left", "Wheel Right" }
                .Min(wheel => Vector2.Distance(Arm(wheel).Object.Position2D, stroke.WorldPosition(0))) < 3);
        art.DoAttack();
        Seconds(1); // the first ring has burst
        Assert.Equal([later], Strokes());
        Assert.True(later.Width > next.Width * .9f);

        static List<Line> Strokes()
        {
            List<FlungRing> marks = [];
            App.Current.Scenes.FindAll(marks);
            return [.. marks.Select(static mark => mark.Object.GetInChildren<Line>()!).OrderByDescending(static stroke => stroke.Width)];
        }
    }

    // Claws that are already on their way still reach out, but no new attack follows.
    [Theory]
    [InlineData(HellSuppresserSkill.Damaku, "Claw Left", .6f, 3)]
    [InlineData(HellSuppresserSkill.Palm, "Palm Left", 1.8f, 1)]
    public void KingArmThatDiesCancelsItsSkill(HellSuppresserSkill kind, string arm, float after, int weapons)
    {
        level.Hero.Object.Position2D = new(20, 0);
        Seconds(5.2f);
        var art = king.Object.GetAllInChildren<HellSuppresserSkillBase>().Single(one => one.SkillType == kind);
        BaseActor[] flying = [];
        int count = 0;
        art.DoPrepare();
        art.DoAttack();
        for (int frame = 0; frame < 240; frame++)
        {
            if (frame == (int)(after * 60)) Hit(Arm(arm), 9999);
            level.Game.Frames(1);
            BaseActor[] now = [.. GamePlay.instance!.enemyWeaponManager.GetEnemyWeaponSet()];
            count += now.Except(flying).Count();
            flying = now;
        }
        Assert.Equal(weapons, count);
    }

    [Fact]
    public void FlyerSummonedByTheKingOpensGravityFieldsAtGivenPoints()
    {
        Seconds(5.2f);
        var art = king.Object.GetInChildren<HSSummon>()!;
        art.DoPrepare();
        art.DoAttack();
        Seconds(2);
        var flyer = GamePlay.instance!.enemyManager.getEnemySet().OfType<RangedFlyer>().Single();
        var ground = flyer.Object.Position2D;
        level.Hero.Object.Position2D = ground - new Vector2(8, 0);
        flyer.doAttack(null, true);
        Seconds(3);
        Assert.True(flyer.Object.Position2D.X > ground.X && flyer.Object.Position2D.Y > ground.Y + 2); // it keeps its distance from the hero
        var whirl = level.Game.App.Scenes.Find<GravityField>()!;
        Assert.Contains(king.Object.Child("Whirls")!.Children.SelectMany(static side => side.Children),
            spot => spot.Position2D == whirl.Object.Position2D);
    }

    [Fact]
    public void KingDiesWithHisLastArm()
    {
        Seconds(5.2f);
        foreach (var arm in king.Object.GetAllInChildren<HellSuppresserModule>()) Hit(arm, 9999);
        Seconds(5);
        Assert.True(king.hasInit);
        Seconds(3);
        Assert.False(king.hasInit);
    }
}

public sealed class KingTestModeTests
{
    // At each preparation he uses a skill from the list, at its given level.
    [Fact]
    public void KingInTestModeUsesOnlyTheListedSkills()
    {
        using var level = TestLevel.FromJson("""
            "/Terrain": [{ "Ground": [0,0, 90,0] }], "/Script": [{ "DirectorTask": ["King.Wakeup"] }, "KillAllEnemyTask"],
            "/Enemies": { "/King": { "is": "bosses/king", "at": [40, 0],
                "HellSuppresserBossNew": { "IsTest": true, "TestSkillNode": [{ "SkillType": "Annulus", "SkillLevel": 1 }] } } }
            """);
        GamePlay.instance!.metronome.pause();
        level.Game.Frames(360);
        for (int i = 0; i < 3; i++)
        {
            GamePlay.instance.enemyManager.onTurn();
            var king = level.Game.App.Scenes.Find<HellSuppresserBossNew>()!;
            Assert.Equal(("wheels", 1), (king.Body.Playing((int)HellSuppresserSkill.Annulus)?.Clip, king.Object.GetInChildren<HSAnnulus>()!.Level));
            Assert.Null(king.Body.Playing((int)HellSuppresserSkill.Laser));
            GamePlay.instance.enemyManager.onTurn();
            level.Game.Frames(240);
        }
    }
}

public sealed class InkLaserTests
{
    // Whatever is behind the shield is safe.
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void InkLaserHurtsTheHeroUnlessAShieldStopsIt(bool isShielded)
    {
        using var level = new TestLevel("0,0, 80,0");
        level.Hero.Object.Position2D = new(20, 0);
        level.Hero.setCanBeHurt(true);
        var beam = level.Game.App.Content.Spawn("templates/weapons/ink-beam")!;
        beam.Position2D = new(40, 1.5f);
        var laser = beam.Get<InkLaserWeapon>()!;
        laser.init();
        (laser.owner, laser.curTeam) = (level.Hero, Team.enemySide);
        if (isShielded) level.Hero.onHeavyWaveShield(0, .5f, 1, lifeTime: 9, damage: 0);
        laser.SetDamage(10);
        laser.SetDamageInterval(.2f, 1);
        int health = level.Hero.curHealth;
        laser.Fire(default, new(20, 1.5f), true);
        level.Game.Frames(30);
        Assert.Equal(health, level.Hero.curHealth); // the laser is still charging
        level.Game.Frames(120);
        Assert.Equal((true, isShielded), (laser.FireEnd, level.Hero.curHealth == health));
    }
}
