namespace Vorlane.Tests;

/// What tells a player's ears of danger, and for how long.
[Trait("Speed", "Slow")]
public sealed class HeardWarningTests
{
    readonly Ear ear = new();
    readonly float[] heard = new float[Mixer.Rate / 60 * 2];

    Run Begin(string scene, int frames) => new(Launch.Parse("--level", scene, "--frames", $"{frames}"), new Platform { SoundDevice = ear });

    [Fact]
    public void HerHeartBeatsUntilSheDies()
    {
        using var run = Begin("Guardian", 500);
        void Frames(int count)
        {
            for (int i = 0; i < count; i++)
            {
                run.Frame();
                ear.Mixer?.Render(heard);
            }
        }
        Frames(200);
        var bus = new EventHelper();
        bus.fireEventImmediately(CommonEvent.ID.OnLowHealth, true);
        Frames(30);
        Assert.Contains("Play_LowHealth", ear.Playing);
        bus.fireEventImmediately(CommonEvent.ID.onHeroDieReq, HeroDeathType.Bullet);
        Frames(200);
        Assert.DoesNotContain("Play_LowHealth", ear.Playing);
    }
}
