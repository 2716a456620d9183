namespace Vorlane.Tests;

public sealed class LightSwordWaveTests : IDisposable
{
    readonly SkillFight fight = new(HeroSkillType.lightSwordWave);

    public void Dispose() => fight.Dispose();

    static int Energy => SkillFight.Skills.getCurEnergyNum();

    void Hold(float seconds)
    {
        var position = fight.Hero + new Vector2(8, 0);
        fight.Press(position);
        fight.Frames((int)(seconds * 60));
        fight.Lift(position);
    }

    static int[] Damages =>
        [.. App.Current.Content.Tables<LightSwordWaveConfig>()
            .Single(config => config.waveItemLevelInfo.Length == 4).waveItemLevelInfo.Select(info => info.damage)];

    // Each hit costs the wave a level, and with the last one it is gone.
    [Theory]
    [InlineData(0, new[] { 0 })]
    [InlineData(1.2f, new[] { 2, 1, 0 })]
    public void LightWaveHitsAsManyEnemiesAsItHasLevels(float seconds, int[] levels)
    {
        StatusHealth[] row = [.. Enumerable.Range(0, 4).Select(i => fight.Dummy(50 + i * 4))];
        Hold(seconds);
        fight.Frames(60);
        float power = UserDataManager.Instance.GetHeroPowerScale();
        Assert.Equal([.. levels.Select(level => (int)(Damages[level] * power)), .. new int[4 - levels.Length]],
            row.Select(health => health.maxHealth - health.curHealth));
        Assert.Equal(0, SkillFight.Play.swordWaveManager.getActorNum());
    }

    // One ball pays for four levels in all. The next wave starts with what is left of them.
    [Fact]
    public void OneEnergyBallPaysForFourLightWaveLevels()
    {
        Hold(.1f);
        Assert.Equal(3, Energy);
        Hold(3); // only three levels are left
        Assert.Equal(3, Energy);
        Hold(.1f);
        Assert.Equal(2, Energy);
    }

    [Fact]
    public void LightWaveThatHitsNothingDisappearsInTheEnd()
    {
        var sky = fight.Hero + new Vector2(0, 5);
        fight.Press(sky);
        fight.Lift(sky);
        fight.Frames(60);
        Assert.Equal(1, SkillFight.Play.swordWaveManager.getActorNum());
        fight.Frames(3000);
        Assert.Equal(0, SkillFight.Play.swordWaveManager.getActorNum());
    }

    // The finger still holds the wave when the level of its skill is set again.
    [Fact]
    public void LightWaveNeverExceedsItsHighestLevel()
    {
        var struck = fight.Dummy(50);
        var position = fight.Hero + new Vector2(8, 0);
        fight.Press(position);
        fight.Frames(150);
        fight.Fire(CommonEvent.ID.onHeroSkillSwitch, HeroSkillType.lightSwordWave);
        fight.Frames(150);
        fight.Lift(position);
        fight.Frames(60);
        Assert.Equal((int)(Damages[^1] * UserDataManager.Instance.GetHeroPowerScale()), struck.maxHealth - struck.curHealth);
    }
}
