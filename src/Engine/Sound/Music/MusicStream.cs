namespace Vorlane.Engine;

/// What is to be heard from the next beat on. Without a piece the music fades away.
sealed record MusicWish(MusicPiece? Piece, int Tension = 0, bool ClosesFirst = false);

/// Endless music, made beat by beat a little ahead of what is heard. One thread makes it, one reads it; anybody may wish.
sealed class MusicStream(uint seed)
{
    const int Ring = 1 << 19, Mask = Ring - 1; // 11 seconds: longer than any tone rings on
    const float FadeAway = 1.2f;
    const float Boom = .03f;   // of each step: what lies below some 230 Hz would answer longer than the string itself sounds
    const int Reserve = Signal.Rate / 100; // fades over the last samples that are ready: a player may come late, but never with a click

    readonly float[] left = new float[Ring], right = new float[Ring], echo = new float[Ring];
    readonly Reverb room = new(2.6f);
    readonly List<Cue> cues = [];
    readonly RandomSource dice = new(seed);
    readonly Musicians musicians = new(new RandomSource(seed + 1));
    readonly Conductor conductor = new();
    readonly Dictionary<MusicPiece, Arranger> arrangers = [];
    volatile MusicWish wish = new(null);
    MusicWish obeyed = new(null);
    MusicPiece? piece;
    Arranger? arranger;
    long read, written;        // in samples
    float flow, dull;
    float beat, begun, arranged; // in beats of this piece: now, and where this line began and ends
    float gong = 293.66f;      // of this piece, or of the last that had one
    float lingers;             // how much the players hesitate
    float closed;              // the beat at which its closing phrases end; 0 while it goes on

    /// What was played and when, for whoever wants to look at it.
    public event Action<Cue, float>? Played;

    public void Wish(MusicWish next) => wish = next;

    /// When the clock of play strikes: see Conductor. To be told again and again, as play may stand still or slow down.
    public void KeepTime(float next, float period) => conductor.Tell(Volatile.Read(ref read), next, period);

    /// Makes the music of the next moments.
    public void Prepare(float seconds)
    {
        if (conductor.HasMoved() && piece?.Free == 0) MeetStrike();
        while (written - Volatile.Read(ref read) < Signal.Samples(seconds)) PlayBeat();
    }

    /// After a pause the clock may strike in the midst of what is written. The next beat then falls with it, and what lay between is left out.
    void MeetStrike()
    {
        long now = Volatile.Read(ref read), strike = conductor.Strike, early = written - strike;
        if (early < Reserve || strike < now + 2 * Reserve) return; // that is being read
        Volatile.Write(ref written, strike);
        foreach (var sound in (ReadOnlySpan<float[]>)[left, right, echo])
            for (long at = strike; at < now + Ring; at++)
            {
                float later = at + early < now + Ring ? sound[(at + early) & Mask] : 0;
                sound[at & Mask] = float.Lerp(sound[at & Mask], later, MathF.Min(1, (at - strike) / (float)Reserve));
            }
    }

    /// What is not made yet is silence, and comes later.
    public void Read(Span<float> stereo)
    {
        long ahead = Volatile.Read(ref written) - read;
        int ready = (int)Math.Min(ahead, stereo.Length / 2);
        stereo[(ready * 2)..].Clear();
        for (int i = 0; i < ready; i++)
        {
            int at = (int)((read + i) & Mask);
            dull += (echo[at] - dull) * Boom;
            var (echoLeft, echoRight) = room.Step(echo[at] - dull);
            flow = Math.Min((ahead - i) / (float)Reserve, Math.Min(1, flow + 1f / Reserve));
            stereo[2 * i] = Signal.Limit(left[at] + echoLeft) * flow;
            stereo[2 * i + 1] = Signal.Limit(right[at] + echoRight) * flow;
            left[at] = right[at] = echo[at] = 0;
        }
        Volatile.Write(ref read, read + ready);
    }

    void PlayBeat()
    {
        Obey(wish);
        bool isLed = piece?.Free == 0 && conductor.Leads(Volatile.Read(ref read));
        if (isLed && beat == 0 && conductor.Wait(piece!, written) is > 0 and var breath)
        {
            Volatile.Write(ref written, written + Signal.Samples(breath));
            return;
        }
        if (piece is not null) Arrange();
        float seconds = piece is null ? .1f : isLed ? conductor.Beat(piece, written, (int)beat) : piece.Beat * (1 + piece.Free * Freedom());
        if (piece is not null) PlayCues(piece, seconds);
        Volatile.Write(ref written, written + Signal.Samples(seconds)); // what lies before this is finished
        beat++;
    }

    void Obey(MusicWish now)
    {
        if (closed > 0 && beat >= closed) Begin(now.Piece);
        if (now == obeyed) return;
        obeyed = now;
        if (now.ClosesFirst && piece is not null) Close();
        else if (now.Piece is null) FadeRest();
        else if (now.Piece != piece || closed > 0) Begin(now.Piece);
    }

    /// What still rings of the old piece rings out.
    void Begin(MusicPiece? next)
    {
        (piece, beat, arranged, closed) = (next, 0, 0, 0);
        cues.Clear();
        if (next is null) return;
        if (next.Gong > 0) gong = next.Gong;
        else
        {
            while (gong < next.Deepest) gong *= 2;
            while (gong >= next.Deepest * 2) gong /= 2;
        }
        if (!arrangers.TryGetValue(next, out arranger)) arrangers[next] = arranger = new Arranger(next, dice);
        arranger.Begin();
    }

    void Close()
    {
        cues.Clear();
        closed = beat + Math.Max(1, arranger!.WriteClose(beat, cues));
        arranged = float.MaxValue;
    }

    void FadeRest()
    {
        Begin(null);
        int length = Signal.Samples(FadeAway), ahead = (int)(written - Volatile.Read(ref read));
        for (int i = 0; i < Ring - ahead; i++)
        {
            int at = (int)((written + i) & Mask);
            float level = i < length ? 1 - i / (float)length : 0;
            (left[at], right[at], echo[at]) = (left[at] * level, right[at] * level, echo[at] * level);
        }
    }

    int Tension => obeyed.Tension + (piece!.Grows ? arranger!.Rounds : 0);

    void Arrange()
    {
        while (arranged <= beat) (begun, arranged) = (arranged, arranged + arranger!.WriteLine(arranged, cues));
    }

    /// A line is a breath: one dwells on its first tone, lets it flow, and takes time for the last. Around -1 to 1.
    float Freedom()
    {
        if (piece!.Free == 0 || closed > 0) return 0;
        float way = 2 * (beat - begun) / (arranged - begun) - .9f;
        lingers += (dice.Range(-1f, 1f) - lingers) * .5f;
        return 1.6f * way * way - .6f + .6f * lingers;
    }

    void PlayCues(MusicPiece playing, float seconds)
    {
        int later = 0;
        for (int i = 0; i < cues.Count; i++)
        {
            if (cues[i].Beat >= beat + 1) cues[later++] = cues[i];
            else if (cues[i].Part.Tension <= Tension || closed > 0) Play(playing, cues[i], seconds);
        }
        cues.RemoveRange(later, cues.Count - later);
    }

    void Play(MusicPiece playing, in Cue cue, float seconds)
    {
        float late = (cue.Beat - beat) * seconds + dice.Range(0, .012f + .15f * playing.Free); // people are not clocks
        Played?.Invoke(cue, written / (float)Signal.Rate + late);
        var sound = musicians.Play(gong, cue, seconds);
        float level = Signal.FromDecibels(cue.Part.Gain + playing.Gain);
        var (toLeft, toRight) = Mixer.Sides(level, cue.Part.Side);
        long start = written + Signal.Samples(late);
        for (int i = 0; i < sound.Length; i++)
        {
            int at = (int)((start + i) & Mask);
            left[at] += sound[i] * toLeft;
            right[at] += sound[i] * toRight;
            echo[at] += sound[i] * level * playing.Room;
        }
    }
}
