namespace Vorlane.Tests;

public sealed class ShieldTests
{
    [Fact]
    public void ShieldBreaksOnceAndProtectsForAMomentLonger()
    {
        using var level = new TestLevel(["0,0, 60,0"], ("templates/shield", """
            { "/Shield": { "Shield": { "maxHealth": 25, "curTeam": "enemySide" }, "Resilience": {}, "BoxCollider": {}, "CollideAbility": "shield" } }
            """));
        var shield = level.Game.App.Content.Spawn("shield")!.Children[0].Get<Shield>()!;
        List<string> reported = [];
        shield.shieldBroken += () => reported.Add("broken");
        shield.shieldDisappear += () => reported.Add("gone");
        level.Game.Frames(5);
        Assert.Equal((false, false, false), (shield.isOn, shield.heroDelayIsOn, shield.Object.Active));

        shield.init();
        shield.turnOn(-1);
        Assert.Equal(10, shield.filterDamage(new(Team.neutral, 10)));
        shield.IsIngoreDamage = true;
        Assert.Equal(0, shield.filterDamage(new(Team.neutral, 10)));
        shield.IsIngoreDamage = false;
        Assert.Equal(15, shield.filterDamage(new(Team.neutral, 30)));
        Assert.Equal(0, shield.filterDamage(new(Team.neutral, 30)));
        Assert.Equal((false, true), (shield.isOn, shield.heroDelayIsOn));
        level.Game.Frames(5);
        Assert.False(shield.heroDelayIsOn);

        shield.turnOn(0);
        level.Game.Frames(1);
        Assert.Equal(["broken", "gone"], reported);
    }

    // The same holds where enemies do more damage.
    [Fact]
    public void HeroShieldLosesWhatTheHeroWouldHaveLost()
    {
        using var level = TestLevel.FromJson(""" "/Terrain": { "/Road": { "Ground": [0,0, 60,0] } } """, """ "EnemyFactory": { "might": 3 }, """);
        level.Hero.onHeavyWaveShield(0, healthRatio: .5f, gatherPer: 1, lifeTime: 5, damage: 0);
        var blow = new DamageInfo(Team.enemySide, 10);
        Assert.Equal(30, level.Hero.Object.GetInChildren<Shield>()!.filterDamage(blow));
        level.Hero.Object.GetInChildren<Shield>()!.turnOff();
        level.Game.Frames(5);
        Assert.Equal(30, level.Hero.filterDamage(blow));
    }
}
