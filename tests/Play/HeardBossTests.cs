namespace Vorlane.Tests;

/// What a player has to hear in a fight, measured over half a minute in which a bot plays.
[Trait("Speed", "Slow")]
public sealed class HeardBossTests
{
    const int Frames = 2400, Frame = Mixer.Rate / 60, Moment = Mixer.Rate / 8;

    readonly Ear ear = new();
    readonly List<(float Beat, float Time)> played = [];
    readonly List<float> strikes = [];
    readonly float[] heard = new float[Frames * Frame * 2];
    float[] tick = [];
    int mixed, turnedDown;

    [Theory]
    [InlineData("Guardian"), InlineData("Colossus"), InlineData("Monk"), InlineData("King"), InlineData("Judge"), InlineData("Twins")]
    public void TheClockStandsOutAndTheMusicKeepsTimeWithItAndIsSeldomTurnedDown(string arena)
    {
        Listen(arena);
        Assert.InRange(strikes.Count, 4, 10);
        Assert.InRange(turnedDown / (float)mixed, 0, 1 / 3f);
        Assert.All(strikes.SkipLast(1), strike => Assert.InRange(FromBeat(strike), 0, .02f)); // what follows the last may not be played yet
        Assert.InRange(AboveTheRest(), 6, 20);
    }

    void Listen(string arena)
    {
        using var run = new Run(Launch.Parse("--level", arena, "--frames", $"{Frames}"), new Platform { SoundDevice = ear });
        GameManager.Instance.IsInvincible = true; // were she to fall, the music of the fight would end
        var bot = new Bot(run.App, seed: 3);
        Metronome? clock = null;
        while (!run.IsOver)
        {
            bot.Frame();
            run.Frame();
            if (ear.Mixer is null) continue;
            if (mixed == 0) ear.Mixer.Stream.Played += (cue, time) => played.Add((cue.Beat, time));
            if (clock is null && Metronome.instance is { } found)
            {
                clock = found;
                clock.beatEvent += () => strikes.Add(mixed * Frame / (float)Mixer.Rate);
            }
            run.App.Sound.Player!.WaitUntilMade();
            ear.Mixer.Render(heard.AsSpan(mixed++ * Frame * 2, Frame * 2));
            if (ear.Mixer.MusicLevel < .9f) turnedDown++;
        }
        tick = Array.ConvertAll(run.App.Content.Sounds.Event("Play_UI_Timetick")!.Variants[0].Made(0)!,
            sample => sample / (float)short.MaxValue / MathF.Sqrt(2));
    }

    /// Seconds to the nearest beat of the music, reckoned from the tones before and after.
    float FromBeat(float strike)
    {
        var before = played.Where(tone => tone.Time <= strike + .012f).MaxBy(tone => tone.Time);
        var after = played.Where(tone => tone.Time > strike + .012f && tone.Beat > before.Beat).MinBy(tone => tone.Time);
        float length = (after.Time - before.Time) / (after.Beat - before.Beat), beat = before.Beat + (strike - before.Time) / length;
        return MathF.Abs(beat - MathF.Round(beat)) * length;
    }

    /// In decibels, where its own pitch lies: the tick beside what one moment in ten reaches without it.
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
