namespace Vorlane.Tests;

/// <summary>Measures the music: instruments must be in tune, and pieces must not click, clip or repeat themselves.</summary>
[Trait("Speed", "Slow")]
public sealed class MusicContentTests
{
    const int Length = 150;

    static readonly ContentLibrary content = new(ContentFolder.Locate());

    public static TheoryData<string> Pieces => [.. content.Sounds.PieceNames];

    [Fact]
    public void InstrumentsAreInTune()
    {
        var errors = new List<string>();
        foreach (string name in new[] { "zither", "silkZither", "lute", "flute", "longFlute", "fiddle", "horn", "bell", "bowl" })
            foreach (float pitch in new[] { 98f, 147, 220, 330, 523, 784, 1175 })
            {
                var instrument = content.Sounds.Instrument(name)!;
                var note = new Note(pitch) { Vibrato = 0 };
                var sound = new float[instrument.Duration(note)];
                instrument.Play(note, new RandomSource(4), sound);
                float cents = 1200 * MathF.Log2(PitchDetector.PitchOf(sound, pitch) / pitch);
                if (MathF.Abs(cents) > 8) errors.Add($"{name} is out of tune by {cents:f0} cents at {pitch} Hz");
            }
        Assert.Empty(errors);
    }

    [Theory]
    [MemberData(nameof(Pieces))]
    public void MusicPieceNeitherClicksNorClipsNorRepeatsItself(string name)
    {
        var music = new MusicStream(5);
        var played = new List<(Cue Cue, float Time)>();
        music.Played += (cue, time) => played.Add((cue, time));
        music.Request(new(content.Sounds.Piece(name), Tension: 2));
        var sound = SoundExporter.Play(music, Length);

        Assert.InRange(Signal.Peak(sound), .1f, .95f);
        float[] starts = [.. played.Select(tone => tone.Time).Order()];
        Assert.Empty(Clicks(sound, starts).Take(3));
        Assert.InRange(LongestRepeat(played), 0, 12);
    }

    // This includes the stages of one boss: the first four tones are enough to tell who it is.
    [Fact]
    public void EachBossHasItsOwnOpeningTheme()
    {
        var pieces = content.Sounds.MusicNames.Where(name => name.Contains("boss") && !name.EndsWith("_win"))
            .Select(name => content.Sounds.Music(name)!.ResolvedPiece!).ToArray();
        Assert.All(pieces, piece => Assert.NotEmpty(piece.Lines[0].Players));
        Assert.Distinct(pieces.Concat([content.Sounds.Piece("title")!]).Select(Opening));
    }

    /// <summary>Returns contour and rhythm of the first four tones, whatever their pitch. The hero's theme begins with the flute.</summary>
    static string Opening(MusicPiece piece)
    {
        var tones = piece.Verses.TryGetValue("call", out var hers) ? hers["flute"].Tones
            : piece.Lines.First(line => line.Players.Length > 0).Players[0].Phrases[0].Tones;
        return string.Join(' ', tones.Take(4).Select(tone => $"{tone.Step - tones[0].Step}:{tone.Length}"));
    }

    // Half of the phrases in a fight end on another tone, and so ask for an answer.
    [Theory]
    [MemberData(nameof(Pieces))]
    public void HalfOfTheMusicPhrasesEndOnTheHomeTone(string name)
    {
        var piece = content.Sounds.Piece(name)!;
        if (piece.Free > 0) return;
        var arranger = new Arranger(piece, new RandomSource(5));
        var ends = new List<bool>();
        for (int line = 0; ends.Count < 12; line++)
        {
            var cues = new List<Cue>();
            arranger.WriteLine(0, cues);
            if (piece.Lines[line % piece.Lines.Length].Players is [var leader, ..])
                ends.Add(cues.Last(cue => cue.Part == leader).Tone.Digit == piece.Home);
        }
        Assert.InRange(ends.Count(isHome => isHome), 4, 6);
    }

    // A second or a seventh above the first bass tone of a bar is dissonant: it may pass, but not last.
    [Fact]
    public void MelodiesAreConsonantWithTheirBass()
    {
        var errors = new List<string>();
        foreach (var piece in content.Sounds.PieceNames.Select(name => content.Sounds.Piece(name)!))
        {
            if (piece.Players.FirstOrDefault(part => part.Bears) is not { } bass) continue;
            var arranger = new Arranger(piece, new RandomSource(5));
            float rubs = 0, all = 0;
            for (int line = 0; line < 40; line++)
            {
                var cues = new List<Cue>();
                arranger.WriteLine(0, cues);
                var roots = cues.Where(cue => cue.Part == bass).GroupBy(BarOf)
                    .ToDictionary(bar => bar.Key, bar => bar.MinBy(cue => cue.Beat).Tone.Step);
                var leader = piece.Lines[line % piece.Lines.Length].Players.FirstOrDefault();
                foreach (var cue in cues.Where(cue => cue.Part == leader))
                {
                    if (!roots.TryGetValue(BarOf(cue), out int root)) continue;
                    float octaves = MathF.Log2(PentatonicScale.Pitch(1, cue.Tone.Step) / PentatonicScale.Pitch(1, root));
                    float above = octaves - MathF.Floor(octaves + .01f);
                    all += cue.Tone.Length;
                    if (above is > .05f and < .2f or > .8f) rubs += cue.Tone.Length;
                }
            }
            if (rubs > all * .1f) errors.Add($"{piece.Name}: {rubs / all:p0}");
            int BarOf(Cue cue) => (int)(cue.Beat / piece.Bar);
        }
        Assert.Empty(errors);
    }

    // There are a hundred fights, and each lasts half a minute.
    [Theory]
    [InlineData("fight"), InlineData("fight2"), InlineData("fight3"), InlineData("fight4")]
    public void FightMusicVariesFromFightToFight(string name)
    {
        var music = new MusicStream(5);
        var melody = new List<string>();
        music.Played += (cue, _) =>
        {
            if (cue.Part.Phrases.Length > 0) melody.Add($"{cue.Tone.Step}:{cue.Tone.Length}");
        };
        string[] Fight()
        {
            melody.Clear();
            music.Request(new(content.Sounds.Piece(name)));
            SoundExporter.Play(music, 30);
            music.Request(new(null));
            SoundExporter.Play(music, 2);
            return [.. Enumerable.Range(0, melody.Count - 3).Select(i => string.Join(' ', melody[i..(i + 4)]))];
        }
        string[] first = Fight(), second = Fight();
        Assert.InRange(second.Count(first.Contains) / (float)second.Length, .05f, .7f); // some repetition is wanted: the theme returns
    }

    // This piece starts ten seconds after the boss's own music has stopped, so it must begin from silence.
    [Fact]
    public void MusicPlaysAfterTheSwordMasterIsDefeated()
    {
        var music = new MusicStream(5);
        var state = content.Sounds.Music("Music_C3_boss02_win")!;
        music.Request(new(state.ResolvedPiece, state.Tension, state.Closes));
        Assert.True(Signal.Peak(SoundExporter.Play(music, 2)) > .05f);
    }

    /// <summary>
    /// Returns the times of clicks, in seconds. A click is a sudden jump with quiet before and after it, at a moment when no tone begins.
    /// </summary>
    static IEnumerable<float> Clicks(float[] stereo, float[] starts)
    {
        const int Moment = 48, Around = 20; // 48 samples are 1 ms; a low string jumps at each of its swings, up to 20 ms apart
        var jumps = new float[stereo.Length / 2 / Moment];
        for (int i = 2; i < jumps.Length * Moment; i++)
        {
            float jump = MathF.Abs(stereo[2 * i] - 2 * stereo[2 * i - 2] + stereo[2 * i - 4]);
            jumps[i / Moment] = MathF.Max(jumps[i / Moment], jump);
        }
        for (int k = Around; k + Around < jumps.Length; k++)
        {
            if (jumps[k] < .002f) continue;
            float before = Signal.Peak(jumps.AsSpan(k - Around, Around - 1)), after = Signal.Peak(jumps.AsSpan(k + 2, Around - 2));
            if (jumps[k] >= 4 * MathF.Max(before, after) && !Begins(starts, k * .001f)) yield return k * .001f;
        }
    }

    static bool Begins(float[] starts, float time)
    {
        int next = Array.BinarySearch(starts, time);
        if (next < 0) next = ~next;
        return (next > 0 && time - starts[next - 1] < .01f) || (next < starts.Length && starts[next] - time < .003f);
    }

    /// <summary>
    /// Returns the longest passage, in tones, that is repeated within two minutes. Only melodies count, since drums may repeat their bars.
    /// </summary>
    static int LongestRepeat(List<(Cue Cue, float Time)> played)
    {
        int longest = 0;
        foreach (var part in played.Where(tone => tone.Cue.Part.Bars.Length == 0 || tone.Cue.Part.Phrases.Length > 0).GroupBy(tone => tone.Cue.Part))
        {
            var tones = part.OrderBy(tone => tone.Time).ToArray();
            for (int i = 0; i < tones.Length; i++)
                for (int k = i + 1; k < tones.Length && tones[k].Time - tones[i].Time < 120; k++)
                {
                    int same = 0;
                    while (k + same < tones.Length && i + same < k && Same(tones[i + same].Cue.Tone, tones[k + same].Cue.Tone)) same++;
                    longest = Math.Max(longest, same);
                }
        }
        return longest;
    }

    static bool Same(Tone a, Tone b) => a.Step == b.Step && a.Length == b.Length;
}

static class PitchDetector
{
    /// <summary>Returns the frequency near the expected one, in hertz, at which the sound repeats itself best.</summary>
    public static float PitchOf(float[] sound, float expected)
    {
        sound = FilterAround(sound, expected);
        float bestPeriod = 0, best = float.MinValue, period = Signal.Rate / expected;
        for (float tried = period * .97f; tried < period * 1.03f; tried += period * .0002f)
        {
            float likeness = Similarity(sound, tried * MathF.Max(1, MathF.Round(1000 / period)));
            if (likeness > best) (best, bestPeriod) = (likeness, tried);
        }
        return Signal.Rate / bestPeriod;
    }

    /// <summary>Keeps only frequencies near this pitch, since a bell's overtones repeat at other intervals than its fundamental.</summary>
    static float[] FilterAround(float[] sound, float pitch)
    {
        var filter = new ToneFilter();
        filter.Tune(pitch, 6);
        return Array.ConvertAll(sound, sample =>
        {
            filter.Step(sample);
            return filter.Band;
        });
    }

    /// <summary>
    /// Returns how similar the sound is to itself, shifted by this many samples. Over several periods a small error adds up and shows more
    /// clearly.
    /// </summary>
    static float Similarity(float[] sound, float shift)
    {
        int start = Signal.Samples(.15f), length = Signal.Samples(.25f), whole = (int)shift;
        float part = shift - whole, product = 0, own = 0, other = 0;
        for (int i = start; i < start + length; i++)
        {
            float a = sound[i], b = float.Lerp(sound[i + whole], sound[i + whole + 1], part);
            product += a * b;
            own += a * a;
            other += b * b;
        }
        return product / MathF.Sqrt(own * other + 1e-20f);
    }
}
