namespace Vorlane.Engine;

/// <summary>Plays the game's sound, which it reads from a mixer.</summary>
public interface ISoundDevice
{
    /// <summary>
    /// Seconds of sound that can be prepared in advance, and so the longest time for which KeepPlayingDuring can bridge a stop of
    /// all threads.
    /// </summary>
    const float MaxHaltSeconds = .3f;

    /// <summary>True if sound can be played. False while there are no loudspeakers.</summary>
    bool IsOpen { get; }

    /// <summary>Starts to read sound from this mixer, on the device's own thread. Errors are written to the journal.</summary>
    void Play(Mixer mixer, Journal journal);

    /// <summary>
    /// Runs an action that stops all threads, including the one that reads sound. What is heard meanwhile is read from the mixer in
    /// advance.
    /// </summary>
    void KeepPlayingDuring(Action action) => action();
}
