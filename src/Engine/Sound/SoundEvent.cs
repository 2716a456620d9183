namespace Vorlane.Engine;

/// <summary>
/// A sound that content describes and the game plays by its name. It consists of one or more layers, which sound together. The
/// settings here apply to all of them.
/// </summary>
sealed class SoundEvent
{
    /// <summary>Name of the group that sets loudness, echo and number of takes. See SoundGroup.</summary>
    public string Group = "";

    /// <summary>
    /// Name of a switch that adds layers to the sound, such as "Hit" for the material that was hit. While the switch is set to
    /// "Wood", the layers of the entry "Hit Wood" are played as well. Empty for no switch.
    /// </summary>
    public string By = "";

    /// <summary>Gain in decibels, relative to the group.</summary>
    public float Gain;

    /// <summary>Size of the thing that sounds, normally 1. Bigger things sound lower, slower and longer.</summary>
    public float Size = 1;

    /// <summary>How strongly the sound's layers are played, as a factor. Weaker sounds are softer and duller.</summary>
    public float Strength = 1;

    /// <summary>Length of the loop in seconds. 0 plays the sound once.</summary>
    public float Loop;

    /// <summary>
    /// Greatest random change of the playback speed, as a fraction. Above 0, the volume varies as well, except for warnings. Use
    /// 0 for sounds that must be in tune with the music.
    /// </summary>
    public float Vary = .03f;

    /// <summary>Name of a sound parameter with which the sound gets louder: its value, from 0 to 1, is the volume. Empty for none.</summary>
    public string With = "";

    /// <summary>Name of a piece of music to play as this sound. All other music is silent meanwhile. Empty for none.</summary>
    public string Solo = "";

    /// <summary>Length in seconds of a piece of music (see Solo) that plays once. 0 for all other sounds, loops included.</summary>
    public float Lasts;

    /// <summary>
    /// How much the sounds of the game world are muffled from the start of this sound on, also after its end: 0 makes them clear,
    /// 1 is as through a thick wall. Null changes nothing.
    /// </summary>
    public float? Muffles;

    /// <summary>
    /// Name of a sound event that stops on the same object when this one starts. All events whose names begin with this name stop
    /// as well. Empty for none.
    /// </summary>
    public string Ends = "";

    /// <summary>
    /// If true, the sound warns the player, as before an attack: at its start, the music and the sounds of the game world are
    /// lowered.
    /// </summary>
    public bool Warns;

    /// <summary>If true, the sound is muted while the game is paused. For loops that belong to a movement.</summary>
    public bool Pauses;

    /// <summary>
    /// Playback speeds for quick repetitions, in ascending order. Each time that the sound is repeated within a second, it uses
    /// the next of them, so that its pitch climbs. The first sound of a series uses a random one from the lower half. Empty for
    /// always 1.
    /// </summary>
    public float[] Climb = [];

    /// <summary>
    /// Chance that the sound is played at all, from 0 to 1. Below 1 for sounds that are started so often that they would get
    /// annoying.
    /// </summary>
    public float Often = 1;

    /// <summary>
    /// Priority of a cry, or 0 for sounds that aren't cries. An object utters one cry at a time. A new cry replaces the present
    /// one only if its priority is higher; otherwise it isn't played.
    /// </summary>
    public int Cry;

    /// <summary>True for loops and music. These may start late, and fade out slowly.</summary>
    internal bool IsLong => Loop + Lasts > 0;

    /// <summary>Name by which the game plays the event, such as "Play_Steps".</summary>
    internal string Name = "";

    /// <summary>Name of the bank, a file of sounds that are loaded together.</summary>
    internal string Bank = "";

    /// <summary>The settings of the event's group.</summary>
    internal SoundGroup GroupSettings = new();

    /// <summary>The piece of music that is played as this sound, found by the name in Solo. Null if the sound isn't a piece of music.</summary>
    internal MusicPiece? Piece;

    /// <summary>
    /// The variants of the sound: one for each state of its switch, such as wood or metal for what was hit (see By). A single one
    /// if the sound has no switch.
    /// </summary>
    internal SoundVariant[] Variants = [];

    /// <summary>
    /// Returns the variant for a state of the sound's switch (see By). If there is none for this state, returns the first
    /// variant, or null if the event has no sound.
    /// </summary>
    internal SoundVariant? Variant(string state)
    {
        foreach (var variant in Variants)
            if (variant.State == state) return variant;
        return Variants.Length > 0 ? Variants[0] : null;
    }
}

/// <summary>
/// How the sounds of a group are mixed: Play is for sounds of the game world, Interface sounds are never muffled, and Music
/// follows the volume of the music.
/// </summary>
enum SoundKind { Play, Interface, Music }

/// <summary>Settings that several sounds have in common.</summary>
sealed class SoundGroup
{
    /// <summary>Loudness that all sounds of the group get, in decibels as the ear hears them. Lower values are softer, -20 is usual.</summary>
    public float Loud = -20;

    /// <summary>Number of takes, which are slightly different versions of each sound, so that none is heard twice in a row.</summary>
    public int Takes = 3;

    /// <summary>Volume of the echo, relative to the sound. 0 for none.</summary>
    public float Echo = .15f;

    /// <summary>If true, the sound is equally loud wherever its object is.</summary>
    public bool Everywhere;

    /// <summary>If true, loops surround the player instead of coming from the middle.</summary>
    public bool Wide;

    /// <summary>How the sounds are mixed: interface sounds are never muffled, and music follows the volume of the music.</summary>
    public SoundKind Kind;
}

/// <summary>One of the sounds that make up an event.</summary>
sealed class SoundLayer
{
    /// <summary>Name of the instrument.</summary>
    public string Play = "";

    /// <summary>Pitch in Hz. A range gives each version of the sound another pitch. An envelope changes the pitch during the layer.</summary>
    public EnvelopeRange Pitch = 330;

    /// <summary>
    /// Length in seconds, or a range from which each version of the sound draws a random value. Struck and plucked instruments
    /// ring on by themselves.
    /// </summary>
    public EnvelopeRange Length = .3f;

    /// <summary>
    /// How strongly the instrument is played, from 0 to 1, or a range from which each version of the sound draws a random value.
    /// Stronger notes are also brighter.
    /// </summary>
    public EnvelopeRange Strength = .7f;

    /// <summary>
    /// Loudness relative to the event's other layers, in decibels, or a range from which each version of the sound draws a random
    /// value. At 0, all layers are equally loud.
    /// </summary>
    public EnvelopeRange Gain = 0;

    /// <summary>
    /// Seconds from the start of the event to the start of the layer, or a range from which each version of the sound draws a
    /// random value.
    /// </summary>
    public EnvelopeRange At = 0;

    /// <summary>Volume from 0 to 1 over the length of the layer. Null keeps it constant.</summary>
    public EnvelopeRange? Loud;

    /// <summary>Removes all frequencies above this one, in Hz, which may change during the layer. Null removes none.</summary>
    public EnvelopeRange? Below;

    /// <summary>Removes all frequencies below this one, in Hz, which may change during the layer. Null removes none.</summary>
    public EnvelopeRange? Above;

    /// <summary>Strength of the distortion, from 0, none, to 1.</summary>
    public float Drive;

    /// <summary>Depth of the vibrato: 0 is none, 1 what is usual for the instrument, 2 wide.</summary>
    public float Vibrato = 1;

    /// <summary>Number of times that the layer is played, at random moments within the time given by Over.</summary>
    public int Many = 1;

    /// <summary>Seconds within which all repetitions of the layer start (see Many).</summary>
    public float Over = .3f;

    /// <summary>How much the repetitions of the layer thin out towards the end: 0 spreads them evenly, at 1 most come at the beginning.</summary>
    public float Thin;

    /// <summary>
    /// Makes each repetition of the layer a quick series of this many equal sounds, like the chirps of a cricket. Only used if
    /// Many, the number of repetitions, is above 1.
    /// </summary>
    public int Row = 1;

    /// <summary>Seconds from one sound to the next in a quick series (see Row).</summary>
    public float Apart = .1f;

    /// <summary>The instrument that plays the layer. Play contains its name.</summary>
    internal Instrument Instrument = null!;
}

/// <summary>
/// Holds the takes of one variant of a sound: slightly different versions, of which one is played each time. They are synthesized
/// on background threads, so any thread may ask for them. state: state of the sound's switch for which this variant is played,
/// such as "Wood"; empty without a switch.
/// </summary>
sealed class SoundVariant(SoundEvent sound, string state, SoundLayer[] layers)
{
    readonly short[]?[] made = new short[]?[Math.Max(1, sound.GroupSettings.Takes)];
    int last;

    /// <summary>The sound event that this is a variant of.</summary>
    public SoundEvent Sound => sound;

    /// <summary>State of the switch for which this variant is played. Empty if the sound has no switch.</summary>
    public string State => state;

    /// <summary>The layers that are mixed into each take.</summary>
    public SoundLayer[] Layers => layers;

    /// <summary>Number of takes, finished or not.</summary>
    public int TakeCount => made.Length;

    /// <summary>True while the game needs the takes. If false, StoreTake ignores takes that were still being synthesized.</summary>
    public bool IsWanted { get; set; }

    /// <summary>
    /// Returns the samples of a take, or null if it isn't finished. Empty if it could not be synthesized. take: its number, from
    /// 0.
    /// </summary>
    public short[]? GetTake(int take) => Volatile.Read(ref made[take]);

    /// <summary>Stores a finished take, unless the takes are no longer needed. take: its number, from 0.</summary>
    public void StoreTake(int take, short[] samples)
    {
        if (IsWanted) Volatile.Write(ref made[take], samples);
    }

    /// <summary>Frees all takes, and ignores those that are still being made.</summary>
    public void FreeTakes()
    {
        IsWanted = false;
        Array.Clear(made);
    }

    /// <summary>
    /// Returns the samples of a random take, if possible another one than the last time. Returns null if none has been
    /// synthesized yet.
    /// </summary>
    public short[]? PickTake(RandomSource random)
    {
        int first = (last + 1 + random.Range(0, Math.Max(1, made.Length - 1))) % made.Length;
        for (int i = 0; i < made.Length; i++)
        {
            int take = (first + i) % made.Length;
            if (GetTake(take) is not { Length: > 0 } samples) continue;
            last = take;
            return samples;
        }
        return null;
    }
}
