namespace Vorlane.Tests;

public sealed class HeardEndingTests
{
    /// She leaves the last level at a run, and nobody takes her down before the last name has gone.
    [Fact]
    public void NoStepIsHeardUnderTheLastFilm()
    {
        var ear = new Ear();
        var heard = new float[Mixer.Rate / 60 * 2];
        int steps = 0;
        using var run = new Run(Launch.Parse("--level", "1_Guide:0"), new Platform { SoundDevice = ear });
        void Frames(int count)
        {
            for (steps = 0; count > 0; count--)
            {
                run.Frame();
                ear.Mixer?.Render(heard);
                steps += ear.Mixer is null ? 0 : ear.Playing.Count(static name => name.StartsWith("Play_Steps"));
            }
        }
        while (GamePlay.instance?.hero is not { isUnderWay: true }) Frames(1);
        Frames(60);
        Assert.True(steps > 0);
        GamePlay.instance.unInitGamePlay();
        GamePlay.instance.LoadSceneOnEnd(ScreenManager.Hall);
        Frames(120);
        Frames(120);
        Assert.Equal(0, steps);
    }
}
