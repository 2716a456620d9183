namespace Vorlane.Tests;

public sealed class LightSwordUltimaTests
{
    static SplitLines Spread(Vector2 center, Vector2 touch, int level)
    {
        var lines = new SplitLines();
        lines.setBorder(new(0, 0, 60, 30));
        lines.spread(center, touch, level);
        return lines;
    }

    static (float, float) Rounded(Vector2 position) => (MathF.Round(position.X, 2), MathF.Round(position.Y, 2));

    [Fact]
    public void LightUltimateLinesSplitMidwayAndAlongTheBorder()
    {
        var lines = Spread(new(30, 10), new(30, 14), 1);
        Assert.Equal(3, lines.Count);
        Assert.Equal(((30, 0), (30, 30)), (Rounded(lines[0].startPos), Rounded(lines[0].endPos)));
        Assert.Equal(((0, 0), (60, 0)), (Rounded(lines[1].endPos), Rounded(lines[2].endPos)));
    }

    // Lines stay on the screen and none is lost, even right beside a corner.
    [Fact]
    public void LightUltimateLinesRunFromBorderToBorder()
    {
        for (int angle = 0; angle < 360; angle++)
        {
            var lines = Spread(new(20, 9), new Vector2(20, 9) + MathUtil.rotateByAngle(Vector2.UnitX, angle + .3f), 3);
            for (int i = 0; i < 15; i++)
            {
                Assert.Equal((int)MathF.Log2(i + 1), lines[i].splitLevel);
                foreach (var end in new[] { lines[i].startPos, lines[i].endPos })
                    Assert.True(MathF.Min(MathF.Min(end.X, 60 - end.X), MathF.Min(end.Y, 30 - end.Y)) is > -.01f and < .01f);
                Assert.True(Vector2.Distance(lines[i].startPos, lines[i].endPos) > 1);
            }
        }
    }

    [Theory]
    [InlineData(1, 1)]
    [InlineData(2, 1.5f)]
    [InlineData(4, 2.5f)]
    public void LightUltimateSpendsAllEnergyForItsDamage(int energy, float force)
    {
        using var fight = new SkillFight(HeroSkillType.lightSwordUltima, energy: energy);
        float damage = force * ((LightSwordUltimaConfig)App.Current.Content.FindTable("tables/LightSwordUltimaConfig/rain-3")!)
            .allLevelData[0].damage;
        var (ahead, above) = (fight.Dummy(50), fight.Dummy(62));
        above.Object.Position2D += new Vector2(0, 12);
        var position = fight.Hero + new Vector2(5, 0);
        fight.Press(position);
        fight.Frames(10);
        fight.Lift(position);
        Assert.Equal((0, 0), (SkillFight.Skills.getCurEnergyNum(), SkillFight.Skills.CurrentAccumulateDamage));
        fight.Frames(200);
        Assert.Equal(((int)(damage * UserDataManager.Instance.GetHeroPowerScale()), 0),
            (ahead.maxHealth - ahead.curHealth, above.maxHealth - above.curHealth));
        // Damage of the ultimate itself doesn't fill the soul disk.
        Assert.Equal((0, false), (SkillFight.Skills.CurrentAccumulateDamage, SkillFight.Skills.isAttacking()));
    }
}
