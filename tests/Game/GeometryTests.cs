namespace Vorlane.Tests;

public sealed class GeometryTests
{
    [Theory]
    [InlineData(0, 1, 0, 90)]
    [InlineData(0, -1, 0, -90)]
    [InlineData(-1, 0, 0, 180)]
    [InlineData(1, 0, 350, 360)]
    [InlineData(0, 0, 30, 30)] // without a direction nothing turns
    public void WhoTurnsTowardsADirectionTakesTheShorterWay(float x, float y, float from, float expected) =>
        Assert.Equal(expected, MathUtil.calculRotation(new(x, y), from), .1f);
}
