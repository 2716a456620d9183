namespace Vorlane.Engine;

/// <summary>Plays the game's sound, which it reads from a mixer.</summary>
public interface ISoundDevice
{
    /// <summary>Longest time, in seconds, that an action passed to KeepPlayingDuring may take. After that, the sound has a gap.</summary>
    const float MaxHaltSeconds = .3f;

    /// <summary>True if sound can be played. False while there are no loudspeakers.</summary>
    bool IsOpen { get; }

    /// <summary>Starts to read sound from this mixer, on the device's own thread. Errors are written to the journal.</summary>
    void Play(Mixer mixer, Journal journal);

    /// <summary>
    /// Runs an action that halts all threads for a moment, such as a garbage collection. A device can override this method to
    /// store enough sound in advance, so that no gap is heard.
    /// </summary>
    void KeepPlayingDuring(Action action) => action();
}
