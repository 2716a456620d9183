namespace Vorlane.Engine;

/// Where sound comes out.
public interface ISoundDevice
{
    /// False while nobody could hear anything.
    bool IsOpen { get; }

    /// From now on it asks this mixer for sound, on a thread of its own, and tells the journal what goes wrong.
    void Play(Mixer mixer, Journal journal);
}
