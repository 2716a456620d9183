namespace Vorlane.Tests;

public sealed class HeavySwordWaveTests : IDisposable
{
    readonly SkillFight fight = new(HeroSkillType.heavySwordWave);

    public void Dispose() => fight.Dispose();

    static HeavySwordWave Skill => (HeavySwordWave)SkillFight.Skills.curSkill!;
    static int Energy => SkillFight.Skills.getCurEnergyNum();

    static (float X, float Y)[] Blades => [.. Skill.Object.GetAllInChildren<HeavySwordWaveItem>().Where(blade => blade.hasInit)
        .Select(blade => (MathF.Round(blade.Object.Position2D.X, 1), MathF.Round(blade.Object.Position2D.Y, 1))).Order()];

    void Hold(float x, float seconds)
    {
        fight.Press(new(x, 8));
        fight.Frames((int)(seconds * 60));
        fight.Lift(new(x, 8));
    }

    [Fact]
    public void FullyChargedHeavyWaveRaisesABladeUnderTheFingerOnEveryGround()
    {
        var (struck, beside) = (fight.Dummy(62), fight.Dummy(52));
        Hold(62, 2.2f);
        fight.Frames(5);
        Assert.Equal([(62, 0), (62, 12)], Blades);
        Assert.Equal(((int)(Skill.SwordDamage * UserDataManager.Instance.GetHeroPowerScale()), 0),
            (struck.maxHealth - struck.curHealth, beside.maxHealth - beside.curHealth));
        Assert.Equal(3, Energy);
        fight.Frames(240);
        Assert.Empty(Blades);
    }

    [Fact]
    public void HeavyWaveShieldIsAsStrongAsItsCharge()
    {
        Hold(50, 1); // half of the time for a full charge
        fight.Frames(2);
        var meter = SkillFight.Play.hero!.Object.GetInChildren<SwordShield>()!.Object.GetInChildren<Resilience>()!;
        Assert.InRange(meter.curResilience / meter.maxResilience, .49f, .53f);
        Assert.InRange(Blades[0].X, 50 - 13, 50 + 13);
    }

    // In its first moments the shield takes no damage, and a cannon shoots at the attacker.
    [Theory]
    [InlineData(.2f, true)]
    [InlineData(2, false)]
    public void HeavyWaveShieldReflectsAnAttackOnlyInItsFirstMoments(float seconds, bool isAnswered)
    {
        var warrior = SkillFight.Play.enemyManager.generateEnemy(EnemyType.meleeWarrior, new(42.5f, 0))!;
        var health = warrior.Object.GetInChildren<StatusHealth>()!;
        health.reInitHp(900, 900);
        fight.Frames(60);
        while (warrior.Object.GetInChildren<StatusBar>() is null) Beat(60); // until he announces an attack for the next beat
        Hold(20, 2.2f);
        fight.Frames((int)(seconds * 60));
        Beat(60);
        var meter = SkillFight.Play.hero!.Object.GetInChildren<SwordShield>()!.Object.GetInChildren<Resilience>()!;
        Assert.Equal(isAnswered, meter.curResilience == meter.maxResilience);
        fight.Frames(90);
        Assert.Equal(isAnswered ? (int)(Skill.ReboundWeaponDamage * UserDataManager.Instance.GetHeroPowerScale()) : 0, 900 - health.curHealth);

        void Beat(int frames)
        {
            SkillFight.Play.enemyManager.onTurn();
            fight.Frames(frames);
        }
    }
}
