using static Vorlane.CommonEvent;

namespace Vorlane.Tests;

/// A fight on bare ground with one of the hero's skills in hand, and a finger for it.
public sealed class SkillFight : IDisposable
{
    readonly Field yard = new("0,0, 120,0", "60,12, 80,12");
    readonly EventHelper bus = new();

    public SkillFight(HeroSkillType skill, int level = 3, int energy = 4)
    {
        yard.Hero.Object.Position2D = new(40, 0);
        Frames(90); // the camera has come, and the screen is clear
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

    public void Dispose() => yard.Dispose();

    public static HeroSkillManager Skills => HeroSkillManager.Instance;
    public static GamePlay Play => GamePlay.instance!;
    static UserDataManager User => UserDataManager.Instance;
    public Vector2 Hero => yard.Hero.getAimPos().AsVector2();

    public void Frames(int count) => yard.Game.Frames(count);
    public void Fire(ID what, object? data = null) => bus.fireEvent(what, data);

    public void Press(Vector2 place) => Touch(InputKind.Press, place);
    public void Move(Vector2 place) => Touch(InputKind.Move, place);
    public void Lift(Vector2 place) => Touch(InputKind.Release, place);

    void Touch(InputKind kind, Vector2 place)
    {
        yard.Game.App.Input.Add(new(kind, CameraManager.instance!.mainCamera.WorldToViewport(new(place, 0))));
        Frames(1);
    }

    /// Over the words at the lower border.
    public void LiftInCancelZone()
    {
        var zone = new Vector2(.5f, .08f);
        yard.Game.App.Input.Add(new(InputKind.Move, zone));
        Frames(1);
        yard.Game.App.Input.Add(new(InputKind.Release, zone));
        Frames(1);
    }

    public StatusHealth Dummy(float x, int health = 1000)
    {
        var dummy = Play.enemyManager.generateEnemy(EnemyType.Dummy, new(x, 0))!;
        Frames(2);
        var life = dummy.Object.GetInChildren<StatusHealth>()!;
        life.reInitHp(health, health);
        return life;
    }

    /// Half of the frames at least make none.
    public void ExpectNoGarbage(int frames)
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
