using static Vorlane.CommonEvent;

namespace Vorlane.Tests;

/// <summary>A fight on flat ground with one of the hero's skills selected, and a finger to use it.</summary>
public sealed class SkillFight : IDisposable
{
    readonly TestLevel testLevel = new("0,0, 120,0", "60,12, 80,12");
    readonly EventHelper bus = new();

    /// <summary>Starts a fight in which the hero has this skill at this level, with so much energy and a full soul disk.</summary>
    public SkillFight(HeroSkillType skill, int level = 3, int energy = 4)
    {
        testLevel.Hero.Object.Position2D = new(40, 0);
        Frames(90); // until the camera is there and the screen has faded in
        User.SwordSoul = 1;
        bus.fireEvent(ID.OnUnlockSwordSoul);
        Frames(2);
        User.SetSoulDiskActive();
        foreach (var type in (HeroSkillType[])[HeroSkillType.lightSwordStream, skill])
            foreach (var slot in Skills.HeroSkillDataDic[type].SkillItemInfos.Take(level)) (slot.SwordSoulNum, slot.IsUnlock) = (3, true);
        bus.fireEvent(ID.OnSwordSoulChanged, skill);
        bus.fireEvent(ID.OnEnergyEnable, new EnergyParam(true, energy - ConfigManager.Instance.CommonConfig.InitEnergyNum));
        Skills.CurrentAccumulateDamage = ConfigManager.Instance.CommonConfig.SoulDiskFullNum;
        bus.fireEvent(ID.onHeroSkillSwitch, skill);
        Frames(2);
        Assert.Equal((skill, energy), (Skills.CurSkillType, Skills.getCurEnergyNum()));
    }

    public void Dispose() => testLevel.Dispose();

    public static HeroSkillManager Skills => HeroSkillManager.Instance;
    public static GamePlay Play => GamePlay.instance!;
    static UserDataManager User => UserDataManager.Instance;

    /// <summary>The hero's aim position.</summary>
    public Vector2 Hero => testLevel.Hero.getAimPos().AsVector2();

    public void Frames(int count) => testLevel.Game.Frames(count);
    public void Fire(ID what, object? data = null) => bus.fireEvent(what, data);

    public void Press(Vector2 position) => Touch(InputKind.Press, position);
    public void Move(Vector2 position) => Touch(InputKind.Move, position);
    public void Lift(Vector2 position) => Touch(InputKind.Release, position);

    void Touch(InputKind kind, Vector2 position)
    {
        testLevel.Game.App.Input.Add(new(kind, CameraManager.instance!.mainCamera.WorldToViewport(new(position, 0))));
        Frames(1);
    }

    /// <summary>Lifts the finger over the text at the bottom of the screen, which cancels the skill.</summary>
    public void LiftInCancelZone()
    {
        var zone = new Vector2(.5f, .08f);
        testLevel.Game.App.Input.Add(new(InputKind.Move, zone));
        Frames(1);
        testLevel.Game.App.Input.Add(new(InputKind.Release, zone));
        Frames(1);
    }

    /// <summary>Spawns a training dummy and returns its health.</summary>
    public StatusHealth Dummy(float x, int health = 1000)
    {
        var dummy = Play.enemyManager.generateEnemy(EnemyType.Dummy, new(x, 0))!;
        Frames(2);
        var life = dummy.Object.GetInChildren<StatusHealth>()!;
        life.reInitHp(health, health);
        return life;
    }

    /// <summary>Fails if more than half of the next frames allocate memory.</summary>
    public void ExpectNoAllocations(int frames)
    {
        List<long> garbage = [];
        for (int i = 0; i < frames; i++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            Frames(1);
            garbage.Add(GC.GetAllocatedBytesForCurrentThread() - before);
        }
        Assert.Equal(0, garbage.Order().ElementAt(frames / 2));
    }
}
