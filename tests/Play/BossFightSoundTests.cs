namespace Vorlane.Tests;

/// <summary>Measures what players have to hear in a fight, while a bot plays for 40 seconds.</summary>
[Trait("Speed", "Slow")]
public sealed class BossFightSoundTests
{
    const int Frames = 2400, Frame = Mixer.Rate / 60, Moment = Mixer.Rate / 8;

    readonly TestSoundDevice device = new();
    readonly List<(float Beat, float Time)> played = [];
    readonly List<float> strikes = [];
    readonly float[] heard = new float[Frames * Frame * 2];
    float[] tick = [];
    int mixed, turnedDown;

    [Theory]
    [InlineData("Guardian"), InlineData("Colossus"), InlineData("Monk"), InlineData("King"), InlineData("Judge"), InlineData("Twins")]
    public void BeatSoundStandsOutAndTheMusicKeepsTimeWithIt(string arena)
    {
        Listen(arena);
        Assert.InRange(strikes.Count, 4, 10);
        Assert.InRange(turnedDown / (float)mixed, 0, 1 / 3f);
        // The tones after the last beat may not have been played yet.
        Assert.All(strikes.SkipLast(1), strike => Assert.InRange(FromBeat(strike), 0, .02f));
        Assert.InRange(AboveTheRest(), 6, 20);
    }

    void Listen(string arena)
    {
        using var run = new GameSession(LaunchOptions.Parse("--level", arena, "--frames", $"{Frames}"), new Platform { SoundDevice = device });
        GameManager.Instance.IsInvincible = true; // the music of the fight would end if the hero died
        var bot = new Bot(run.App, seed: 3);
        Metronome? clock = null;
        while (!run.IsOver)
        {
            bot.Frame();
            run.RunFrame();
            if (device.Mixer is null) continue;
            if (mixed == 0) device.Mixer.Stream.Played += (cue, time) => played.Add((cue.Beat, time));
            if (clock is null && Metronome.instance is { } found)
            {
                clock = found;
                clock.beatEvent += () => strikes.Add(mixed * Frame / (float)Mixer.Rate);
            }
            run.App.Sound.Player!.WaitForSynthesis();
            device.Mixer.Render(heard.AsSpan(mixed++ * Frame * 2, Frame * 2));
            if (device.Mixer.MusicLevel < .9f) turnedDown++;
        }
        tick = Array.ConvertAll(run.App.Content.Sounds.Event("Play_UI_Timetick")!.Variants[0].GetTake(0)!,
            sample => sample / (float)short.MaxValue / MathF.Sqrt(2));
    }

    /// <summary>
    /// Returns the seconds between a beat of the game and the nearest beat of the music, calculated from the tones before and after it.
    /// </summary>
    float FromBeat(float strike)
    {
        var before = played.Where(tone => tone.Time <= strike + .012f).MaxBy(tone => tone.Time);
        var after = played.Where(tone => tone.Time > strike + .012f && tone.Beat > before.Beat).MinBy(tone => tone.Time);
        float length = (after.Time - before.Time) / (after.Beat - before.Beat), beat = before.Beat + (strike - before.Time) / length;
        return MathF.Abs(beat - MathF.Round(beat)) * length;
    }

    /// <summary>Returns how many decibels the beat's sound is, at its own pitch, above what one moment in ten reaches without it.</summary>
    float AboveTheRest()
    {
        var sound = SoundExporter.Mono(heard);
        var busy = new List<float>();
        for (int start = (int)(strikes[0] * Mixer.Rate); start + Moment < mixed * Frame; start += Moment)
            if (!strikes.Any(strike => MathF.Abs(strike * Mixer.Rate - start) < Moment)) busy.Add(Level(sound.AsSpan(start, Moment)));
        return Level(tick) - busy.Order().ElementAt(busy.Count * 9 / 10);
    }

    static float Level(ReadOnlySpan<float> sound)
    {
        var filter = new ToneFilter();
        filter.Tune(880, 4);
        float sum = 0;
        foreach (float sample in sound)
        {
            filter.Step(sample);
            sum += filter.Band * filter.Band;
        }
        return 10 * MathF.Log10(sum / Moment);
    }
}
