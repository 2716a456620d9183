using static Vorlane.CommonEvent;

namespace Vorlane.Tests;

/// <summary>Tests levels of skills, and what skills cost.</summary>
public sealed class HeroSkillTests : IDisposable
{
    const HeroSkillType Light = HeroSkillType.lightSwordStream, Heavy = HeroSkillType.heavySwordStream, Wave = HeroSkillType.lightSwordWave;

    readonly TestLevel level = new("0,0, 80,0");
    readonly EventHelper bus = new();

    public void Dispose() => level.Dispose();

    static HeroSkillManager Skills => HeroSkillManager.Instance;
    static UserDataManager User => UserDataManager.Instance;

    void Fire(ID what, object? data = null)
    {
        bus.fireEvent(what, data);
        level.Game.Frames(2);
    }

    static int[] Slots(HeroSkillType skill) => [.. Skills.HeroSkillDataDic[skill].SkillItemInfos.Select(slot => slot.SwordSoulNum)];

    [Fact]
    public void FirstSoulsUnlockTheStreamsAutomatically()
    {
        Assert.Equal(0, Skills.GetSkillLatestLevel(Light));
        User.AddSwordSoul();
        Assert.Equal((1, 0, 0), (Skills.GetSkillLatestLevel(Light), Skills.GetSkillLatestLevel(Heavy), User.SwordSoul));
        User.AddSwordSoul();
        Assert.Equal((1, 0), (Skills.GetSkillLatestLevel(HeroSkillType.yujianSword), User.SwordSoul));
    }

    [Fact]
    public void SoulsBuySkillLevelsAndAreReturnedInFull()
    {
        for (int i = 0; i < 9; i++) User.AddSwordSoul();
        Assert.Equal(7, User.SwordSoul);
        Skills.SkillAddSwordSoul(Light, 2);
        Assert.Equal((3, 5), (Skills.GetSkillLatestLevel(Light), User.SwordSoul)); // a full slot counts even above an empty one
        Skills.SkillAddSwordSoul(1, Light, 3);
        Assert.Equal((3, 4), (Skills.GetSkillLatestLevel(Light), User.SwordSoul));
        Skills.SkillAddSwordSoul(9, Light, 3); // refused: there aren't enough souls, nor room for them
        Assert.Equal([1, 0, 2, 1], Slots(Light));

        Assert.False(Skills.ReturnSwordSoul(1, Light, 2)); // the slot is locked
        for (int i = 1; i < 4; i++) Skills.SetSkillItemUnlock(Light, i, true);
        Assert.True(Skills.ReturnSwordSoul(Light, 2, all: false)); // one of two souls
        Assert.Equal([1, 0, 1, 1], Slots(Light));
        Assert.True(Skills.ReturnSwordSoul(Light, 2, all: false)); // the last soul, and those of all slots above
        Assert.Equal([1, 0, 0, 0], Slots(Light));
        Skills.ReturnAllSwordSoul(Light);
        Assert.Equal(8, User.SwordSoul); // the ninth soul is in the heavy stream
    }

    [Fact]
    public void FirstSoulRaisesTheHerosMaxHealth()
    {
        int health = level.Hero.MaxHealth;
        User.AddSwordSoul();
        Assert.True(level.Hero.MaxHealth > health);
    }

    [Fact]
    public void OnlySkillsWithALevelCanBeSelected()
    {
        Fire(ID.onHeroSkillSwitch, Heavy);
        Assert.Equal(Light, Skills.CurSkillType);
        Assert.Equal(1, level.Game.TakeErrors());

        User.AddSwordSoul();
        User.AddSwordSoul();
        Fire(ID.onHeroSkillSwitch, Heavy);
        Assert.Equal((Heavy, true, false), (Skills.CurSkillType, Skills.GetHeroSkill(Heavy)!.hasInit, Skills.GetHeroSkill(Light)!.hasInit));
        Assert.Equal(StreamData.StreamType.heavy, ((SwordStream)Skills.curSkill!).StreamData.streamType);
    }

    [Fact]
    public void EnergyGrowsWithTheBeatsOfAFightAndIsSpentBySkills()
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
    public void StrokeCatchesAnEnergyBallAsASword()
    {
        Fire(ID.OnUnlockSwordSoul);
        level.Hero.Object.Position2D = new(30, 0);
        level.Game.Frames(90);
        Fire(ID.OnEnergyEnable, new EnergyParam(true));
        var strokes = new StrokeSimulator(level.Game.App, CameraManager.instance!.mainCamera!);
        strokes.Draw(20, 2, Skills.energyContainer!.getEnergyItemsList()[0].getCatchPointPos());
        var stream = (SwordStream)Skills.curSkill!;
        for (int i = 0; i < 60 && stream.heldCount == 0; i++) strokes.Frames(1);
        Assert.Equal((1, 1), (stream.heldCount, Skills.getCurEnergyNum()));
        Assert.Equal(1, GamePlay.instance!.swordManager.getActorNum());
    }

    [Fact]
    public void SoulDiskFillsWithTheHerosDamage()
    {
        int full = ConfigManager.Instance.CommonConfig.SoulDiskFullNum;
        Fire(ID.onEnemyHurt, new EnemyDamageParam(null, new(Team.playerSide, full), null));
        Assert.Equal(0, Skills.CurrentAccumulateDamage); // the disk has no soul yet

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
    public void EnergyGaugeShowsEachUnitAndLosesTheFirst()
    {
        var energy = EnergyManager.Instance!;
        var panel = App.Current.Find<UI_EnergyPanel>()!;
        energy.IncreaseEnergy(2.5f);
        Expect(1, 1, .5f);
        Assert.True(energy.UseEnergy());
        Expect(1, .5f);
        energy.UseEnergy();
        Assert.False(energy.UseEnergy()); // half a unit can't be used
        energy.IncreaseEnergy(1); // several changes in one frame are shown together
        Expect(1, .5f);

        void Expect(params float[] units)
        {
            level.Game.Frames(2);
            Assert.Equal(units, panel.Object.GetAllInChildren<Slider>().Where(unit => unit.Object.ActiveInHierarchy).Select(unit => unit.Value));
        }
    }
}
