namespace Vorlane.Engine;

/// <summary>Plays the sound of a mixer.</summary>
public interface ISoundDevice
{
    /// <summary>
    /// Maximum length of sound in seconds that can be prepared before all threads stop, as for a large garbage collection.
    /// </summary>
    const float LongestHalt = .3f;

    /// <summary>False while there are no loudspeakers.</summary>
    bool IsOpen { get; }

    /// <summary>Starts to read sound from this mixer, on the device's own thread. Errors are written to the journal.</summary>
    void Play(Mixer mixer, Journal journal);

    /// <summary>
    /// Runs an action that stops all threads, including the one that reads sound. What is heard meanwhile is read from the mixer in
    /// advance.
    /// </summary>
    void KeepPlayingDuring(Action halt) => halt();
}
