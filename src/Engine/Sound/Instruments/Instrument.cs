using System.Buffers;

namespace Vorlane.Engine;

/// A small model of something that sounds. Its numbers are written in content/sounds/instruments.json.
abstract class Instrument
{
    public float Reference = 330; // a comfortable pitch, at which the level is measured

    float level; // brings its reference note to the same loudness as any other instrument's

    /// How long the note will sound, in samples.
    public abstract int Duration(in Note note);

    /// Adds the note to the empty stretch.
    protected abstract void Sound(in Note note, RandomSource dice, Span<float> sound);

    public void Play(in Note note, RandomSource dice, Span<float> sound)
    {
        if (level == 0) level = MeasuredLevel();
        sound.Clear();
        Sound(note, dice, sound);
        Signal.Amplify(sound, level);
        Signal.SoftenEnds(sound);
    }

    float MeasuredLevel()
    {
        var note = new Note(Reference);
        float[] rented = ArrayPool<float>.Shared.Rent(Duration(note));
        var sound = rented.AsSpan(0, Duration(note));
        sound.Clear();
        Sound(note, new RandomSource(1), sound);
        float measured = Signal.FromDecibels(-20 - Loudness.Of(sound));
        ArrayPool<float>.Shared.Return(rented);
        return measured;
    }
}
