namespace Vorlane.Tests;

public sealed class ShieldTests
{
    [Fact]
    public void AShieldBreaksOnceByAHitAndCoversForAMomentLonger()
    {
        using var field = new Field(["0,0, 60,0"], ("templates/shield", """
            { "/Shield": { "Shield": { "maxHealth": 25, "curTeam": "enemySide" }, "Resilience": {}, "BoxCollider": {}, "CollideAbility": "shield" } }
            """));
        var shield = field.Game.App.Content.Spawn("shield")!.Children[0].Get<Shield>()!;
        List<string> told = [];
        shield.shieldBroken += () => told.Add("broken");
        shield.shieldDisappear += () => told.Add("gone");
        field.Game.Frames(5);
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
        field.Game.Frames(5);
        Assert.False(shield.heroDelayIsOn);

        shield.turnOn(0);
        field.Game.Frames(1);
        Assert.Equal(["broken", "gone"], told);
    }

    /// Also where enemies strike harder.
    [Fact]
    public void HersLosesWhatSheWouldHaveLost()
    {
        using var field = Field.Of(""" "/Terrain": { "/Road": { "Ground": [0,0, 60,0] } } """, """ "EnemyFactory": { "might": 3 }, """);
        field.Hero.onHeavyWaveShield(0, healthRatio: .5f, gatherPer: 1, lifeTime: 5, damage: 0);
        var blow = new DamageInfo(Team.enemySide, 10);
        Assert.Equal(30, field.Hero.Object.GetInChildren<Shield>()!.filterDamage(blow));
        field.Hero.Object.GetInChildren<Shield>()!.turnOff();
        field.Game.Frames(5);
        Assert.Equal(30, field.Hero.filterDamage(blow));
    }
}
