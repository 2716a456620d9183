namespace Vorlane.Engine;

/// A sound as content describes it: what is an object there is one of its layers, the rest are settings of the whole.
sealed class SoundEvent
{
    public string Group = "";        // how loud it is, how many takes it has, where it is heard
    public string By = "";           // the switch that it depends on: where "Hit" says Wood, the part "Hit Wood" joins in
    public float Gain;               // decibels beside its group
    public float Size = 1;           // of the thing: bigger is lower, slower, longer
    public float Strength = 1;       // weaker is softer and duller
    public float Loop;               // seconds; 0 plays once
    public float Vary = .03f;        // how much its speed differs from time to time; 0 for what has to be in tune with the music
    public string With = "";         // a parameter from 0 to 1 that makes it louder
    public string Solo = "";         // a piece of music that is played …
    public float Lasts;              // … for these seconds, or as long as the loop
    public float? Muffles;           // how thick a wall other sounds of play are heard through from now on, 0 to 1
    public string Ends = "";         // an event that is over with this one
    public bool Warns;               // heard above everything else: the rest steps back
    public bool Pauses;              // a loop that tells of a movement: silent while play stands still
    public float[] Climb = [];       // asked for again and again, it takes these pitches in turn
    public float Often = 1;          // in which part of all times it is heard: what comes with each stroke soon tires
    public int Cry;                  // one throat has one at a time: each gives way only to those with a higher number

    /// It may come late, and is not cut off at once.
    internal bool IsLong => Loop + Lasts > 0;

    internal string Name = "";
    internal string Bank = "";
    internal SoundGroup Of = new();
    internal MusicPiece? Piece;
    internal SoundTakes[] Variants = [];  // one, or one for each state of the switch

    internal SoundTakes? Variant(string state)
    {
        foreach (var variant in Variants)
            if (variant.State == state) return variant;
        return Variants.Length > 0 ? Variants[0] : null;
    }
}

enum SoundKind { Play, Interface, Music }

/// What the sounds of a family have in common.
sealed class SoundGroup
{
    public float Loud = -20;         // to the ear, in decibels
    public int Takes = 3;            // so that nothing sounds twice the same in a row
    public float Echo = .15f;        // how much of it the valley answers
    public bool Everywhere;          // no matter where its object is
    public bool Wide;                // loops are all around, not in the middle
    public SoundKind Kind;             // the interface is never muffled, and music follows the volume of the music
}

/// One of the sounds that make up an event.
sealed class SoundLayer
{
    public string Play = "";         // the instrument
    public Amount Pitch = 330;
    public Amount Length = .3f;
    public Amount Strength = .7f;
    public Amount Gain = 0;          // decibels beside the other layers, all equally loud at first
    public Amount At = 0;            // seconds after the event's start
    public Amount? Loud;             // 0 to 1 over the length
    public Amount? Below;            // only what is lower than this, in Hz
    public Amount? Above;
    public float Drive;              // 0 to 1: roughened by overload
    public float Vibrato = 1;
    public int Many = 1;             // how often it is played …
    public float Over = .3f;         // … at random moments within these seconds
    public float Thin;               // 1: many at first, few at the end
    public int Row = 1;              // each time so many of the same follow each other, as birds and crickets call …
    public float Apart = .1f;        // … with these seconds from one to the next

    internal Instrument Instrument = null!;
}

/// The takes of one sound. Any thread may ask whether one is there.
sealed class SoundTakes(SoundEvent sound, string state, SoundLayer[] layers)
{
    readonly short[]?[] made = new short[]?[Math.Max(1, sound.Of.Takes)];
    int last;

    public SoundEvent Sound => sound;
    public string State => state;
    public SoundLayer[] Layers => layers;
    public int Count => made.Length;

    /// Whether somebody has asked for them. What was dropped while in the making is thrown away.
    public bool IsWanted { get; set; }

    public short[]? Made(int take) => Volatile.Read(ref made[take]);

    public void Keep(int take, short[] samples)
    {
        if (IsWanted) Volatile.Write(ref made[take], samples);
    }

    public void Drop()
    {
        IsWanted = false;
        Array.Clear(made);
    }

    /// Another one than the last time, of those that are there.
    public short[]? Next(RandomSource dice)
    {
        int first = (last + 1 + dice.Range(0, Math.Max(1, made.Length - 1))) % made.Length;
        for (int i = 0; i < made.Length; i++)
        {
            int take = (first + i) % made.Length;
            if (Made(take) is not { Length: > 0 } samples) continue;
            last = take;
            return samples;
        }
        return null;
    }
}
