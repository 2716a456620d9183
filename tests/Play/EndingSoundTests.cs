namespace Vorlane.Tests;

public sealed class EndingSoundTests
{
    // The hero leaves the last level running, and stays in the scene until the credits are over.
    [Fact]
    public void FootstepsAreSilentDuringTheEndingCutscene()
    {
        var device = new TestSoundDevice();
        var samples = new float[Mixer.Rate / 60 * 2];
        int steps = 0;
        using var run = new GameSession(LaunchOptions.Parse("--level", "1_Guide:0"), new Platform { SoundDevice = device });
        void Frames(int count)
        {
            for (steps = 0; count > 0; count--)
            {
                run.RunFrame();
                device.Mixer?.Render(samples);
                steps += device.Mixer is null ? 0 : device.Playing.Count(static name => name.StartsWith("Play_Steps"));
            }
        }
        while (GamePlay.instance?.hero is not { isMoving: true }) Frames(1);
        Frames(60);
        Assert.True(steps > 0);
        GamePlay.instance.unInitGamePlay();
        GamePlay.instance.LoadSceneOnEnd(ScreenManager.Hall);
        Frames(120);
        Frames(120);
        Assert.Equal(0, steps);
    }
}
