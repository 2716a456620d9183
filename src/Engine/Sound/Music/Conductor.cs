namespace Vorlane.Engine;

/// Sees to it that music with a strict beat and the clock of play go together: each strike falls on a strong beat. One thread tells, another asks.
sealed class Conductor
{
    const float Jump = .05f; // seconds; a strike that moves by less was only told unevenly, as sound is fetched in blocks

    long strike; // in samples; the last one as long as the clock stands
    int period;
    bool hasMoved;

    /// now: the moment of the stream. next: seconds from there until the clock strikes; every: from one strike to the next.
    public void Tell(long now, float next, float every)
    {
        long told = now + Signal.Samples(next), away = told - strike;
        Volatile.Write(ref period, Signal.Samples(every));
        bool moves = Math.Abs(away) > Signal.Samples(Jump);
        Volatile.Write(ref strike, moves ? told : strike + away / 8);
        if (moves) Volatile.Write(ref hasMoved, true);
    }

    public long Strike => Volatile.Read(ref strike);

    /// Whether it strikes at another time than was foreseen, as after a pause. Told once.
    public bool HasMoved() => Interlocked.Exchange(ref hasMoved, false);

    /// While the clock stands everybody plays as it is written.
    public bool Leads(long now) => Volatile.Read(ref period) > 0 && Volatile.Read(ref strike) + Signal.Samples(2 * Jump) > now;

    /// Seconds until a piece may begin.
    public float Wait(MusicPiece piece, long from)
    {
        float every = period / (float)Signal.Rate, stride = every / MathF.Max(1, MathF.Round(every / (piece.Beat * piece.Stride)));
        float wait = Left(from, 0) % stride;
        return MathF.Min(wait, stride - wait) < Jump / 2 ? 0 : wait;
    }

    /// Seconds of the next beat: all until the strike are a little shorter or longer than written. After a pause it may come
    /// so soon that it has to be met by a weak beat, or a hurried one.
    public float Beat(MusicPiece piece, long from, int beat)
    {
        float left = Left(from, Jump), beats = left / piece.Beat;
        int first = piece.Stride - beat % piece.Stride;
        float count = first + piece.Stride * MathF.Max(0, MathF.Round((beats - first) / piece.Stride));
        if (MathF.Abs(count - beats) > beats / 3) count = MathF.Max(1, MathF.Round(beats));
        return left / count;
    }

    /// Seconds until the first strike that is no nearer than the least.
    float Left(long from, float least)
    {
        float every = Volatile.Read(ref period) / (float)Signal.Rate, left = (Volatile.Read(ref strike) - from) / (float)Signal.Rate;
        return left - MathF.Floor((left - least) / every) * every;
    }
}
