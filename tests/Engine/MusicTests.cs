namespace Vorlane.Tests;

public sealed class MusicTests : IDisposable
{
    readonly TestGame game = new(
        ("sounds/instruments", """
            { "pipe": { "kind": "sung", "tilt": -60, "breath": 0, "vibrato": 0 }, "drum": { "kind": "struck", "ring": 0.2 } }
            """),
        ("sounds/pieces", """
            { "calm": { "tempo": 120, "room": 0, "form": ["pipe", "silence 1"],
                "parts": { "pipe": { "play": "pipe", "phrases": ["1 2 3 5"], "close": "1 - 0 0" },
                           "drum": { "play": "drum", "pitch": 90, "tension": 1, "bars": ["X x X x"] } } },
              "wild": { "is": "calm", "tempo": 180, "parts": { "drum": { "tension": 0 } }, "form": ["rest 1"] },
              "high": { "is": "calm", "gong": 300 },
              "score": { "tempo": 120, "room": 0, "form": ["one / other"],
                "parts": { "pipe": { "play": "pipe" }, "drum": { "play": "drum", "pitch": 90 } },
                "verses": { "one": { "pipe": "3 >5 - - - -", "drum": "0 x" }, "other": { "pipe": "2 - -" } } } }
            """));

    readonly MusicStream music = new(3);
    readonly List<(string Instrument, float Time, bool IsStrong)> played = [];

    public MusicTests() => music.Played += (cue, time) => played.Add((cue.Part.Play, time, cue.Beat % 2 == 0));

    public void Dispose() => game.Dispose();

    MusicPiece Piece(string name) => game.App.Content.Sounds.Piece(name)!;

    float[] Play(int seconds)
    {
        played.Clear();
        return SoundExporter.Play(music, seconds);
    }

    [Fact]
    public void TensionAddsInstrumentsAndANewPieceBeginsWithinABeat()
    {
        music.Request(new(Piece("calm")));
        Play(6);
        Assert.All(played, tone => Assert.Equal("pipe", tone.Instrument));
        music.Request(new(Piece("calm"), Tension: 1));
        Play(6);
        Assert.Contains(played, tone => tone.Instrument == "drum");
        music.Request(new(Piece("wild")));
        Play(2);
        Assert.All(played.Where(tone => tone.Time > 12.7f), tone => Assert.Equal("drum", tone.Instrument));
        Assert.Contains(played, tone => tone.Time is > 12 and < 12.7f);
    }

    // Beat lengths that difficulties and assist options produce. The metronome starts long after the music, and once more after a pause.
    [Theory]
    [InlineData(3.25f), InlineData(4f), InlineData(5f), InlineData(7.8f)]
    public void EachGameplayBeatFallsOnAStrongBeatOfTheMusic(float period)
    {
        const int frame = Signal.Rate / 60;
        var samples = new float[frame * 2];
        var strikes = new List<float>();
        music.Request(new(Piece("wild")));
        float counted = 0;
        for (int i = 0; i < (1.2f + 6 * period) * 60; i++)
        {
            bool stands = i < 70 || i / 60f - 1.2f > 3 * period && i / 60f - 2.3f < 3 * period;
            if (stands) counted = 0;
            else if ((counted += 1 / 60f) > period)
            {
                counted = 0;
                strikes.Add(i / 60f);
            }
            if (!stands) music.ReportBeat(period - counted, period);
            music.Prepare(.3f);
            music.Read(samples);
        }
        Assert.InRange(strikes.Count, 4, 6);
        Assert.All(strikes, strike => Assert.Contains(played, tone => tone.IsStrong && MathF.Abs(tone.Time - strike) < .02f));
    }

    // A menu pauses the metronome while the music goes on. A beat may follow right after the menu is closed; only tones that were already
    // rendered can't be moved.
    [Theory]
    [InlineData(.05f), InlineData(.15f), InlineData(.3f), InlineData(.42f), InlineData(.6f), InlineData(.9f)]
    public void FirstGameplayBeatAfterAPauseFallsOnABeatOfTheMusic(float left)
    {
        const int Closed = 300, Again = 437; // frames in which the metronome pauses and goes on
        float strike = Again / 60f + left;
        var samples = new float[Signal.Rate / 60 * 2];
        music.Request(new(Piece("wild")));
        for (int i = 0; i < strike * 60 + 60; i++)
        {
            if (i < Closed) music.ReportBeat(left + (Closed - i) / 60f, 4);
            else if (i >= Again) music.ReportBeat((strike + 4 - i / 60f) % 4, 4);
            music.Prepare(.3f);
            music.Read(samples);
        }
        Assert.Contains(played, tone => MathF.Abs(tone.Time - strike) < .02f);
    }

    // Verses alternate, a slide is a single tone, and a piece without a key of its own keeps that of the previous piece.
    [Fact]
    public void MusicPlaysAScoreAsWritten()
    {
        music.Request(new(Piece("high")));
        Play(2);
        music.Request(new(Piece("score")));
        float[] sound = SoundExporter.Mono(Play(5));
        Assert.Equal(["pipe", "drum", "pipe"], played.Where(tone => tone.Time is > 2.1f and < 6).Select(tone => tone.Instrument));
        Assert.InRange(PitchDetector.PitchOf(sound[Signal.Samples(1.2f)..], 450), 448, 452);
    }

    [Fact]
    public void PhraseEndsOnItsHomeToneAfterAPassingTone() =>
        Assert.Equal(6, Variation.WithLastTone(new Phrase([new(0, 1, 0), new(1, 1, 4, IsBetween: true)], 2), lastDigit: 6).Tones[^1].Digit);

    [Fact]
    public void ClosedMusicPlaysItsEndingAndFallsSilent()
    {
        music.Request(new(Piece("calm"), Tension: 1));
        Play(4);
        music.Request(new(null, ClosesFirst: true));
        Play(4);
        Assert.Contains(played, tone => tone.Time > 4);
        Assert.Equal(0, Signal.Peak(Play(2)));
        Assert.Empty(played);
    }

    [Fact]
    public void StoppedMusicFadesWithoutAClick()
    {
        music.Request(new(Piece("calm")));
        Play(3);
        music.Request(new(null));
        var end = Play(3);
        float largest = 0;
        for (int i = 4; i < end.Length; i++) largest = MathF.Max(largest, MathF.Abs(end[i] - 2 * end[i - 2] + end[i - 4]));
        Assert.True(largest < .01f);
        Assert.Equal(0, Signal.Peak(end.AsSpan(^96000..)));
    }
}
