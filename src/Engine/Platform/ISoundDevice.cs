namespace Vorlane.Engine;

/// Where sound comes out.
public interface ISoundDevice
{
    /// For so many seconds at most all threads may be held up without silence.
    const float LongestHalt = .3f;

    /// False while nobody could hear anything.
    bool IsOpen { get; }

    /// From now on it asks this mixer for sound, on a thread of its own, and tells the journal what goes wrong.
    void Play(Mixer mixer, Journal journal);

    /// Does what holds up all threads, its own too. What is heard meanwhile it takes from the mixer beforehand.
    void PlayThrough(Action halt) => halt();
}
