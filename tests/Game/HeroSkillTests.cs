using static Vorlane.CommonEvent;

namespace Vorlane.Tests;

/// Levels of skills, and what skills are paid with.
public sealed class HeroSkillTests : IDisposable
{
    const HeroSkillType Light = HeroSkillType.lightSwordStream, Heavy = HeroSkillType.heavySwordStream, Wave = HeroSkillType.lightSwordWave;

    readonly Field field = new("0,0, 80,0");
    readonly EventHelper bus = new();

    public void Dispose() => field.Dispose();

    static HeroSkillManager Skills => HeroSkillManager.Instance;
    static UserDataManager User => UserDataManager.Instance;

    void Fire(ID what, object? data = null)
    {
        bus.fireEvent(what, data);
        field.Game.Frames(2);
    }

    static int[] Slots(HeroSkillType skill) => [.. Skills.HeroSkillDataDic[skill].SkillItemInfos.Select(slot => slot.SwordSoulNum)];

    [Fact]
    public void TheFirstSoulsOpenTheStreamsByThemselves()
    {
        Assert.Equal(0, Skills.GetSkillLatestLevel(Light));
        User.AddSwordSoul();
        Assert.Equal((1, 0, 0), (Skills.GetSkillLatestLevel(Light), Skills.GetSkillLatestLevel(Heavy), User.SwordSoul));
        User.AddSwordSoul();
        Assert.Equal((1, 0), (Skills.GetSkillLatestLevel(HeroSkillType.yujianSword), User.SwordSoul));
    }

    [Fact]
    public void SoulsBuyLevelsAndComeBackWhole()
    {
        for (int i = 0; i < 9; i++) User.AddSwordSoul();
        Assert.Equal(7, User.SwordSoul);
        Skills.SkillAddSwordSoul(Light, 2);
        Assert.Equal((3, 5), (Skills.GetSkillLatestLevel(Light), User.SwordSoul)); // a full slot counts above an empty one
        Skills.SkillAddSwordSoul(1, Light, 3);
        Assert.Equal((3, 4), (Skills.GetSkillLatestLevel(Light), User.SwordSoul));
        Skills.SkillAddSwordSoul(9, Light, 3); // refused: it neither has them nor would they fit
        Assert.Equal([1, 0, 2, 1], Slots(Light));

        Assert.False(Skills.ReturnSwordSoul(1, Light, 2)); // locked
        for (int i = 1; i < 4; i++) Skills.SetSkillItemUnlock(Light, i, true);
        Assert.True(Skills.ReturnSwordSoul(Light, 2, all: false)); // one of two
        Assert.Equal([1, 0, 1, 1], Slots(Light));
        Assert.True(Skills.ReturnSwordSoul(Light, 2, all: false)); // the last one, and all above
        Assert.Equal([1, 0, 0, 0], Slots(Light));
        Skills.ReturnAllSwordSoul(Light);
        Assert.Equal(8, User.SwordSoul); // one is in the heavy stream
    }

    [Fact]
    public void TheVeryFirstSoulMakesHerStronger()
    {
        int health = field.Hero.MaxHealth;
        User.AddSwordSoul();
        Assert.True(field.Hero.MaxHealth > health);
    }

    [Fact]
    public void OnlySkillsWithALevelCanBeTakenInHand()
    {
        Fire(ID.onHeroSkillSwitch, Heavy);
        Assert.Equal(Light, Skills.CurSkillType);
        Assert.Equal(1, field.Game.TakeFaults());

        User.AddSwordSoul();
        User.AddSwordSoul();
        Fire(ID.onHeroSkillSwitch, Heavy);
        Assert.Equal((Heavy, true, false), (Skills.CurSkillType, Skills.GetHeroSkill(Heavy)!.hasInit, Skills.GetHeroSkill(Light)!.hasInit));
        Assert.Equal(StreamData.StreamType.heavy, ((SwordStream)Skills.curSkill!).StreamData.streamType);
    }

    [Fact]
    public void EnergyComesWithTheBeatsOfAFightAndIsSpentFromTheFront()
    {
        Assert.Equal(SkillAvailableResult.NonEnergy, Skills.IsCanUseSkill(Wave, 1));
        Fire(ID.OnUnlockSwordSoul);
        Assert.Equal(SkillAvailableResult.NonFightState, Skills.IsCanUseSkill(Wave, 1));

        Fire(ID.OnEnergyEnable, new EnergyParam(true, 1));
        Assert.Equal(3, Skills.getCurEnergyNum());
        for (int beat = 0; beat < 3; beat++) Fire(ID.onTurn);
        Assert.Equal(4, Skills.getCurEnergyNum());
        Assert.False(Skills.tryUseEnergy(Wave, 5));
        Assert.True(Skills.tryUseEnergy(Wave, 3));
        Assert.Equal(1, Skills.getCurEnergyNum());
        Assert.Equal(SkillAvailableResult.NonSwordSoul, Skills.IsCanUseSkill(HeroSkillType.heavySwordUltima, 1));

        Fire(ID.OnEnergyEnable, new EnergyParam(false));
        Assert.False(Skills.tryUseEnergy(Wave, 1));
    }

    [Fact]
    public void AStrokeCatchesABallOfEnergyWhichBecomesASword()
    {
        Fire(ID.OnUnlockSwordSoul);
        field.Hero.Object.Position2D = new(30, 0);
        field.Game.Frames(90);
        Fire(ID.OnEnergyEnable, new EnergyParam(true));
        var hand = new Hand(field.Game.App, CameraManager.instance!.mainCamera!);
        hand.Draw(20, 2, Skills.energyContainer!.getEnergyItemsList()[0].getCatchPointPos());
        var stream = (SwordStream)Skills.curSkill!;
        for (int i = 0; i < 60 && stream.heldNum == 0; i++) hand.Frames(1);
        Assert.Equal((1, 1), (stream.heldNum, Skills.getCurEnergyNum()));
        Assert.Equal(1, GamePlay.instance!.swordManager.getActorNum());
    }

    [Fact]
    public void TheSoulDiskFillsWithTheHerosBlows()
    {
        int full = ConfigManager.Instance.CommonConfig.SoulDiskFullNum;
        Fire(ID.onEnemyHurt, new EnemyDamageParam(null, new(Team.playerSide, full), null));
        Assert.Equal(0, Skills.CurrentAccumulateDamage); // no soul in it yet

        User.SwordSoul = 1;
        User.SetSoulDiskActive();
        foreach (var team in new[] { Team.playerSide, Team.enemySide }) Fire(ID.onEnemyHurt, new EnemyDamageParam(null, new(team, full - 5), null));
        Assert.Equal(full - 5, Skills.CurrentAccumulateDamage);
        Assert.False(Skills.UseSoulDiskEnergy());
        for (int i = 0; i < 2; i++) Fire(ID.onEnemyHurt, new EnemyDamageParam(null, new(Team.playerSide, 20), null));
        Assert.Equal(full + 15, Skills.CurrentAccumulateDamage);
        Assert.True(Skills.UseSoulDiskEnergy());
        Assert.Equal(0, Skills.CurrentAccumulateDamage);
    }

    [Fact]
    public void TheGaugeShowsEachUnitAndLosesTheFirst()
    {
        var energy = EnergyManager.Instance!;
        var panel = App.Current.Find<UI_EnergyPanel>()!;
        energy.IncreaseEnergy(2.5f);
        Expect(1, 1, .5f);
        Assert.True(energy.UseEnergy());
        Expect(1, .5f);
        energy.UseEnergy();
        Assert.False(energy.UseEnergy()); // half a unit is none
        energy.IncreaseEnergy(1); // all of it told in one frame
        Expect(1, .5f);

        void Expect(params float[] units)
        {
            field.Game.Frames(2);
            Assert.Equal(units, panel.Object.GetAllInChildren<Slider>().Where(unit => unit.Object.ActiveInHierarchy).Select(unit => unit.Value));
        }
    }
}
