using static Vorlane.CommonEvent;

namespace Vorlane.Tests;

public sealed class HeroTests
{
    /// Deals blows by touch.
    sealed class Thorn : BaseActor, IDamageProvider
    {
        public int damage;
        public DamageInfo getDamage(float selfLife) => new(Team.enemySide, damage);
    }

    static EventHelper Listen(params ReadOnlySpan<(ID, Action<object?>)> ears)
    {
        var helper = new EventHelper();
        foreach (var (id, hear) in ears)
            helper.addListener(id, told =>
            {
                hear(told.eventData);
                return false;
            });
        return helper;
    }

    /// Frames until she has arrived; null when she never does.
    static int? Walk(Field field, float x, float y)
    {
        string? ended = null;
        var bus = Listen((ID.onHeroMoveEnd, caller => ended = (string?)caller));
        bus.fireEvent(ID.onHeroMoveReq, new HeroMoveRequest(new(x, y), "me"));
        for (int frame = 0; frame < 900; frame++)
        {
            if (ended == "me") return frame;
            field.Game.Frames(1);
        }
        return null;
    }

    [Fact]
    public void ThirtyUnitsOfFlatGroundTakeTwoSeconds()
    {
        using var field = new Field("0,0, 60,0");
        Assert.InRange(Walk(field, 32, 0)!.Value, 119, 124);
        Assert.Equal(32, field.Hero.getFootPos().X, .001f);
    }

    /// Gaps to the right, drops under the end of a ledge.
    [Theory]
    [InlineData("0,0, 20,0", "36.9,0, 60,0", true)]
    [InlineData("0,0, 20,0", "37.1,0, 60,0", false)]
    [InlineData("0,16.9, 20,16.9", "10,0, 60,0", true)]
    [InlineData("0,17.2, 20,17.2", "10,0, 60,0", true)]
    [InlineData("0,17.4, 20,17.4", "10,0, 60,0", true)]
    public void SheJumpsAndDropsAsFarAsSheCanAndNoFarther(string from, string to, bool arrives)
    {
        using var field = new Field(from, to);
        Assert.Equal(arrives, Walk(field, 55, 0) is not null);
        if (arrives) Assert.InRange(Vector2.Distance(new(55, 0), field.Hero.getFootPos()), 0, .001f);
        else Assert.Contains(field.Game.Messages, entry => entry.Text.StartsWith("PathList is null! Hero"));
        field.Game.TakeFaults();
    }

    [Fact]
    public void ARequestDuringAJumpWaitsAndOneOnTheGroundCountsAtOnce()
    {
        using var field = new Field("0,0, 20,0", "30,0, 90,0");
        List<object?> ends = [];
        var bus = Listen((ID.onHeroMoveEnd, ends.Add));
        void Send(float x, string caller) => bus.fireEvent(ID.onHeroMoveReq, new HeroMoveRequest(new(x, 0), caller));

        Send(15, "cut off");
        field.Game.Frames(20);
        Send(40, "first");
        field.Game.Frames(80); // over the gap
        Assert.InRange(field.Hero.getFootPos().X, 21, 29);
        Send(10, "second");
        field.Game.Frames(60);
        Assert.Equal(["first"], ends);
        field.Game.Frames(200);
        Assert.Equal(["first", "second"], ends);
        Assert.Equal(10, field.Hero.getFootPos().X, .001f);

        Send(40, "stopped");
        field.Game.Frames(20);
        bus.fireEvent(ID.onHeroMoveReq, new HeroMoveRequest(default));
        field.Game.Frames(2);
        float x = field.Hero.getFootPos().X;
        field.Game.Frames(60);
        Assert.Equal((x, 2), (field.Hero.getFootPos().X, ends.Count));
    }

    [Theory]
    [InlineData(UserDataManager.DiffLevel.easy, 10, 4)]
    [InlineData(UserDataManager.DiffLevel.normal, 10, 7)]
    [InlineData(UserDataManager.DiffLevel.hard, 10, 10)]
    [InlineData(UserDataManager.DiffLevel.superHard, 7, 9)]
    public void ATouchCostsWhatTheDifficultySays(UserDataManager.DiffLevel difficulty, int damage, int cost)
    {
        using var field = new Field(["0,0, 60,0"],
            ("templates/thorn", """{ "Thorn": {}, "CollideAbility": "enemyWeapon", "CircleCollider": { "isTrigger": true } }"""));
        UserDataManager.Instance.SetDifficulty(difficulty);
        var thorn = field.Game.App.Content.Spawn("thorn", null, field.Hero.getAimPos())!.Get<Thorn>()!;
        thorn.damage = damage;
        thorn.init();
        field.Game.Frames(30);
        Assert.Equal(field.Hero.MaxHealth - cost, field.Hero.curHealth);
    }

    [Fact]
    public void DeathEndsTheLevelAfterASecond()
    {
        using var field = new Field("0,0, 60,0");
        int ends = 0;
        Listen((ID.onHeroDie, _ => ends++));
        field.Hero.filterDamage(new(Team.enemySide, 1000));
        field.Hero.filterDamage(new(Team.enemySide, 1000));
        field.Game.Frames(59);
        Assert.Equal((0, 0), (field.Hero.curHealth, ends));
        field.Game.Frames(4);
        Assert.Equal((1, false), (ends, field.Hero.hasInit));
    }

    /// She wears the talisman of revival.
    static Field Fight()
    {
        var field = new Field("0,0, 60,0");
        UserDataManager.Instance.UnlockTalisman(TalismanType.Qingsui);
        UserDataManager.Instance.UpdateEquipTalisman(TalismanType.Qingsui, 0);
        SetFight(true);
        field.Game.Frames(2);
        return field;
    }

    static void SetFight(bool goesOn)
    {
        new EventHelper().fireEvent(ID.OnEnergyEnable, new EnergyParam(goesOn));
        new EventHelper().fireEvent(ID.onHeroFightReadyAni, goesOn);
    }

    [Fact]
    public void RisenWhenTheFightIsOverSheIsSafe()
    {
        using var field = Fight();
        field.Hero.filterDamage(new(Team.enemySide, 1000));
        field.Game.Frames(60);
        SetFight(false); // her last swords have won it
        field.Game.Frames(400);
        Assert.Equal((60, false), (field.Hero.curHealth, field.Hero.Object.GetInChildren<CollideAbility>()!.canReceiveCollision));
    }

    [Fact]
    public void SheStaysDownWhenTheLevelEndsBeforeSheRises()
    {
        using var field = Fight();
        field.Hero.filterDamage(new(Team.enemySide, 1000));
        field.Game.Frames(60);
        field.Hero.unInit();
        field.Game.Frames(300);
        Assert.Equal(0, field.Hero.curHealth);
    }

    /// There nothing brings her back.
    [Fact]
    public void ARunOverObstaclesDoesNotUseUpTheTalisman()
    {
        using var field = Fight();
        GamePlay.instance!.levelManager.CurrentLevelData!.LevelType = LevelBoundaryTask.LevelType.parkour;
        field.Hero.filterDamage(new(Team.enemySide, 1000));
        field.Game.Frames(70);
        Assert.Equal((false, false), (field.Hero.hasInit, UserDataManager.Instance.QingsuiHasBeenUsed));
    }

    [Fact]
    public void TheTalismanOfRevivalRaisesHerOnceAndNobodyTouchesHerForAWhile()
    {
        using var field = Fight();
        int ends = 0, revivals = 0;
        Listen((ID.onHeroDie, _ => ends++), (ID.OnHeroRevived, _ => revivals++));
        var body = field.Hero.Object.GetInChildren<CollideAbility>()!;
        CameraManager.instance!.pushCamera(true, 12); // as near as this fight is seen
        field.Game.Frames(70);

        field.Hero.filterDamage(new(Team.enemySide, 1000));
        field.Game.Frames(179);
        Assert.Equal(0, field.Hero.curHealth);
        field.Game.Frames(4);
        Assert.Equal((60, 1, false), (field.Hero.curHealth, revivals, body.canReceiveCollision));
        field.Game.Frames(115);
        Assert.False(body.canReceiveCollision);
        field.Game.Frames(5);
        Assert.True(body.canReceiveCollision);
        Assert.Equal(12, CameraManager.instance.gameCineCamera.Size);
        Assert.NotNull(Walk(field, 20, 0));

        field.Hero.filterDamage(new(Team.enemySide, 1000));
        field.Game.Frames(64);
        Assert.Equal((1, 1), (ends, revivals));
    }

    sealed class Step : BaseTask;

    /// What her last swords bring about while she lies there counts only if she rises.
    [Fact]
    public void TheScriptWaitsWhileSheIsDead()
    {
        using var field = Fight();
        var script = GamePlay.instance!.taskManager;
        var steps = new Step[3];
        for (int i = 0; i < steps.Length; i++) field.Game.Make(steps[i] = new Step());
        script.setScript([.. steps]);

        Fall(steps[0]);
        Assert.Same(steps[0], script.getCurTask());
        field.Game.Frames(130);
        Assert.Same(steps[1], script.getCurTask());
        Fall(steps[1]);
        field.Game.Frames(130);
        Assert.Same(steps[1], script.getCurTask());

        void Fall(Step meanwhile)
        {
            field.Game.Frames(130); // she is spared no longer
            field.Hero.filterDamage(new(Team.enemySide, 1000));
            field.Game.Frames(30);
            meanwhile.taskFinished();
            field.Game.Frames(30);
        }
    }

    /// Also while she looks left.
    [Fact]
    public void HerBarIsReadFromTheLeftAndWhatSheLostFollowsLater()
    {
        using var field = new Field("0,0, 60,0");
        field.Hero.onfaceDirUpdate(PureMoveAbility.FaceDirection.left);
        (float Left, float Width) Stroke(string name)
        {
            var part = field.Hero.Object.GetInChildren<ProgressBar>()!.Object.Children.First(child => child.Name == name);
            float width = part.Get<Sprite>()!.Size!.Value.X;
            return (MathF.Round(part.Position2D.X - width / 2, 3), MathF.Round(width, 3));
        }

        field.Game.Frames(1);
        var (left, full) = Stroke("Value");
        field.Hero.filterDamage(new(Team.enemySide, 50));
        Assert.Equal(((left, MathF.Round(full * .75f, 3)), (left, full)), (Stroke("Value"), Stroke("Lost")));
        field.Game.Frames(90);
        Assert.Equal(Stroke("Value"), Stroke("Lost"));
    }

    [Theory]
    [InlineData(-8)]
    [InlineData(8)]
    public void SheLeansToTheSideOnWhichTheStrokeIs(float side)
    {
        using var field = new Field("0,0, 60,0");
        field.Hero.Object.Position2D = new(20, 0);
        var figure = field.Hero.Object.GetInChildren<Figure>()!;
        for (int frame = 0; frame < 60; frame++)
        {
            new EventHelper().fireEvent(ID.onHeroStream, new Vector2(20 + side, .5f));
            field.Game.Frames(1);
        }
        float lean = figure.JointTransform(figure.Joint("head")).Place.X - figure.JointTransform(figure.Joint("hips")).Place.X;
        Assert.Equal(MathF.Sign(side), MathF.Sign(lean));
    }

    [Fact]
    public void HerArmCreepsUpAfterTheFinger()
    {
        using var field = new Field("0,0, 60,0");
        var animator = field.Hero.Object.GetInChildren<Animator>()!;
        var top = CameraManager.instance!.mainCamera.ViewportToWorld(new(.5f, 1));
        List<float> poses = [];
        for (int frame = 0; frame < 60; frame++)
        {
            new EventHelper().fireEvent(ID.onHeroStream, top);
            field.Game.Frames(1);
            poses.Add(animator.GetNumber("bt_control"));
        }
        Assert.Equal(.075f, poses[24], .004f); // half way
        Assert.InRange(poses[^1], -.03f, .001f);
    }

    [Fact]
    public void TheShieldOfTheHeavyWaveBearsWhatWasGatheredAndThenEnds()
    {
        using var field = new Field("0,0, 60,0");
        var hero = field.Hero;
        hero.SetHealthLimit(60);
        hero.onHeavyWaveShield(0, .5f, .4f, lifeTime: 2, damage: 7);
        var meter = hero.Object.GetInChildren<SwordShield>()!.Object.GetInChildren<Resilience>()!;
        Assert.Equal((130f, 52f, true), (meter.maxResilience, meter.curResilience, hero.HasShield()));
        Assert.Equal(0, hero.filterDamage(new(Team.enemySide, 1000)));
        field.Game.Frames(119);
        Assert.True(hero.HasShield());
        field.Game.Frames(6);
        Assert.False(hero.HasShield());

        hero.onHeavyWaveShield(0, .5f, .4f, lifeTime: 2, damage: 7);
        Assert.Equal(52, hero.Object.GetInChildren<Shield>()!.filterDamage(new(Team.enemySide, 60)));
        field.Game.Frames(6);
        Assert.False(hero.HasShield());

        hero.onHeavyWaveShield(0, .5f, .4f, lifeTime: 2, damage: 7); // while the pieces of the last one still fly
        field.Game.Frames(100);
        Assert.False(hero.Object.GetInChildren<SwordShield>()!.Object.Children.First(part => part.Name == "Break").Active);
    }
}
