namespace Vorlane.Engine;

/// <summary>
/// Keeps music with a strict beat in time with the beat of the game, so that each beat of the game falls on a strong beat of the
/// music. The game's thread reports its beat, the music's thread reads it.
/// </summary>
sealed class Conductor
{
    const float Jump = .05f; // seconds; a beat that moves by less has not changed, but sound is read in blocks

    long strike; // the next beat of the game in samples, or the last one while the game is paused
    int period; // samples from one beat of the game to the next
    bool hasMoved;

    /// <summary>
    /// Reports the beat of the game: the current position of the music in samples, the seconds until the next beat, and the seconds
    /// between two.
    /// </summary>
    public void ReportBeat(long now, float next, float every)
    {
        long told = now + Signal.Samples(next), away = told - strike;
        Volatile.Write(ref period, Signal.Samples(every));
        bool moves = Math.Abs(away) > Signal.Samples(Jump);
        Volatile.Write(ref strike, moves ? told : strike + away / 8);
        if (moves) Volatile.Write(ref hasMoved, true);
    }

    /// <summary>The next beat of the game, as a position of the music in samples. While the game is paused, the last beat before the pause.</summary>
    public long NextGameBeat => Volatile.Read(ref strike);

    /// <summary>Returns true if the game's beat has moved, as after a pause, since this was last called.</summary>
    public bool HasMoved() => Interlocked.Exchange(ref hasMoved, false);

    /// <summary>
    /// Returns true while the game has a beat that the music must follow. Otherwise music is played as written. now: position of
    /// the music in samples.
    /// </summary>
    public bool HasGameBeat(long now) => Volatile.Read(ref period) > 0 && Volatile.Read(ref strike) + Signal.Samples(2 * Jump) > now;

    /// <summary>
    /// Returns the seconds until a piece may start so that its strong beats meet those of the game. from: position of the music
    /// in samples.
    /// </summary>
    public float SecondsUntilStart(MusicPiece piece, long from)
    {
        float every = period / (float)Signal.Rate, stride = every / MathF.Max(1, MathF.Round(every / (piece.BeatLength * piece.StrongBeatInterval)));
        float wait = Left(from, 0) % stride;
        return MathF.Min(wait, stride - wait) < Jump / 2 ? 0 : wait;
    }

    /// <summary>
    /// Returns the length of the music's next beat in seconds: a little more or less than written, so that a strong beat meets
    /// the game's next one. Soon after a pause, that may have to be a weak or a hurried beat. from: position of the music in
    /// samples. beat: number of the beat in the piece.
    /// </summary>
    public float NextBeatLength(MusicPiece piece, long from, int beat)
    {
        float left = Left(from, Jump), beats = left / piece.BeatLength;
        int first = piece.StrongBeatInterval - beat % piece.StrongBeatInterval;
        float count = first + piece.StrongBeatInterval * MathF.Max(0, MathF.Round((beats - first) / piece.StrongBeatInterval));
        if (MathF.Abs(count - beats) > beats / 3) count = MathF.Max(1, MathF.Round(beats));
        return left / count;
    }

    // Returns the seconds until the game's first beat that is at least this far away.
    float Left(long from, float min)
    {
        float every = Volatile.Read(ref period) / (float)Signal.Rate, left = (Volatile.Read(ref strike) - from) / (float)Signal.Rate;
        return left - MathF.Floor((left - min) / every) * every;
    }
}
