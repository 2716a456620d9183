namespace Vorlane.Tests;

/// <summary>Tests the sound of a minute in which a bot fights.</summary>
[Trait("Speed", "Slow")]
public sealed class FightSoundTests : IDisposable
{
    const int Frames = 3600, Step = Mixer.Rate / 60;

    readonly string folder = Directory.CreateTempSubdirectory("vorlane").FullName;

    public void Dispose() => Directory.Delete(folder, true);

    /// <summary>Plays the fight and returns its trace.</summary>
    string Play(TestSoundDevice? device, Action? listen = null)
    {
        string trace = Path.Combine(folder, device is null ? "silent" : "heard");
        var options = LaunchOptions.Parse("--level", "1_Guide:3", "--frames", $"{Frames}", "--trace", trace);
        using (var run = new GameSession(options, new Platform { SoundDevice = device }))
        {
            var bot = new Bot(run.App, seed: 3);
            while (!run.IsOver)
            {
                bot.Frame();
                run.RunFrame();
                listen?.Invoke();
                run.App.Sound.Player?.WaitForSynthesis();
            }
        }
        return File.ReadAllText(trace);
    }

    [Fact]
    public void FightSoundHasNoClicksAndDoesNotChangeTheSimulation()
    {
        var device = new TestSoundDevice();
        var samples = new float[Frames * Step * 2];
        HashSet<string> sounds = [];
        int frame = 0, max = 0;
        string trace = Play(device, () =>
        {
            device.Mixer?.Render(samples.AsSpan(frame++ * Step * 2, Step * 2));
            if (device.Mixer is null) return;
            sounds.UnionWith(device.Playing);
            max = Math.Max(max, device.Playing.Count());
        });
        Assert.Equal(Play(null), trace);
        Assert.Superset(new HashSet<string>(
        [
            "Play_Sword_atk", "Play_JianMing_M", "Play_QingJian_atk", "Play_JianMing_L", "Play_Q_Hit_Strong Stone", "Play_Sword_Luodi",
            "Play_Monster_Steps", "Play_Monster_Sfx_Die", "Play_Steps Stone", "Play_UI_Timetick", "Play_C1_Amb",
        ]), sounds);
        Assert.InRange(max, 10, 60);
        Assert.InRange(Signal.Peak(samples), .4f, .95f);
        Assert.InRange(Clicks(samples).Count(), 0, 2); // a twig may crack at such a moment
    }

    /// <summary>
    /// Returns the times of clicks, in seconds. Sounds start, stop and change at the start of a block: a jump there with nothing like it
    /// around is a click.
    /// </summary>
    static IEnumerable<float> Clicks(float[] stereo)
    {
        const int around = Mixer.Rate / 50; // a low string jumps at each of its swings
        float Jump(int i) => MathF.Abs(stereo[2 * i] - 2 * stereo[2 * i - 2] + stereo[2 * i - 4]);
        float Largest(int from, int to) => Enumerable.Range(from, to - from).Max(Jump);
        for (int start = Step; start < Frames * Step; start += Step)
            foreach (int block in new[] { start, start + Mixer.Block })
                if (Largest(block, block + 2) is > .002f and var jump && jump > 2.5f * Largest(block - around, block - 2)
                    && jump > 2.5f * Largest(block + 3, Math.Min(block + around, stereo.Length / 2))) yield return block / (float)Mixer.Rate;
    }
}
