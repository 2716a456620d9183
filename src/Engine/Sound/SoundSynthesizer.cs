using System.Runtime.InteropServices;

namespace Vorlane.Engine;

/// <summary>A reusable buffer of samples. Some sounds are long, so its memory is not managed by the garbage collector.</summary>
sealed unsafe class SampleBuffer
{
    float* samples;
    int room;

    ~SampleBuffer() => NativeMemory.Free(samples);

    /// <summary>Number of samples.</summary>
    public int Length { get; private set; }

    /// <summary>The samples. The span is invalid once the buffer is lengthened or freed.</summary>
    public Span<float> Samples => new(samples, Length);

    /// <summary>Sets the length, fills the buffer with zeros and returns its samples.</summary>
    public Span<float> Clear(int length)
    {
        Length = 0;
        Lengthen(length);
        return Samples;
    }

    /// <summary>Appends zeros until the buffer has at least this length.</summary>
    public void Lengthen(int length)
    {
        if (length <= Length) return;
        if (length > room)
        {
            int wanted = length * 3 / 2;
            samples = (float*)NativeMemory.Realloc(samples, (nuint)wanted * sizeof(float));
            room = wanted; // set last, because there may be no memory
        }
        new Span<float>(samples + Length, length - Length).Clear();
        Length = length;
    }

    /// <summary>Frees the memory. The buffer can still be used again.</summary>
    public void Free()
    {
        NativeMemory.Free(samples);
        samples = null;
        Length = room = 0;
    }
}

/// <summary>
/// Synthesizes the takes of sound events, which are slightly different versions. The same event, state and take always result
/// in the same samples.
/// </summary>
sealed class SoundSynthesizer
{
    const float LastBreath = 2.5f; // seconds in which a piece of music fades out

    readonly SampleBuffer mix = new(), layer = new(), note = new();

    /// <summary>Frees the buffers until the next sound is made.</summary>
    public void FreeBuffers()
    {
        foreach (var buffer in (ReadOnlySpan<SampleBuffer>)[mix, layer, note]) buffer.Free();
    }

    /// <summary>Synthesizes a take and returns its samples: one channel, 48,000 per second. take: its number, from 0.</summary>
    public short[] Make(SoundVariant variant, int take)
    {
        var sound = variant.Sound;
        var random = new RandomSource(Seed(sound.Name, variant.State, take));
        mix.Clear(1 + Signal.Samples(sound.Loop + sound.Lasts) + (sound.Loop > 0 ? Seam : 0));
        if (sound.Piece is { } piece) Perform(piece, Seed(sound.Name, "", take));
        if (sound.Lasts > 0) LetFade();
        foreach (var part in variant.Layers) Add(part, sound, random, (take + random.Range(.25f, .75f)) / variant.TakeCount);
        var result = sound.Loop > 0 ? CloseLoop(Signal.Samples(sound.Loop)) : CutSilence();
        Signal.Amplify(result, Signal.FromDecibels(sound.GroupSettings.Loud + sound.Gain - Loudness.OnAnyDevice(result)));
        var samples = new short[result.Length];
        for (int i = 0; i < samples.Length; i++) samples[i] = (short)(Signal.Limit(result[i]) * short.MaxValue);
        GC.KeepAlive(this); // the finalizer would free the buffer that "made" lies in
        return samples;
    }

    static uint Seed(string name, string state, int take)
    {
        uint hash = 2166136261;
        foreach (char letter in name) hash = (hash ^ letter) * 16777619;
        foreach (char letter in state) hash = (hash ^ letter) * 16777619;
        return hash + (uint)take * 7919;
    }

    void Perform(MusicPiece piece, uint seed)
    {
        var music = new MusicStream(seed);
        music.Request(new(piece));
        var stereo = new float[Signal.Rate / 5];
        for (int start = 0; start < mix.Length; start += stereo.Length / 2)
        {
            music.Prepare(.2f);
            music.Read(stereo);
            var sound = mix.Samples[start..];
            for (int i = 0; i < Math.Min(sound.Length, stereo.Length / 2); i++) sound[i] = (stereo[2 * i] + stereo[2 * i + 1]) / 2;
        }
    }

    // Fades out a piece of music, whose players never stop by themselves.
    void LetFade()
    {
        int fade = Math.Min(Signal.Samples(LastBreath), mix.Length);
        for (int i = 1; i <= fade; i++) mix.Samples[^i] *= i / (float)fade;
    }

    // ---- layers

    // Adds a layer to the sound. The takes divide its range of pitches among them, so that no two are alike.
    void Add(SoundLayer part, SoundEvent whole, RandomSource random, float pitch)
    {
        if (part.Many == 1) PlayOnce(part, whole, random, pitch, layer);
        else Scatter(part, whole, random);
        float loudness = Loudness.OnLoudspeaker(layer.Samples);
        if (loudness < -90) return;
        float level = Signal.FromDecibels(-20 - loudness + part.Gain.Draw(random));
        int start = Signal.Samples(part.At.Draw(random));
        mix.Lengthen(start + layer.Length);
        Signal.Add(layer.Samples, mix.Samples[start..], level);
    }

    static void PlayOnce(SoundLayer part, SoundEvent whole, RandomSource random, float pitch, SampleBuffer buffer)
    {
        var asked = new Note(part.Pitch.EnvelopeAt(pitch, 1 / whole.Size))
        {
            Length = part.Length.Draw(random) * MathF.Sqrt(whole.Size),
            Strength = part.Strength.Draw(random) * whole.Strength,
            Vibrato = part.Vibrato,
            Size = whole.Size,
        };
        var sound = buffer.Clear(part.Instrument.Duration(asked));
        part.Instrument.Play(asked, random, sound);
        if (part.Drive > 0) Overload(sound, part.Drive);
        if (part.Below is not null) Cut(sound, part.Below.DrawEnvelope(random), asked.Length, low: true);
        if (part.Above is not null) Cut(sound, part.Above.DrawEnvelope(random), asked.Length, low: false);
        if (part.Loud is not null) Follow(sound, part.Loud.DrawEnvelope(random), asked.Length);
    }

    void Scatter(SoundLayer part, SoundEvent whole, RandomSource random)
    {
        layer.Clear(Signal.Samples(part.Over + 1 + (part.Row - 1) * part.Apart));
        for (int i = 0; i < part.Many; i++)
        {
            // A few repetitions start at once and are spaced evenly, many are scattered.
            float turn = i == 0 ? 0 : Math.Clamp((i + random.Range(-.4f, .4f) * (1 + part.Many * .02f)) / part.Many, 0, 1);
            float when = MathF.Pow(turn, 1 + part.Thin * 2) * part.Over;
            PlayOnce(part, whole, random, random.Unit, note);
            float level = random.Range(.35f, 1f);
            for (int k = 0; k < part.Row; k++) Signal.Add(note.Samples, layer.Samples[Signal.Samples(when + k * part.Apart)..], level);
        }
    }

    static void Overload(Span<float> sound, float drive)
    {
        float push = (1 + drive * 12) / MathF.Max(Signal.Peak(sound), 1e-6f);
        foreach (ref float sample in sound) sample = MathF.Tanh(sample * push);
    }

    static void Cut(Span<float> sound, Envelope frequency, float length, bool low)
    {
        var filter = new ToneFilter();
        for (int i = 0; i < sound.Length; i++)
        {
            if (i % 32 == 0) filter.Tune(frequency.At(i / (length * Signal.Rate)));
            filter.Step(sound[i]);
            sound[i] = low ? filter.Low : filter.High;
        }
    }

    static void Follow(Span<float> sound, Envelope level, float length)
    {
        for (int i = 0; i < sound.Length; i++) sound[i] *= level.At(i / (length * Signal.Rate));
    }

    // ---- ends

    const int Seam = Signal.Rate; // samples over which the end of a loop is blended into its start

    Span<float> CutSilence()
    {
        float audible = Signal.Peak(mix.Samples) * .001f;
        int end = mix.Length;
        while (end > 1 && MathF.Abs(mix.Samples[end - 1]) < audible) end--;
        var sound = mix.Samples[..end];
        Signal.SoftenEnds(sound);
        return sound;
    }

    // Blends what follows the end of the loop into its start, so that the seam isn't heard.
    Span<float> CloseLoop(int length)
    {
        var sound = mix.Samples[..length];
        var after = mix.Samples[length..];
        for (int i = 0; i < Seam && i < length; i++)
        {
            float part = i / (float)Seam;
            sound[i] = sound[i] * MathF.Sqrt(part) + after[i] * MathF.Sqrt(1 - part);
        }
        return sound;
    }
}
