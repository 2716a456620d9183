namespace Vorlane.Tests;

/// <summary>Tests gravity fields, which catch the player's swords, and volleys of enemies, on flat ground.</summary>
public sealed class GravityFieldTests : IDisposable
{
    readonly TestLevel level = new(["0,0, 120,0"], ("templates/caster", """
        {
          "is": "enemies/dummy",
          "GravitateSkill": { "preparePrefab": "arts/gravity-field", "AllLevelConfigs": [ { "power": 40, "speed": 12, "levelConfig": [
            { "delayTime": 0.2, "pos": "First", "markerDuration": 0.2, "scaleRange": [1, 2] },
            { "delayTime": 0.3, "pos": "Beside", "markerDuration": 0.2, "scaleRange": [1, 2] },
            { "delayTime": 0.4, "pos": "Within", "markerDuration": 0.2, "scaleRange": [1, 2] }
          ] } ] },
          "/First": { "at": [-20, 8] }, "/Beside": { "at": [-13, 8] }, "/Within": { "at": [-17, 8] },
          "ShootSkill": { "shootConfigs": [ {}, { "power": 40, "speed": 12, "items": [
            { "spawnPoint": "First", "delayTime": 0.2 }, { "spawnPoint": "Beside", "delayTime": 0.3, "isVirtual": true },
            { "spawnPoint": "Within", "delayTime": 0.3 }
          ] } ] }
        }
        """));

    readonly BaseEnemy caster;

    public GravityFieldTests()
    {
        GamePlay.instance!.metronome.pause();
        level.Hero.Object.Position2D = new(40, 0);
        caster = level.Game.App.Content.Spawn("caster", position: new(60, 0, 0))!.Get<BaseEnemy>()!;
        GamePlay.instance.enemyManager.addInactiveEnemy(caster);
    }

    public void Dispose() => level.Dispose();

    static SwordManager Swords => GamePlay.instance!.swordManager;

    static GravityField[] Fields
    {
        get
        {
            List<GravityField> found = [];
            App.Current.Scenes.FindAll(found);
            return [.. found.Where(one => one.hasInit)];
        }
    }

    GravitateSkill OpenFields()
    {
        var skill = caster.Get<GravitateSkill>()!;
        skill.init(caster);
        skill.attack(caster.Object.Position2D);
        level.Game.Frames(125);
        return skill;
    }

    [Fact]
    public void GravityFieldCatchesSwordsAndThrowsThemAtTheHero()
    {
        var skill = OpenFields();
        Assert.Equal([40, 47], Fields.Select(one => one.Object.Position2D.X)); // there was no room for the third field
        var sword = Swords.generateSword(SwordType.lightSword, new(40, 9), 0, Team.neutral)!;
        var thief = Swords.generateSword(SwordType.lightSword, new(41, 7), 0, Team.neutral)!;
        level.Game.Frames(100);
        Assert.Equal((Sword.Holder.Boss, Team.enemySide), (sword.CurHolder, sword.curTeam));
        Assert.InRange(Vector2.Distance(sword.Object.Position2D, new(40, 8)), 0, 4);
        thief.catchDirectly(ControlPower.high, Sword.Holder.Hero); // the hero takes it back
        level.Game.Frames(30);
        Assert.Equal(Sword.Holder.Hero, thief.CurHolder);
        thief.dispose();
        int health = level.Hero.curHealth;
        level.Game.Frames(240);
        Assert.True(level.Hero.curHealth < health);
        Assert.Empty(Fields);
        skill.unInit();
    }

    [Fact]
    public void GravityFieldDamageIsLimitedHoweverManySwordsItThrows()
    {
        var skill = OpenFields();
        for (int i = 0; i < 12; i++) Swords.generateSword(SwordType.lightSword, new(38 + i % 4, 7 + i / 4), 0, Team.neutral);
        level.Game.Frames(340);
        Assert.InRange(level.Hero.curHealth, level.Hero.MaxHealth / 2, level.Hero.MaxHealth * 3 / 4);
        skill.unInit();
    }

    [Fact]
    public void GravityFieldEndsWithItsCasterAndReleasesItsSwords()
    {
        var skill = OpenFields();
        Sword[] held = [.. new[] { 39f, 41 }.Select(x => Swords.generateSword(SwordType.lightSword, new(x, 8), 0, Team.neutral)!)];
        level.Game.Frames(60);
        Assert.All(held, sword => Assert.Equal(Sword.Holder.Boss, sword.CurHolder));
        skill.unInit();
        level.Game.Frames(2);
        Assert.Empty(Fields);
        Assert.All(held, sword => Assert.Equal((Sword.Holder.None, true), (sword.CurHolder, sword.swordToSwordCollision.Object.Active)));
    }

    [Fact]
    public void BladeRisingInsideAGravityFieldIsDestroyed()
    {
        var skill = OpenFields();
        List<float> gone = [];
        foreach (float x in new[] { 40f, 70 })
        {
            var blade = level.Game.App.Content.Spawn("skills/beam-blade", position: new(x, 2, 0))!.Get<HeavySwordWaveItem>()!;
            blade.Setup(10, one => gone.Add(one.Object.Position2D.X), isBurn: false);
            blade.SetAutoDisponse(0, 2);
        }
        level.Game.Frames(90);
        Assert.Equal([40], gone);
        skill.unInit();
    }

    [Fact]
    public void EnemyVolleyFiresOnScheduleFromOnePlace()
    {
        var skill = caster.Get<ShootSkill>()!;
        skill.level = 3; // only two levels are defined
        List<(int Frame, SwordType, Vector2)> left = [];
        int frame = 0, known = Swords.getSwordsSet().Count;
        skill.attack(Sword.Holder.Boss, caster);
        for (; frame < 60; frame++)
        {
            level.Game.Frames(1);
            foreach (var sword in Swords.getSwordsSet().Skip(known).Cast<Sword>()) left.Add((frame, sword.type, sword.Object.Position2D));
            known = Swords.getSwordsSet().Count;
        }
        Assert.Equal([SwordType.lightSword, SwordType.virtualSword, SwordType.lightSword], left.Select(one => one.Item2));
        Assert.Equal([12, 30, 48], left.Select(one => one.Frame), (a, b) => Math.Abs(a - b) <= 2);
        Assert.All(left, one => Assert.InRange(Vector2.Distance(one.Item3, new(40, 8)), 0, 1.5f));
    }

    [Fact]
    public void OrbitPointsAreAssignedOppositeEachOther()
    {
        var points = new OrbitPoints();
        points.LayOut(default, 100, Vector2.One);
        Vector2[] given = [.. Enumerable.Range(0, 33).Select(_ => points.TakePoint())];
        Assert.Equal([-100, 100], given[..2].Select(point => point.Y), (a, b) => Math.Abs(a - b) <= 1);
        for (int i = 0; i < 32; i++) Assert.All(given[..i], other => Assert.True(Vector2.Distance(other, given[i]) > 15));
        Assert.True(Vector2.Distance(given[32], given[0]) <= 2); // all points were taken, so it starts with the first again
    }
}
