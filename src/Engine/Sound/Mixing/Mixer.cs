namespace Vorlane.Engine;

/// <summary>
/// Mixes all sounds. The sound device calls <see cref="Render"/> on its own thread, so nothing in here waits or allocates memory.
/// </summary>
public sealed class Mixer
{
    /// <summary>Samples per second, for each channel.</summary>
    public const int Rate = Signal.Rate;

    /// <summary>Maximum number of samples per channel that are mixed at once.</summary>
    internal const int Block = 512;

    const int MaxVoices = 96;
    const float Hush = 1; // seconds in which all other music fades out for a solo
    const float MusicBack = .4f, OthersBack = .3f; // how much music and other sounds are lowered during a warning

    readonly float[] answered = new float[Block];
    readonly Reverb valley = new(1.4f);
    float warned, awake = 1, others = 1;

    internal Mixer(MusicStream music)
    {
        (Stream, Music, Effects) = (music, new Bus(Master), new Bus(Master));
        (Interface, Warnings) = (new Bus(Effects), new Bus(Effects));
    }

    /// <summary>The parent of all other buses. Its volume applies to everything.</summary>
    internal Bus Master { get; } = new();

    /// <summary>The bus of the music.</summary>
    internal Bus Music { get; }

    /// <summary>The bus of all sounds except for music. Interface and Warnings are parts of it.</summary>
    internal Bus Effects { get; }

    /// <summary>The bus of interface sounds, which are never muffled.</summary>
    internal Bus Interface { get; }

    /// <summary>
    /// The bus of sounds that warn the player, as before an attack. At their start, the music and the sounds of the game world
    /// are lowered.
    /// </summary>
    internal Bus Warnings { get; }

    /// <summary>Adapts the mixed sound to small loudspeakers.</summary>
    internal LoudspeakerFilter Loudspeaker { get; } = new();

    /// <summary>The music, as it is synthesized.</summary>
    internal MusicStream Stream { get; }

    /// <summary>The voices, each of which plays one sound or is free.</summary>
    internal Voice[] Voices { get; } = [.. Enumerable.Range(0, MaxVoices).Select(_ => new Voice())];

    /// <summary>Factor for the volume of the music, which is lowered at the start of a warning sound.</summary>
    internal float MusicLevel => 1 - warned * MusicBack;

    /// <summary>Whether all sound is paused. It fades out, and continues from the same position later.</summary>
    internal bool IsPaused { get; set; }

    /// <summary>Fills the buffer with the next samples of all sounds, left and right alternating, 48,000 per second for each.</summary>
    public void Render(Span<float> stereo)
    {
        for (int start = 0; start < stereo.Length; start += Block * 2)
            RenderBlock(stereo[start..Math.Min(start + Block * 2, stereo.Length)]);
    }

    void RenderBlock(Span<float> stereo)
    {
        stereo.Clear();
        if (IsPaused && awake == 0) return;
        int count = stereo.Length / 2;
        var echo = answered.AsSpan(0, count);
        echo.Clear();
        Effects.Samples.AsSpan().Clear();
        Interface.Samples.AsSpan().Clear();
        Warnings.Samples.AsSpan().Clear();
        Stream.Read(Music.Samples.AsSpan(0, stereo.Length));
        LeaveAlone(Music.Samples.AsSpan(0, stereo.Length));
        bool warns = false;
        foreach (var voice in Voices)
        {
            if (!voice.IsPlaying) continue;
            warns |= voice.IsWarning;
            voice.Play(count, echo);
        }
        Answer(echo);
        // Everything else is lowered at once and returns slowly.
        warned += warns ? (1 - warned) * .35f : -warned * .06f;
        Music.MixInto(stereo, MusicLevel);
        Effects.MixInto(stereo, 1 - warned * OthersBack);
        Interface.MixInto(stereo);
        Warnings.MixInto(stereo);
        Loudspeaker.Process(stereo);
        Finish(stereo);
    }

    // Fades out the music while a voice plays its own piece, as in a cutscene or at the campfire. Otherwise two would sound at once.
    void LeaveAlone(Span<float> music)
    {
        bool isAlone = false;
        foreach (var voice in Voices) isAlone |= voice.IsPlaying && voice.IsSolo;
        float change = music.Length / 2 / (Hush * Rate);
        Glide(music, ref others, Math.Clamp(others + (isAlone ? -change : change), 0, 1));
    }

    // Adds the echo of the valley to the effects.
    void Answer(Span<float> echo)
    {
        for (int i = 0; i < echo.Length; i++)
        {
            var (left, right) = valley.Step(echo[i]);
            Effects.Samples[2 * i] += left;
            Effects.Samples[2 * i + 1] += right;
        }
    }

    void Finish(Span<float> stereo)
    {
        Glide(stereo, ref awake, IsPaused ? 0 : 1);
        foreach (ref float sample in stereo) sample = Signal.Limit(sample);
    }

    // Changes the level linearly over the buffer, because a step would click.
    static void Glide(Span<float> stereo, ref float level, float target)
    {
        float step = (target - level) * 2 / stereo.Length;
        for (int i = 0; i < stereo.Length; i += 2)
        {
            level += step;
            stereo[i] *= level;
            stereo[i + 1] *= level;
        }
        level = target;
    }

    /// <summary>
    /// Returns the coefficient of a low-pass filter that muffles sound: 1 if clear, close to 0 if only very low frequencies pass.
    /// muffled: from 0, clear, to 1, as through a thick wall.
    /// </summary>
    internal static float LowPassCoefficient(float muffled) => .02f + .98f * (1 - muffled) * (1 - muffled);

    /// <summary>
    /// Returns the volumes of both channels for a sound of this volume at a stereo position from -1 (left) to 1 (right). The
    /// sound is equally loud everywhere.
    /// </summary>
    internal static (float Left, float Right) PanLevels(float level, float side)
    {
        var (sine, cosine) = MathF.SinCos((side + 1) * MathF.PI / 4);
        return (level * cosine, level * sine);
    }
}
