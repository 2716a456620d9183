namespace Vorlane.Engine;

/// <summary>
/// Plays one sound at a time. Reserve a free voice, then call Start. While the sound plays, only set Level, Pan, Muffled or
/// IsMute, or call Stop: the rest belongs to the mixer's thread.
/// </summary>
sealed class Voice
{
    enum State { Free, Waiting, Playing }

    const float LoopRise = .4f; // seconds in which a loop fades in, because it starts in the middle of something
    const float MuteTime = 1.2f; // seconds in which a voice is muted or unmuted
    const float Near = .97f, Far = .24f; // levels of each half of a wide loop in the nearer and in the other ear
    const float Says = .5f; // seconds for which a warning lowers other sounds; the rest of it rings out

    volatile State state;

    // ---- used by the game

    /// <summary>The sound that the voice is reserved for or plays.</summary>
    internal SoundVariant? Sound;

    /// <summary>The object that the sound belongs to, or null.</summary>
    internal SceneObject? Source;

    /// <summary>Number of the frame in which the sound was requested.</summary>
    internal int RequestFrame;

    /// <summary>Fraction of the full volume that this sound gets, because equal sounds that start together would otherwise add up.</summary>
    internal float Share;

    /// <summary>Playback speed that was requested for this sound, which also changes its pitch. 1 is as synthesized.</summary>
    internal float Pitch;

    /// <summary>Current volume, as a factor from 0 to 1. The game sets it again in each frame.</summary>
    public float Level { get; set; }

    /// <summary>Stereo position from -1 (left) to 1 (right).</summary>
    public float Pan { get; set; }

    /// <summary>How much the sound is muffled: 0 is clear, 1 as through a thick wall.</summary>
    public float Muffled { get; set; }

    /// <summary>Whether the sound plays on silently. It fades out and in.</summary>
    public bool IsMute { get; set; }

    /// <summary>True if the voice can be reserved for a new sound.</summary>
    public bool IsFree => state == State.Free;

    /// <summary>True from the start of the sound to its end. False while it is only reserved.</summary>
    public bool IsPlaying => state == State.Playing;

    /// <summary>True from Stop until the voice is reserved again, even when the sound has ended.</summary>
    public bool IsFading => fadeAway > 0;

    /// <summary>
    /// Reserves the voice for a sound whose samples may not be ready yet. source: the object that the sound belongs to, or null.
    /// frame: number of the present frame, which later tells how long the sound has waited. share: fraction of the full volume.
    /// pitch: playback speed, 1 being the original.
    /// </summary>
    public void Reserve(SoundVariant sound, SceneObject? source, int frame, float share, float pitch)
    {
        (Sound, Source, RequestFrame, Share, Pitch, IsMute, fadeAway) = (sound, source, frame, share, pitch, false, 0);
        state = State.Waiting;
    }

    /// <summary>
    /// Starts the reserved sound. <paramref name="recorded"/>: its samples. <paramref name="output"/>: the bus that it is mixed
    /// into. <paramref name="playbackSpeed"/>: 1 is as synthesized, and higher values also raise the pitch.
    /// </summary>
    public void Start(short[] recorded, Bus output, float playbackSpeed)
    {
        (samples, bus, speed) = (recorded, output, playbackSpeed);
        (loops, echo, warns, solo) = (Sound!.Sound.Loop > 0, Sound.Sound.GroupSettings.Echo, Sound.Sound.Warns, Sound.Sound.Piece is not null);
        wide = loops && Sound.Sound.GroupSettings.Wide;
        (position, passed, passedLater, fade, open, left) = (0, 0, 0, loops ? 0 : 1, IsMute ? 0 : 1, float.NaN);
        state = State.Playing;
    }

    /// <summary>
    /// Fades the sound out within this many seconds, after which the voice is free. A sound that has not started yet is dropped
    /// at once. A sound that plays needs a number above 0: at 0 it goes on.
    /// </summary>
    public void Stop(float seconds)
    {
        if (state == State.Waiting) state = State.Free;
        else Volatile.Write(ref fadeAway, seconds);
    }

    // ---- used by the mixer

    short[] samples = [];
    Bus bus = null!;
    bool loops, warns, solo, wide;
    float speed, echo, fade, fadeAway, open, passed, passedLater;
    double position;
    float left, right; // levels at the end of the last block

    /// <summary>
    /// True if the voice's sound is a piece of music (see SoundEvent.Solo) that wasn't stopped. While the voice plays, all other
    /// music is silent.
    /// </summary>
    internal bool IsSolo => solo && Volatile.Read(ref fadeAway) == 0;

    /// <summary>True while other sounds are lowered because this one warns the player.</summary>
    internal bool IsWarning => warns && !loops && position < Says * Signal.Rate;

    /// <summary>
    /// Adds the next samples of the sound to the voice's bus, and to <paramref name="echoInput"/>, the input of the echo.
    /// <paramref name="sampleCount"/>: number of samples per channel.
    /// </summary>
    internal void Play(int sampleCount, Span<float> echoInput)
    {
        float passes = Mixer.LowPassCoefficient(Muffled), away = Volatile.Read(ref fadeAway);
        float change = 1 / (away > 0 ? -away * Signal.Rate : LoopRise * Signal.Rate);
        open = Math.Clamp(open + (IsMute ? -sampleCount : sampleCount) / (MuteTime * Signal.Rate), 0, 1);
        var (toLeft, toRight) = Mixer.PanLevels(Level * open, Pan);
        if (float.IsNaN(left)) (left, right) = (toLeft, toRight);
        float leftStep = (toLeft - left) / sampleCount, rightStep = (toRight - right) / sampleCount;
        var mix = bus.Samples;
        for (int i = 0; i < sampleCount; i++)
        {
            passed += (Sample(position) - passed) * passes;
            float leftSample = passed, rightSample = passed;
            if (wide) // each ear hears another half of the loop
            {
                passedLater += (Sample(position + samples.Length / 2) - passedLater) * passes;
                (leftSample, rightSample) = (passed * Near + passedLater * Far, passed * Far + passedLater * Near);
            }
            mix[2 * i] += leftSample * fade * (left += leftStep);
            mix[2 * i + 1] += rightSample * fade * (right += rightStep);
            echoInput[i] += leftSample * fade * (left + right) * echo;
            position += speed;
            fade = MathF.Min(1, fade + change);
            if (loops && position >= samples.Length) position -= samples.Length;
            if (position < samples.Length && fade > 0) continue;
            state = State.Free;
            return;
        }
        (left, right) = (toLeft, toRight);
    }

    // Interpolates between two recorded samples. A loop continues at its start.
    float Sample(double offset)
    {
        if (offset >= samples.Length) offset -= samples.Length;
        int index = (int)offset, next = index + 1 < samples.Length ? index + 1 : loops ? 0 : index;
        return (samples[index] + (samples[next] - samples[index]) * (float)(offset - index)) / short.MaxValue;
    }
}
