namespace Vorlane.Engine;

/// <summary>
/// A request for music, which takes effect with the music's next beat. Without a piece the music fades out. Tension: higher
/// values add instruments. If ClosesFirst is true, the current piece is brought to its end first.
/// </summary>
sealed record MusicRequest(MusicPiece? Piece, int Tension = 0, bool ClosesFirst = false);

/// <summary>
/// Endless music that is synthesized beat by beat, a little before it is heard. One thread prepares it and another one reads it;
/// any thread may choose what to play. seed: selects the random variations.
/// </summary>
sealed class MusicStream(uint seed)
{
    const int Ring = 1 << 19, Mask = Ring - 1; // 11 seconds: longer than any note
    const float FadeAway = 1.2f; // seconds
    const float Boom = .03f; // filter coefficient: frequencies below some 230 Hz have no echo, which would outlast the string itself
    const int Reserve = Signal.Rate / 100; // the last samples that are ready fade out, so that music that is late doesn't click

    readonly float[] left = new float[Ring], right = new float[Ring], echo = new float[Ring];
    readonly Reverb room = new(2.6f);
    readonly List<Cue> cues = [];
    readonly RandomSource random = new(seed);
    readonly Musicians musicians = new(new RandomSource(seed + 1));
    readonly Conductor conductor = new();
    readonly Dictionary<MusicPiece, Arranger> arrangers = [];
    volatile MusicRequest wish = new(null);
    MusicRequest obeyed = new(null);
    MusicPiece? piece;
    Arranger? arranger;
    long read, written; // in samples
    float flow, dull;
    float beat, begun, arranged; // in beats of this piece: now, and where the current line begins and ends
    float gong = 293.66f; // pitch of the tone 1 in Hz, of this piece or the last one that had its own
    float lingers; // random deviation of a free beat
    float closed; // the beat at which the closing phrases end, or 0 while the piece goes on

    /// <summary>
    /// Raised for each note when it is synthesized, with the time at which it will be heard: seconds of music since the stream
    /// was created.
    /// </summary>
    public event Action<Cue, float>? Played;

    /// <summary>
    /// Requests other music, which starts with the next beat of the present one. If the requested piece is playing already, only
    /// its tension changes.
    /// </summary>
    public void Request(MusicRequest request) => wish = request;

    /// <summary>
    /// Reports the beat in which enemies act, so that the music can follow. secondsUntilNext: seconds until the game's next beat.
    /// beatLength: seconds between two beats. Call this in each frame, because the game may pause or slow down.
    /// </summary>
    public void ReportBeat(float secondsUntilNext, float beatLength) => conductor.ReportBeat(Volatile.Read(ref read), secondsUntilNext, beatLength);

    /// <summary>Synthesizes music until this many seconds are ready to be read.</summary>
    public void Prepare(float seconds)
    {
        if (conductor.HasNextBeatChanged() && piece?.Free == 0) MeetStrike();
        while (written - Volatile.Read(ref read) < Signal.Samples(seconds)) PlayBeat();
    }

    // After a pause, the game's next beat may lie within music that is ready already. The music's next beat then starts there, and
    // what lies between is left out.
    void MeetStrike()
    {
        long now = Volatile.Read(ref read), strike = conductor.NextGameBeat, early = written - strike;
        if (early < Reserve || strike < now + 2 * Reserve) return; // those samples may be being read
        Volatile.Write(ref written, strike);
        foreach (var sound in (ReadOnlySpan<float[]>)[left, right, echo])
            for (long position = strike; position < now + Ring; position++)
            {
                float later = position + early < now + Ring ? sound[(position + early) & Mask] : 0;
                sound[position & Mask] = float.Lerp(sound[position & Mask], later, MathF.Min(1, (position - strike) / (float)Reserve));
            }
    }

    /// <summary>
    /// Fills the buffer with samples, left and right alternating. Music that isn't ready yet is replaced by silence and follows
    /// later.
    /// </summary>
    public void Read(Span<float> stereo)
    {
        long ahead = Volatile.Read(ref written) - read;
        int ready = (int)Math.Min(ahead, stereo.Length / 2);
        stereo[(ready * 2)..].Clear();
        for (int i = 0; i < ready; i++)
        {
            int index = (int)((read + i) & Mask);
            dull += (echo[index] - dull) * Boom;
            var (echoLeft, echoRight) = room.Step(echo[index] - dull);
            flow = Math.Min((ahead - i) / (float)Reserve, Math.Min(1, flow + 1f / Reserve));
            stereo[2 * i] = Signal.Limit(left[index] + echoLeft) * flow;
            stereo[2 * i + 1] = Signal.Limit(right[index] + echoRight) * flow;
            left[index] = right[index] = echo[index] = 0;
        }
        Volatile.Write(ref read, read + ready);
    }

    void PlayBeat()
    {
        Obey(wish);
        bool isLed = piece?.Free == 0 && conductor.HasGameBeat(Volatile.Read(ref read));
        if (isLed && beat == 0 && conductor.SecondsUntilStart(piece!, written) is > 0 and var breath)
        {
            Volatile.Write(ref written, written + Signal.Samples(breath));
            return;
        }
        if (piece is not null) Arrange();
        float seconds = piece is null ? .1f
            : isLed ? conductor.NextBeatLength(piece, written, (int)beat)
            : piece.BeatLength * (1 + piece.Free * Freedom());
        if (piece is not null) PlayCues(piece, seconds);
        Volatile.Write(ref written, written + Signal.Samples(seconds)); // everything before this position is ready to be read
        beat++;
    }

    void Obey(MusicRequest request)
    {
        if (closed > 0 && beat >= closed) Begin(request.Piece);
        if (request == obeyed) return;
        obeyed = request;
        if (request.ClosesFirst && piece is not null) Close();
        else if (request.Piece is null) FadeRest();
        else if (request.Piece != piece || closed > 0) Begin(request.Piece);
    }

    // Starts a piece. Notes of the previous one ring out.
    void Begin(MusicPiece? newPiece)
    {
        (piece, beat, arranged, closed) = (newPiece, 0, 0, 0);
        cues.Clear();
        if (newPiece is null) return;
        if (newPiece.Gong > 0) gong = newPiece.Gong;
        else
        {
            while (gong < newPiece.Deepest) gong *= 2;
            while (gong >= newPiece.Deepest * 2) gong /= 2;
        }
        if (!arrangers.TryGetValue(newPiece, out arranger)) arrangers[newPiece] = arranger = new Arranger(newPiece, random);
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
            int index = (int)((written + i) & Mask);
            float level = i < length ? 1 - i / (float)length : 0;
            (left[index], right[index], echo[index]) = (left[index] * level, right[index] * level, echo[index] * level);
        }
    }

    int Tension => obeyed.Tension + (piece!.Grows ? arranger!.Rounds : 0);

    void Arrange()
    {
        while (arranged <= beat) (begun, arranged) = (arranged, arranged + arranger!.WriteLine(arranged, cues));
    }

    // Returns how much longer or shorter than written the current beat is, from about -1 to 1. A line is played like a breath:
    // slowly at its first tone, then flowing, and slowly again at its end.
    float Freedom()
    {
        if (piece!.Free == 0 || closed > 0) return 0;
        float progress = 2 * (beat - begun) / (arranged - begun) - .9f;
        lingers += (random.Range(-1f, 1f) - lingers) * .5f;
        return 1.6f * progress * progress - .6f + .6f * lingers;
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
        float late = (cue.Beat - beat) * seconds + random.Range(0, .012f + .15f * playing.Free); // people are never exactly in time
        Played?.Invoke(cue, written / (float)Signal.Rate + late);
        var sound = musicians.Play(gong, cue, seconds);
        float level = Signal.FromDecibels(cue.Part.Gain + playing.Gain);
        var (toLeft, toRight) = Mixer.PanLevels(level, cue.Part.Side);
        long start = written + Signal.Samples(late);
        for (int i = 0; i < sound.Length; i++)
        {
            int index = (int)((start + i) & Mask);
            left[index] += sound[i] * toLeft;
            right[index] += sound[i] * toRight;
            echo[index] += sound[i] * level * playing.Room;
        }
    }
}
