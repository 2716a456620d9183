namespace Vorlane.Engine;

/// Where sound comes out.
public interface ISoundDevice
{
    /// Seconds of sound that are made before all threads stop, as for a large collection of memory.
    const float LongestHalt = .3f;

    /// False while nobody could hear anything.
    bool IsOpen { get; }

    /// From now on it asks this mixer for sound, on a thread of its own, and tells the journal what goes wrong.
    void Play(Mixer mixer, Journal journal);

    /// Runs what stops all threads, also the one that asks for sound. What is heard meanwhile is taken from the mixer beforehand.
    void PlayThrough(Action halt) => halt();
}
