using System.Buffers;

namespace Vorlane.Engine;

/// <summary>
/// Synthesizes notes from a small model of something that sounds, such as a string or a drum. Its settings come from
/// content/sounds/instruments.json.
/// </summary>
abstract class Instrument
{
    /// <summary>
    /// A pitch that is comfortable for the instrument, in Hz. Its loudness is measured there, so that all instruments can be made
    /// equally loud.
    /// </summary>
    public float Reference = 330;

    float level; // makes the reference note as loud as that of any other instrument; 0 until measured

    /// <summary>Returns the length of the note in samples, including the time in which it rings out.</summary>
    public abstract int Duration(in Note note);

    /// <summary>
    /// Synthesizes the note into a buffer of zeros, at 48,000 samples per second. The buffer may be shorter than the note. An
    /// override may choose any volume: Play corrects it.
    /// </summary>
    protected abstract void Synthesize(in Note note, RandomSource random, Span<float> sound);

    /// <summary>
    /// Fills the buffer with the note, as loud as on any other instrument. A buffer that is shorter than the note cuts it off.
    /// </summary>
    public void Play(in Note note, RandomSource random, Span<float> sound)
    {
        if (level == 0) level = MeasuredLevel();
        sound.Clear();
        Synthesize(note, random, sound);
        Signal.Amplify(sound, level);
        Signal.SoftenEnds(sound);
    }

    float MeasuredLevel()
    {
        var note = new Note(Reference);
        float[] rented = ArrayPool<float>.Shared.Rent(Duration(note));
        var sound = rented.AsSpan(0, Duration(note));
        sound.Clear();
        Synthesize(note, new RandomSource(1), sound);
        float measured = Signal.FromDecibels(-20 - Loudness.OnLoudspeaker(sound));
        ArrayPool<float>.Shared.Return(rented);
        return measured;
    }
}
