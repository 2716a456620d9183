namespace Vorlane.Engine;

/// <summary>
/// A note for an instrument to play. Pitch: in Hz, constant or changing over the note's length. For noise, it is the centre of
/// the band.
/// </summary>
readonly record struct Note(Envelope Pitch)
{
    /// <summary>Seconds for which the note is held. Struck and plucked notes ring on by themselves.</summary>
    public float Length { get; init; } = 1;

    /// <summary>How strongly the note is played, from 0 to 1. Stronger notes are also brighter.</summary>
    public float Strength { get; init; } = .7f;

    /// <summary>Depth of the vibrato: 0 is none, 1 what is usual for the instrument, 2 wide.</summary>
    public float Vibrato { get; init; } = 1;

    /// <summary>Speed of the vibrato, relative to the instrument's own.</summary>
    public float Pace { get; init; } = 1;

    /// <summary>Size of the body or throat that sounds, normally 1. Larger ones resonate lower.</summary>
    public float Size { get; init; } = 1;

    /// <summary>True if the note continues the previous one, without a new attack.</summary>
    public bool Tied { get; init; }

    /// <summary>
    /// True if the next note is tied to this one, without a new attack between them. A sung note then ends almost at once,
    /// instead of fading out.
    /// </summary>
    public bool TiesToNext { get; init; }

    /// <summary>Returns the pitch in Hz, this many seconds after the note's start.</summary>
    public float PitchAt(float time) => Pitch.At(time / Length);
}
