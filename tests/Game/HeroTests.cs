using static Vorlane.CommonEvent;

namespace Vorlane.Tests;

public sealed class HeroTests
{
    /// <summary>Damages whatever touches it.</summary>
    sealed class Thorn : BaseActor, IDamageProvider
    {
        public int damage;
        public DamageInfo getDamage(float selfLife) => new(Team.enemySide, damage);
    }

    static EventHelper Listen(params ReadOnlySpan<(ID, Action<object?>)> ears)
    {
        var helper = new EventHelper();
        foreach (var (id, hear) in ears)
            helper.addListener(id, message =>
            {
                hear(message.eventData);
                return false;
            });
        return helper;
    }

    /// <summary>Sends the hero to a position. Returns the number of frames until she arrives, or null if she never does.</summary>
    static int? Walk(TestLevel level, float x, float y)
    {
        string? ended = null;
        var bus = Listen((ID.onHeroMoveEnd, caller => ended = (string?)caller));
        bus.fireEvent(ID.onHeroMoveReq, new HeroMoveRequest(new(x, y), "me"));
        for (int frame = 0; frame < 900; frame++)
        {
            if (ended == "me") return frame;
            level.Game.Frames(1);
        }
        return null;
    }

    [Fact]
    public void HeroRunsThirtyUnitsInTwoSeconds()
    {
        using var level = new TestLevel("0,0, 60,0");
        Assert.InRange(Walk(level, 32, 0)!.Value, 119, 124);
        Assert.Equal(32, level.Hero.getFootPos().X, .001f);
    }

    // Gaps are to the right, drops below the end of a ledge.
    [Theory]
    [InlineData("0,0, 20,0", "36.9,0, 60,0", true)]
    [InlineData("0,0, 20,0", "37.1,0, 60,0", false)]
    [InlineData("0,16.9, 20,16.9", "10,0, 60,0", true)]
    [InlineData("0,17.2, 20,17.2", "10,0, 60,0", true)]
    [InlineData("0,17.4, 20,17.4", "10,0, 60,0", true)]
    public void HeroCrossesGapsAndDropsUpToHerLimit(string from, string to, bool arrives)
    {
        using var level = new TestLevel(from, to);
        Assert.Equal(arrives, Walk(level, 55, 0) is not null);
        if (arrives) Assert.InRange(Vector2.Distance(new(55, 0), level.Hero.getFootPos()), 0, .001f);
        else Assert.Contains(level.Game.Messages, entry => entry.Text.StartsWith("PathList is null! Hero"));
        level.Game.TakeErrors();
    }

    [Fact]
    public void MoveRequestWaitsForAJumpToEndButInterruptsARun()
    {
        using var level = new TestLevel("0,0, 20,0", "30,0, 90,0");
        List<object?> ends = [];
        var bus = Listen((ID.onHeroMoveEnd, ends.Add));
        void Send(float x, string caller) => bus.fireEvent(ID.onHeroMoveReq, new HeroMoveRequest(new(x, 0), caller));

        Send(15, "cut off");
        level.Game.Frames(20);
        Send(40, "first");
        level.Game.Frames(80); // the hero is over the gap
        Assert.InRange(level.Hero.getFootPos().X, 21, 29);
        Send(10, "second");
        level.Game.Frames(60);
        Assert.Equal(["first"], ends);
        level.Game.Frames(200);
        Assert.Equal(["first", "second"], ends);
        Assert.Equal(10, level.Hero.getFootPos().X, .001f);

        Send(40, "stopped");
        level.Game.Frames(20);
        bus.fireEvent(ID.onHeroMoveReq, new HeroMoveRequest(default));
        level.Game.Frames(2);
        float x = level.Hero.getFootPos().X;
        level.Game.Frames(60);
        Assert.Equal((x, 2), (level.Hero.getFootPos().X, ends.Count));
    }

    [Theory]
    [InlineData(UserDataManager.DiffLevel.easy, 10, 4)]
    [InlineData(UserDataManager.DiffLevel.normal, 10, 7)]
    [InlineData(UserDataManager.DiffLevel.hard, 10, 10)]
    [InlineData(UserDataManager.DiffLevel.superHard, 7, 9)]
    public void DamageToTheHeroDependsOnTheDifficulty(UserDataManager.DiffLevel difficulty, int damage, int cost)
    {
        using var level = new TestLevel(["0,0, 60,0"],
            ("templates/thorn", """{ "Thorn": {}, "CollideAbility": "enemyWeapon", "CircleCollider": { "isTrigger": true } }"""));
        UserDataManager.Instance.SetDifficulty(difficulty);
        var thorn = level.Game.App.Content.Spawn("thorn", null, level.Hero.getAimPos())!.Get<Thorn>()!;
        thorn.damage = damage;
        thorn.init();
        level.Game.Frames(30);
        Assert.Equal(level.Hero.MaxHealth - cost, level.Hero.curHealth);
    }

    [Fact]
    public void HeroDeathEndsTheLevelAfterASecond()
    {
        using var level = new TestLevel("0,0, 60,0");
        int ends = 0;
        Listen((ID.onHeroDie, _ => ends++));
        level.Hero.filterDamage(new(Team.enemySide, 1000));
        level.Hero.filterDamage(new(Team.enemySide, 1000));
        level.Game.Frames(59);
        Assert.Equal((0, 0), (level.Hero.curHealth, ends));
        level.Game.Frames(4);
        Assert.Equal((1, false), (ends, level.Hero.hasInit));
    }

    /// <summary>Starts a fight in which the hero wears the talisman of revival.</summary>
    static TestLevel Fight()
    {
        var level = new TestLevel("0,0, 60,0");
        UserDataManager.Instance.UnlockTalisman(TalismanType.Qingsui);
        UserDataManager.Instance.UpdateEquipTalisman(TalismanType.Qingsui, 0);
        SetFight(true);
        level.Game.Frames(2);
        return level;
    }

    static void SetFight(bool goesOn)
    {
        new EventHelper().fireEvent(ID.OnEnergyEnable, new EnergyParam(goesOn));
        new EventHelper().fireEvent(ID.onHeroFightReadyAni, goesOn);
    }

    [Fact]
    public void HeroRevivedAfterTheFightCannotBeHurt()
    {
        using var level = Fight();
        level.Hero.filterDamage(new(Team.enemySide, 1000));
        level.Game.Frames(60);
        SetFight(false); // her last swords win it while she lies there
        level.Game.Frames(400);
        Assert.Equal((60, false), (level.Hero.curHealth, level.Hero.Object.GetInChildren<CollideAbility>()!.canReceiveCollision));
    }

    [Fact]
    public void HeroIsNotRevivedWhenTheLevelEndsFirst()
    {
        using var level = Fight();
        level.Hero.filterDamage(new(Team.enemySide, 1000));
        level.Game.Frames(60);
        level.Hero.unInit();
        level.Game.Frames(300);
        Assert.Equal(0, level.Hero.curHealth);
    }

    // In a parkour level nothing revives the hero.
    [Fact]
    public void ParkourLevelDoesNotUseUpTheRevivalTalisman()
    {
        using var level = Fight();
        GamePlay.instance!.levelManager.CurrentLevelData!.LevelType = LevelBoundaryTask.LevelType.parkour;
        level.Hero.filterDamage(new(Team.enemySide, 1000));
        level.Game.Frames(70);
        Assert.Equal((false, false), (level.Hero.hasInit, UserDataManager.Instance.QingsuiHasBeenUsed));
    }

    [Fact]
    public void RevivalTalismanRevivesTheHeroOnceAndProtectsHerForAWhile()
    {
        using var level = Fight();
        int ends = 0, revivals = 0;
        Listen((ID.onHeroDie, _ => ends++), (ID.OnHeroRevived, _ => revivals++));
        var body = level.Hero.Object.GetInChildren<CollideAbility>()!;
        CameraManager.instance!.pushCamera(true, 12); // the zoom of this fight
        level.Game.Frames(70);

        level.Hero.filterDamage(new(Team.enemySide, 1000));
        level.Game.Frames(179);
        Assert.Equal(0, level.Hero.curHealth);
        level.Game.Frames(4);
        Assert.Equal((60, 1, false), (level.Hero.curHealth, revivals, body.canReceiveCollision));
        level.Game.Frames(115);
        Assert.False(body.canReceiveCollision);
        level.Game.Frames(5);
        Assert.True(body.canReceiveCollision);
        Assert.Equal(12, CameraManager.instance.gameCineCamera.Size);
        Assert.NotNull(Walk(level, 20, 0));

        level.Hero.filterDamage(new(Team.enemySide, 1000));
        level.Game.Frames(64);
        Assert.Equal((1, 1), (ends, revivals));
    }

    sealed class Step : BaseTask;

    // Tasks that finish while the hero lies there count only if she is revived.
    [Fact]
    public void LevelScriptWaitsWhileTheHeroIsDead()
    {
        using var level = Fight();
        var script = GamePlay.instance!.taskManager;
        var steps = new Step[3];
        for (int i = 0; i < steps.Length; i++) level.Game.Add(steps[i] = new Step());
        script.setScript([.. steps]);

        Fall(steps[0]);
        Assert.Same(steps[0], script.getCurTask());
        level.Game.Frames(130);
        Assert.Same(steps[1], script.getCurTask());
        Fall(steps[1]);
        level.Game.Frames(130);
        Assert.Same(steps[1], script.getCurTask());

        void Fall(Step meanwhile)
        {
            level.Game.Frames(130); // until she can be hurt again
            level.Hero.filterDamage(new(Team.enemySide, 1000));
            level.Game.Frames(30);
            meanwhile.taskFinished();
            level.Game.Frames(30);
        }
    }

    // The bar keeps its direction while the hero faces left.
    [Fact]
    public void HeroHealthBarEmptiesToTheLeftAndItsLostPartFollowsLater()
    {
        using var level = new TestLevel("0,0, 60,0");
        level.Hero.onfaceDirUpdate(PureMoveAbility.FaceDirection.left);
        (float Left, float Width) Stroke(string name)
        {
            var part = level.Hero.Object.GetInChildren<ProgressBar>()!.Object.Children.First(child => child.Name == name);
            float width = part.Get<Sprite>()!.Size!.Value.X;
            return (MathF.Round(part.Position2D.X - width / 2, 3), MathF.Round(width, 3));
        }

        level.Game.Frames(1);
        var (left, full) = Stroke("Value");
        level.Hero.filterDamage(new(Team.enemySide, 50));
        Assert.Equal(((left, MathF.Round(full * .75f, 3)), (left, full)), (Stroke("Value"), Stroke("Lost")));
        level.Game.Frames(90);
        Assert.Equal(Stroke("Value"), Stroke("Lost"));
    }

    [Theory]
    [InlineData(-8)]
    [InlineData(8)]
    public void HeroLeansTowardsTheStroke(float side)
    {
        using var level = new TestLevel("0,0, 60,0");
        level.Hero.Object.Position2D = new(20, 0);
        var figure = level.Hero.Object.GetInChildren<Figure>()!;
        for (int frame = 0; frame < 60; frame++)
        {
            new EventHelper().fireEvent(ID.onHeroStream, new Vector2(20 + side, .5f));
            level.Game.Frames(1);
        }
        float lean = figure.JointTransform(figure.Joint("head")).Place.X - figure.JointTransform(figure.Joint("hips")).Place.X;
        Assert.Equal(MathF.Sign(side), MathF.Sign(lean));
    }

    [Fact]
    public void HeroArmFollowsTheFingerSlowly()
    {
        using var level = new TestLevel("0,0, 60,0");
        var animator = level.Hero.Object.GetInChildren<Animator>()!;
        var top = CameraManager.instance!.mainCamera.ViewportToWorld(new(.5f, 1));
        List<float> poses = [];
        for (int frame = 0; frame < 60; frame++)
        {
            new EventHelper().fireEvent(ID.onHeroStream, top);
            level.Game.Frames(1);
            poses.Add(animator.GetNumber("bt_control"));
        }
        Assert.Equal(.075f, poses[24], .004f); // half way
        Assert.InRange(poses[^1], -.03f, .001f);
    }

    [Fact]
    public void HeavyWaveShieldAbsorbsItsChargeAndThenEnds()
    {
        using var level = new TestLevel("0,0, 60,0");
        var hero = level.Hero;
        hero.SetHealthLimit(60);
        hero.onHeavyWaveShield(0, .5f, .4f, lifeTime: 2, damage: 7);
        var meter = hero.Object.GetInChildren<SwordShield>()!.Object.GetInChildren<Resilience>()!;
        Assert.Equal((130f, 52f, true), (meter.maxResilience, meter.curResilience, hero.HasShield()));
        Assert.Equal(0, hero.filterDamage(new(Team.enemySide, 1000)));
        level.Game.Frames(119);
        Assert.True(hero.HasShield());
        level.Game.Frames(6);
        Assert.False(hero.HasShield());

        hero.onHeavyWaveShield(0, .5f, .4f, lifeTime: 2, damage: 7);
        Assert.Equal(52, hero.Object.GetInChildren<Shield>()!.filterDamage(new(Team.enemySide, 60)));
        level.Game.Frames(6);
        Assert.False(hero.HasShield());

        hero.onHeavyWaveShield(0, .5f, .4f, lifeTime: 2, damage: 7); // while pieces of the broken shield still fly
        level.Game.Frames(100);
        Assert.False(hero.Object.GetInChildren<SwordShield>()!.Object.Children.First(part => part.Name == "Break").Active);
    }
}
