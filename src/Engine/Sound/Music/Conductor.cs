namespace Vorlane.Engine;

/// <summary>
/// Keeps music in time with the beat of the game, the moment at which enemies act. Each of these falls on a strong beat of the
/// music. The game's thread reports its beat, the music's thread reads it.
/// </summary>
sealed class Conductor
{
    const float Jump = .05f; // seconds; a beat that moves by less has not changed, but sound is read in blocks

    long strike; // the next beat of the game in samples, or the last one while the game is paused
    int period; // samples from one beat of the game to the next
    bool hasMoved;

    /// <summary>
    /// Reports when enemies act next. <paramref name="position"/>: position of the music in samples. <paramref name="secondsUntilNext"/>: seconds
    /// until the game's next beat. <paramref name="beatLength"/>: seconds between two beats.
    /// </summary>
    public void ReportBeat(long position, float secondsUntilNext, float beatLength)
    {
        long reported = position + Signal.Samples(secondsUntilNext), away = reported - strike;
        Volatile.Write(ref period, Signal.Samples(beatLength));
        bool moves = Math.Abs(away) > Signal.Samples(Jump);
        Volatile.Write(ref strike, moves ? reported : strike + away / 8);
        if (moves) Volatile.Write(ref hasMoved, true);
    }

    /// <summary>When enemies act next, as a position of the music in samples. While the game is paused, when they acted last.</summary>
    public long NextGameBeat => Volatile.Read(ref strike);

    /// <summary>Returns whether the game's beat has shifted since the last call, as it does after a pause.</summary>
    public bool HasBeatShifted() => Interlocked.Exchange(ref hasMoved, false);

    /// <summary>
    /// Returns true while enemies act in a regular beat that the music must follow. Otherwise music is played as written. position:
    /// that of the music, in samples.
    /// </summary>
    public bool HasGameBeat(long position) => Volatile.Read(ref period) > 0 && Volatile.Read(ref strike) + Signal.Samples(2 * Jump) > position;

    /// <summary>
    /// Returns the seconds that a piece must wait before it starts, so that its strong beats meet those of the game. position:
    /// that of the music, in samples.
    /// </summary>
    public float SecondsUntilStart(MusicPiece piece, long position)
    {
        float beat = period / (float)Signal.Rate, stride = beat / MathF.Max(1, MathF.Round(beat / (piece.BeatLength * piece.StrongBeatInterval)));
        float wait = Left(position, 0) % stride;
        return MathF.Min(wait, stride - wait) < Jump / 2 ? 0 : wait;
    }

    /// <summary>
    /// Returns the length of the music's next beat in seconds: a little more or less than written, so that a strong beat meets
    /// the game's next one. Soon after a pause the two may only meet on a weak beat. position: position of the music in samples.
    /// beat: number of the beat in the piece.
    /// </summary>
    public float NextBeatLength(MusicPiece piece, long position, int beat)
    {
        float left = Left(position, Jump), beats = left / piece.BeatLength;
        int first = piece.StrongBeatInterval - beat % piece.StrongBeatInterval;
        float count = first + piece.StrongBeatInterval * MathF.Max(0, MathF.Round((beats - first) / piece.StrongBeatInterval));
        if (MathF.Abs(count - beats) > beats / 3) count = MathF.Max(1, MathF.Round(beats));
        return left / count;
    }

    // Returns the seconds until the game's first beat that is at least this far away.
    float Left(long position, float min)
    {
        float beat = Volatile.Read(ref period) / (float)Signal.Rate, left = (Volatile.Read(ref strike) - position) / (float)Signal.Rate;
        return left - MathF.Floor((left - min) / beat) * beat;
    }
}
