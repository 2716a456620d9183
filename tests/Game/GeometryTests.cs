namespace Vorlane.Tests;

public sealed class GeometryTests
{
    [Theory]
    [InlineData(0, 1, 0, 90)]
    [InlineData(0, -1, 0, -90)]
    [InlineData(-1, 0, 0, 180)]
    [InlineData(1, 0, 350, 360)]
    [InlineData(0, 0, 30, 30)] // without a direction the rotation stays
    public void RotationTowardsADirectionTakesTheShorterWay(float x, float y, float from, float expected) =>
        Assert.Equal(expected, MathUtil.calculRotation(new(x, y), from), .1f);

    [Theory]
    [InlineData(0, 0, true, 14)]
    [InlineData(16, 0, true, 0)]  // the border counts as inside
    [InlineData(-12, 0, true, 6.25f)]
    [InlineData(0, 10, false, -1.5556f)]
    public void OffscreenDistanceIsMeasuredOnAScreenFiftyUnitsWide(float x, float y, bool isInside, float fromBorder)
    {
        using var game = new TestGame();
        game.Add(new Camera { Size = 9 }); // sees 32 by 18 units
        Assert.Equal((isInside, fromBorder),
            (MathUtil.isPointInsideScreen(new(x, y)), MathF.Round(MathUtil.minDistanceFromScreenBorder(new(x, y)), 4)));
    }
}
