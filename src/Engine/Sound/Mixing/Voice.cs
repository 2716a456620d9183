namespace Vorlane.Engine;

/// One sound that plays. A free voice belongs to the game, which fills it in and starts it; from then on the mixer owns it
/// until it has ended, and the game only turns its knobs.
sealed class Voice
{
    enum State { Free, Waiting, Playing }

    const float LoopRise = .4f; // seconds until a loop is there: it begins in the middle of something
    const float Turn = 1.2f;    // seconds until it is mute, or heard again
    const float Near = .97f, Far = .24f; // what a loop that is all around gives to one ear, and to the other
    const float Says = .5f;     // seconds in which a warning has been given; the rest of it rings out

    volatile State state;

    // ---- the game's

    internal SoundTakes? Sound;
    internal SceneObject? Source;
    internal int Since;             // the frame it was asked for
    internal float Share;           // of the full strength: equal sounds that begin together would add up
    internal float Pitch;           // beside the recorded one

    public float Level { get; set; }
    public float Side { get; set; }      // -1 left, 1 right
    public float Muffled { get; set; }   // 0 clear, 1 as through a thick wall
    public bool IsMute { get; set; }

    public bool IsFree => state == State.Free;
    public bool IsPlaying => state == State.Playing;
    public bool IsFading => fadeAway > 0;

    /// Taken, but still without samples.
    public void Take(SoundTakes sound, SceneObject? source, int frame, float share, float pitch)
    {
        (Sound, Source, Since, Share, Pitch, IsMute, fadeAway) = (sound, source, frame, share, pitch, false, 0);
        state = State.Waiting;
    }

    public void Start(short[] recorded, Bus on, float at)
    {
        (samples, bus, speed) = (recorded, on, at);
        (loops, echo, warns, solo) = (Sound!.Sound.Loop > 0, Sound.Sound.Of.Echo, Sound.Sound.Warns, Sound.Sound.Piece is not null);
        wide = loops && Sound.Sound.Of.Wide;
        (position, passed, passedLater, fade, open, left) = (0, 0, 0, loops ? 0 : 1, IsMute ? 0 : 1, float.NaN);
        state = State.Playing;
    }

    /// Fades out: a sound cut off at once would click.
    public void Stop(float seconds)
    {
        if (state == State.Waiting) state = State.Free;
        else Volatile.Write(ref fadeAway, seconds);
    }

    // ---- the mixer's

    short[] samples = [];
    Bus bus = null!;
    bool loops, warns, solo, wide;
    float speed, echo, fade, fadeAway, open, passed, passedLater;
    double position;
    float left, right;              // what the last block ended with

    internal bool IsSolo => solo && Volatile.Read(ref fadeAway) == 0;
    internal bool Warns => warns && !loops && position < Says * Signal.Rate;

    /// Adds the next stretch to its bus, and to what the valley answers.
    internal void Play(int count, Span<float> answered)
    {
        float passes = Mixer.Passing(Muffled), away = Volatile.Read(ref fadeAway);
        float change = 1 / (away > 0 ? -away * Signal.Rate : LoopRise * Signal.Rate);
        open = Math.Clamp(open + (IsMute ? -count : count) / (Turn * Signal.Rate), 0, 1);
        var (toLeft, toRight) = Mixer.Sides(Level * open, Side);
        if (float.IsNaN(left)) (left, right) = (toLeft, toRight);
        float leftStep = (toLeft - left) / count, rightStep = (toRight - right) / count;
        var mix = bus.Sound;
        for (int i = 0; i < count; i++)
        {
            passed += (Sample(position) - passed) * passes;
            float one = passed, other = passed;
            if (wide) // each ear hears another half of the loop
            {
                passedLater += (Sample(position + samples.Length / 2) - passedLater) * passes;
                (one, other) = (passed * Near + passedLater * Far, passed * Far + passedLater * Near);
            }
            mix[2 * i] += one * fade * (left += leftStep);
            mix[2 * i + 1] += other * fade * (right += rightStep);
            answered[i] += one * fade * (left + right) * echo;
            position += speed;
            fade = MathF.Min(1, fade + change);
            if (loops && position >= samples.Length) position -= samples.Length;
            if (position < samples.Length && fade > 0) continue;
            state = State.Free;
            return;
        }
        (left, right) = (toLeft, toRight);
    }

    /// Between two of those that were made; a loop goes round.
    float Sample(double place)
    {
        if (place >= samples.Length) place -= samples.Length;
        int at = (int)place, next = at + 1 < samples.Length ? at + 1 : loops ? 0 : at;
        return (samples[at] + (samples[next] - samples[at]) * (float)(place - at)) / short.MaxValue;
    }
}
