namespace Vorlane.Tests;

public sealed class CurveTests
{
    [Theory]
    [InlineData(new float[0], .5f, 0)]
    [InlineData(new[] { 3f }, .5f, 3)]
    [InlineData(new[] { 0f, 1, 5 }, .5f, 1)]
    [InlineData(new[] { 0f, 1 }, .25f, .25f)]
    [InlineData(new[] { 2f, 1 }, 7, 1)]
    public void CurvePassesThroughItsKeys(float[] values, float time, float expected) => Assert.Equal(expected, new Curve(values).At(time), 5);

    [Fact]
    public void CurveNeverOvershootsItsKeys()
    {
        var curve = new Curve(new(0, 0), new(.1f, 1), new(.5f, 1), new(.5f, 3), new(.6f, 2.9f), new(1, 0));
        float last = 0;
        for (float time = 0; time <= 1; time += .001f)
        {
            float value = curve.At(time);
            Assert.InRange(value, 0, time < .5f ? 1 : 3);
            if (time < .5f) Assert.True(value >= last);
            last = value;
        }
    }

    [Fact]
    public void EveryEaseRunsFromZeroToOneWithoutAJump()
    {
        foreach (var ease in Enum.GetValues<Ease>())
        {
            Assert.Equal((0, 1), (ease.At(0), ease.At(1)));
            for (int i = 0; i < 1000; i++)
                Assert.True(MathF.Abs(ease.At((i + 1) / 1000f) - ease.At(i / 1000f)) < .05f, $"{ease} jumps at {i}");
        }
    }
}
