namespace Vorlane.Engine;

/// <summary>
/// Keeps the music in time with the game's beat, in which enemies act. Each beat of the game falls on a strong beat of the music.
/// The game's thread reports its beat, the music's thread reads it.
/// </summary>
sealed class Conductor
{
    const float Jump = .05f; // seconds; a beat that moves by less has not changed, but sound is read in blocks

    long strike; // the next beat of the game in samples, or the last one while the game is paused
    int period; // samples from one beat of the game to the next
    bool hasMoved;

    /// <summary>
    /// Reports when the game's next beat falls. <paramref name="position"/>: the music's present position, in samples.
    /// <paramref name="secondsUntilNext"/>: seconds until that beat. <paramref name="beatLength"/>: seconds between two beats of
    /// the game.
    /// </summary>
    public void ReportBeat(long position, float secondsUntilNext, float beatLength)
    {
        long reported = position + Signal.Samples(secondsUntilNext), away = reported - strike;
        Volatile.Write(ref period, Signal.Samples(beatLength));
        bool moves = Math.Abs(away) > Signal.Samples(Jump);
        Volatile.Write(ref strike, moves ? reported : strike + away / 8);
        if (moves) Volatile.Write(ref hasMoved, true);
    }

    /// <summary>
    /// Position in the music, in samples, at which the game's next beat falls. While the game is paused, the position isn't
    /// updated and may lie in the past.
    /// </summary>
    public long NextGameBeat => Volatile.Read(ref strike);

    /// <summary>
    /// Returns true if the game's next beat has changed since the last call: because a beat has passed, or because a pause has
    /// delayed the next one.
    /// </summary>
    public bool HasNextBeatChanged() => Interlocked.Exchange(ref hasMoved, false);

    /// <summary>
    /// Returns true while the game has a regular beat that the music must follow. position: the music's present position, in
    /// samples.
    /// </summary>
    public bool HasGameBeat(long position) => Volatile.Read(ref period) > 0 && Volatile.Read(ref strike) + Signal.Samples(2 * Jump) > position;

    /// <summary>
    /// Returns the seconds that a piece must wait before it starts, so that its strong beats meet those of the game. Only call
    /// this while HasGameBeat returns true. position: that of the music, in samples.
    /// </summary>
    public float SecondsUntilStart(MusicPiece piece, long position)
    {
        float beat = period / (float)Signal.Rate, stride = beat / MathF.Max(1, MathF.Round(beat / (piece.BeatLength * piece.StrongBeatInterval)));
        float wait = Left(position, 0) % stride;
        return MathF.Min(wait, stride - wait) < Jump / 2 ? 0 : wait;
    }

    /// <summary>
    /// Returns how many seconds the music's next beat must last so that the music stays in time with the game. This is a little
    /// more or less than written. Only call this while HasGameBeat returns true. position: the music's present position, in
    /// samples. beat: number of the next beat in the piece, from 0.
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
