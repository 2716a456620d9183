namespace Vorlane.Tests;

/// <summary>Tests what all skills have in common that are charged by holding them.</summary>
public sealed class HeldSkillTests
{
    public static TheoryData<HeroSkillType> All =>
        [HeroSkillType.lightSwordWave, HeroSkillType.lightSwordUltima, HeroSkillType.heavySwordWave, HeroSkillType.heavySwordUltima];

    static void Draw(SkillFight fight, Vector2 around, int frames)
    {
        for (int i = 0; i < frames; i++) fight.Move(around + new Vector2(8 * MathF.Sin(i * .1f), 3 * MathF.Cos(i * .1f)));
    }

    [Theory, MemberData(nameof(All))]
    public void CancelledSkillCostsNothingAndLeavesNothingBehind(HeroSkillType skill) =>
        CostsNothing(skill, static fight => fight.LiftInCancelZone());

    // The last enemy may be killed by a sword that was still in flight.
    [Theory, MemberData(nameof(All))]
    public void SkillHeldAtTheEndOfAFightIsCancelled(HeroSkillType skill) => CostsNothing(skill, static fight =>
    {
        fight.Fire(CommonEvent.ID.OnEnergyEnable, new EnergyParam(false));
        fight.Frames(2);
        fight.Lift(fight.Hero + new Vector2(9, 4));
    });

    static void CostsNothing(HeroSkillType skill, Action<SkillFight> end)
    {
        using var fight = new SkillFight(skill);
        var health = fight.Dummy(50);
        int disk = SkillFight.Skills.CurrentAccumulateDamage;
        fight.Press(fight.Hero + new Vector2(9, 4));
        Draw(fight, fight.Hero + new Vector2(9, 4), 130);
        end(fight);
        fight.Frames(60);
        Assert.Equal((4, disk, health.maxHealth), (SkillFight.Skills.getCurEnergyNum(), SkillFight.Skills.CurrentAccumulateDamage, health.curHealth));
        Assert.False(SkillFight.Skills.isAttacking() || SkillFight.Play.hero!.HasShield()
            || App.Current.Scenes.Find<HeavySwordUltimaSign>() is not null);
    }

    [Theory, MemberData(nameof(All))]
    public void ChargingAndUsingASkillAllocatesNothing(HeroSkillType skill)
    {
        using var fight = new SkillFight(skill);
        for (int i = 0; i < 4; i++) fight.Dummy(44 + i * 5, 100_000);
        var position = fight.Hero + new Vector2(9, 4);
        fight.Press(position);
        Draw(fight, position, 60);
        fight.ExpectNoAllocations(60);
        fight.Lift(position);
        fight.ExpectNoAllocations(150);
    }

    // A stroke that begins while the ultimate still runs isn't lost.
    [Theory, InlineData(HeroSkillType.lightSwordUltima), InlineData(HeroSkillType.heavySwordUltima)]
    public void StrokeBegunDuringAnUltimateCatchesSwordsAfterwards(HeroSkillType skill)
    {
        using var fight = new SkillFight(skill);
        Strike(fight);
        fight.Press(fight.Hero + new Vector2(9, 4));
        Assert.Equal(skill, SkillFight.Skills.CurSkillType);
        fight.Frames(200);
        Assert.True(SkillFight.Skills.curSkill is SwordStream { isDrawing: true });
    }

    // If the ride ended, a finger that is held would no longer move the hero, and every projectile would hit her.
    [Theory, InlineData(HeroSkillType.lightSwordUltima), InlineData(HeroSkillType.heavySwordUltima)]
    public void HeroKeepsRidingHerSwordAfterAnUltimate(HeroSkillType skill)
    {
        using var fight = new SkillFight(skill);
        var swords = SkillFight.Play.swordManager;
        swords.generateYuJian();
        swords.YuJianSword!.Object.Position2D = new(40, 14);
        swords.YuJianSword.Activate = true;
        fight.Fire(CommonEvent.ID.onHeroSkillSwitch, skill);
        fight.Frames(60);
        Strike(fight);
        Assert.Equal(skill, SkillFight.Skills.CurSkillType);
        fight.Frames(200);
        Assert.Equal((HeroSkillType.yujianSword, true), (SkillFight.Skills.CurSkillType, swords.isRiding));
    }

    static void Strike(SkillFight fight)
    {
        var position = fight.Hero + new Vector2(9, 4);
        fight.Press(position);
        fight.Frames(20);
        fight.Lift(position);
        fight.Frames(5);
    }

    [Theory, InlineData(HeroSkillType.lightSwordUltima), InlineData(HeroSkillType.heavySwordUltima)]
    public void UltimateEndsWhenTheHeroDies(HeroSkillType skill)
    {
        using var fight = new SkillFight(skill);
        var position = fight.Hero + new Vector2(9, 4);
        fight.Press(position);
        fight.Frames(150);
        fight.Lift(position);
        fight.Frames(20);
        SkillFight.Play.hero!.filterDamage(new(Team.enemySide, 10_000));
        fight.Frames(30);
        Assert.NotNull(App.Current.Scenes.Find<UltimaBlade>());
        fight.Frames(60);
        Assert.Null(App.Current.Scenes.Find<UltimaBlade>());
    }

    [Theory, InlineData(HeroSkillType.lightSwordUltima), InlineData(HeroSkillType.heavySwordUltima)]
    public void UltimateStrikesWhereTheRunningHeroIs(HeroSkillType skill)
    {
        using var fight = new SkillFight(skill);
        var ahead = fight.Dummy(100);
        Vector2 finger = new(4, 0);
        fight.Press(fight.Hero + finger);
        for (int i = 0; i < 60; i++)
        {
            SkillFight.Play.hero!.Object.Position2D += new Vector2(.5f, 0);
            fight.Move(fight.Hero + finger);
        }
        fight.Lift(fight.Hero + finger);
        for (int i = 0; i < 90; i++)
        {
            SkillFight.Play.hero!.Object.Position2D += new Vector2(.3f, 0);
            fight.Frames(1);
        }
        Assert.True(ahead.curHealth < ahead.maxHealth);
    }
}
