namespace Vorlane.Engine;

/// <summary>Plays sound events: requests their samples, finds a free voice for each, and updates the voices as their objects move.</summary>
sealed class SoundPlayer : IDisposable
{
    const int MaxDelay = 15; // frames after which a short sound is no longer worth starting
    const int Together = 3; // maximum number of equal sounds at once: a volley of thirty swords sounds like three
    const int Patience = 60; // frames without the sound after which a climb starts again
    const float Weakest = .7f; // minimum volume of repeated sounds, relative to the loudest
    const float Earshot = 8; // distance from the edge of the view, in halves of its size, at which sounds become silent
    const float MusicAhead = .3f; // seconds

    readonly App app;
    readonly ISoundDevice device;
    readonly SynthesisQueue workshop;
    readonly ManualResetEventSlim ended = new();
    readonly Thread musicians;
    readonly Dictionary<SoundEvent, (int Step, int Frame)> climbs = [];
    readonly RandomSource random = new(1); // not the game's random source, so that sound never changes the simulation

    public SoundPlayer(App app, ISoundDevice device)
    {
        (this.app, this.device) = (app, device);
        workshop = new SynthesisQueue(app.Journal, threads: Environment.ProcessorCount > 4 ? 2 : 1);
        Mixer = new Mixer(Music);
        musicians = new Thread(KeepPlaying) { Name = "Music", IsBackground = true };
        musicians.Start();
        app.Scheduler.RunAfterFrames(1, () => device.Play(Mixer, app.Journal)); // by then the journal has listeners
    }

    /// <summary>The music, which a background thread synthesizes a little before it is heard.</summary>
    public MusicStream Music { get; } = new(1);

    /// <summary>Mixes all sounds and the music for the sound device.</summary>
    public Mixer Mixer { get; }

    /// <summary>What the game has set for its sounds: states of switches and values of parameters.</summary>
    public SoundSettings Settings { get; } = new();

    // ---- events

    /// <summary>
    /// Starts a sound event. Leaves the sound out if too many equal ones have just started, if the object already plays the same
    /// loop or utters a cry that is at least as important (see SoundEvent.Cry), or by chance (see SoundEvent.Often). source: the
    /// object whose position it is heard from, or null.
    /// </summary>
    public void Play(SoundEvent sound, SceneObject? source)
    {
        if (sound.Muffles is { } wall) Mixer.Effects.Muffled = wall;
        if (sound.Ends.Length > 0) Stop(sound.Ends, source);
        if (sound.Variant(Settings.State(source, sound.By)) is not { } variant) return;
        if (!device.IsOpen && !sound.IsLong) return;
        if (sound.Often < 1 && !random.Chance(sound.Often)) return;
        if (sound.Cry > 0 && !HasBreath(sound.Cry, source)) return;
        if (FreeVoice(sound, source, out int others) is not { } voice) return;
        float strength = sound.Vary > 0 && !sound.Warns ? random.Range(Weakest, 1) : 1; // no two steps are equally loud
        voice.Reserve(variant, source, app.Clock.Frame, share: strength / (1 + others), sound.Climb.Length == 0 ? 1 : Climb(sound));
        MakeTakes(variant);
        Start(voice);
    }

    // Stops an object's cry for a more important one. Returns false if the current one is at least as important.
    bool HasBreath(int cry, SceneObject? source)
    {
        foreach (var voice in Mixer.Voices)
        {
            if (voice.IsFree || voice.IsFading || voice.Source != source || voice.Sound!.Sound.Cry == 0) continue;
            if (voice.Sound.Sound.Cry >= cry) return false;
            Fade(voice);
        }
        return true;
    }

    /// <summary>
    /// Synthesizes a sound in advance if it is a warning, such as before an enemy's attack, so that it is never late. Does
    /// nothing for other sounds.
    /// </summary>
    public void PreloadWarning(SoundEvent sound)
    {
        if (!sound.Warns) return;
        foreach (var variant in sound.Variants) MakeTakes(variant);
    }

    // Takes are only made once their sound is played. That takes a few milliseconds, so the first time the sound starts one or two
    // frames late.
    void MakeTakes(SoundVariant variant)
    {
        if (variant.IsWanted) return;
        variant.IsWanted = true;
        for (int take = 0; take < variant.TakeCount; take++) workshop.Request(variant, take);
    }

    // Returns null if too many equal sounds have just started, or if the object's loop is playing already.
    Voice? FreeVoice(SoundEvent sound, SceneObject? source, out int others)
    {
        Voice? free = null;
        others = 0;
        foreach (var voice in Mixer.Voices)
        {
            if (voice.IsFree) free ??= voice;
            if (voice.IsFree || voice.Sound!.Sound != sound) continue;
            if (sound.Loop > 0 && voice.Source == source && !voice.IsFading) return null;
            if (app.Clock.Frame - voice.RequestFrame < 3) others++;
        }
        return others < Together ? free : null;
    }

    // While the sound is quickly repeated, its pitch rises each time. Every series starts from one of the lower pitches.
    float Climb(SoundEvent sound)
    {
        int frame = app.Clock.Frame;
        int step = climbs.TryGetValue(sound, out var last) && frame - last.Frame < Patience
            ? Math.Min(last.Step + 1, sound.Climb.Length - 1) : random.Range(0, sound.Climb.Length / 2);
        climbs[sound] = (step, frame);
        return sound.Climb[step];
    }

    // Starts a reserved voice. Returns false if no take is finished yet.
    bool Start(Voice voice)
    {
        var sound = voice.Sound!.Sound;
        if (voice.Sound.PickTake(random) is not { } samples) return false;
        Place(voice);
        voice.Start(samples, sound.Warns ? Mixer.Warnings : BusFor(sound.GroupSettings.Kind),
            voice.Pitch * random.Range(1 - sound.Vary, 1 + sound.Vary));
        return true;
    }

    Bus BusFor(SoundKind kind) => kind switch { SoundKind.Music => Mixer.Music, SoundKind.Interface => Mixer.Interface, _ => Mixer.Effects };

    /// <summary>
    /// Fades out all sounds whose names begin with <paramref name="namePrefix"/> and that were started for this object. If source is
    /// null, those that were started without an object.
    /// </summary>
    public void Stop(string namePrefix, SceneObject? source)
    {
        foreach (var voice in Mixer.Voices)
            if (Belongs(voice, namePrefix, source)) Fade(voice);
    }

    static void Fade(Voice voice) => voice.Stop(voice.Sound!.Sound.IsLong ? .4f : .15f);

    /// <summary>
    /// Mutes or unmutes all sounds whose names begin with <paramref name="namePrefix"/> and that were started for this object. If
    /// source is null, those that were started without an object.
    /// </summary>
    public void Mute(string namePrefix, SceneObject? source, bool mute)
    {
        foreach (var voice in Mixer.Voices)
            if (Belongs(voice, namePrefix, source)) voice.IsMute = mute;
    }

    static bool Belongs(Voice voice, string subject, SceneObject? source) =>
        !voice.IsFree && voice.Source == source && voice.Sound!.Sound.Name.StartsWith(subject, StringComparison.Ordinal);

    /// <summary>Fades out all sounds that belong to no object, and ends all muffling. The background music goes on.</summary>
    public void StopSoundsWithoutObject()
    {
        Mixer.Effects.Muffled = 0; // the sound that muffled them belonged to the last scene
        foreach (var voice in Mixer.Voices)
            if (!voice.IsFree && voice.Source is null) Fade(voice);
    }

    // ---- while they sound

    /// <summary>Updates volume and stereo position of all voices, and starts sounds whose samples are ready now. Called in each frame.</summary>
    public void Update()
    {
        Settings.ForgetDestroyed();
        foreach (var voice in Mixer.Voices)
        {
            if (voice.IsFree) voice.Source = null;
            else if (voice.IsPlaying) Follow(voice);
            else if (!Start(voice) && !voice.Sound!.Sound.IsLong && app.Clock.Frame - voice.RequestFrame > MaxDelay) voice.Stop(0);
        }
    }

    // When an object is deactivated or destroyed, its short sounds ring out where it was, while long ones are faded out.
    void Follow(Voice voice)
    {
        if (voice.Source is null or { IsDestroyed: false, ActiveInHierarchy: true }) Place(voice);
        else if (voice.Sound!.Sound.IsLong && !voice.IsFading) Fade(voice);
    }

    // Sounds within the view are heard from their side. Farther outside they become softer and duller.
    void Place(Voice voice)
    {
        var sound = voice.Sound!.Sound;
        float level = sound.With.Length == 0 ? voice.Share : Math.Clamp(Settings.Value(voice.Source, sound.With), 0, 1);
        if (sound.Pauses && app.Clock.Scale == 0) level = 0;
        (voice.Level, voice.Pan, voice.Muffled) = (level, 0, 0);
        if (voice.Source is null || sound.GroupSettings.Everywhere || CameraOf(voice.Source) is not { } camera) return;
        var view = camera.View;
        var away = (voice.Source.Position2D - view.Center) / new Vector2(view.Width, view.Height) * 2;
        float outside = MathF.Max(0, MathF.Max(MathF.Abs(away.X), MathF.Abs(away.Y)) - 1);
        if (!(outside < Earshot)) // also false if the position is not a number, which would stay in the echo forever
        {
            voice.Level = 0;
            return;
        }
        voice.Pan = Math.Clamp(away.X, -1, 1) * .7f;
        voice.Level = level / (1 + outside * outside * 8);
        voice.Muffled = MathF.Min(outside * .7f, .8f);
    }

    Camera? CameraOf(SceneObject source)
    {
        foreach (var camera in app.Graphics.Cameras)
            if ((camera.Mask >> source.Layer & 1) != 0) return camera;
        return null;
    }

    // ---- volumes

    /// <summary>Sets one of the volumes, from 0 to 1.</summary>
    public void SetVolume(Volume which, float value)
    {
        if (which == Volume.Loudspeaker)
        {
            Mixer.Loudspeaker.Share = Math.Clamp(value, 0, 1);
            return;
        }
        var bus = which switch { Volume.Music => Mixer.Music, Volume.Effects => Mixer.Effects, _ => Mixer.Master };
        float level = value > 0 ? MathF.Min(value, 1) : 0;
        bus.Volume = level * level; // equal steps to the ear
    }

    /// <summary>Pauses or resumes all sound.</summary>
    public void SetPaused(bool isPaused) => Mixer.IsPaused = isPaused;

    // ---- making

    /// <summary>Fades out the sounds of a bank and frees their samples.</summary>
    public void UnloadBank(string bank)
    {
        foreach (var voice in Mixer.Voices)
            if (!voice.IsFree && voice.Sound!.Sound.Bank == bank) voice.Stop(.8f);
        foreach (string name in app.Sound.Library.Bank(bank)!)
            if (app.Sound.Library.Event(name) is { } sound)
                foreach (var variant in sound.Variants) variant.FreeTakes();
    }

    /// <summary>Waits until everything that was requested is finished. For programs that read sound faster than real time.</summary>
    public void WaitForSynthesis()
    {
        workshop.WaitUntilDone();
        MakeMusic();
    }

    /// <summary>Runs an action that stops all threads, such as a garbage collection, without a gap in the sound.</summary>
    public void KeepPlayingDuring(Action action)
    {
        MakeMusic(ISoundDevice.MaxHaltSeconds + MusicAhead);
        device.KeepPlayingDuring(action);
    }

    void MakeMusic(float seconds = MusicAhead)
    {
        lock (Music) Music.Prepare(seconds);
    }

    void KeepPlaying()
    {
        try
        {
            do MakeMusic();
            while (!ended.Wait(20));
        }
        catch (Exception fault)
        {
            app.Journal.Exception(fault); // the game continues without music
        }
    }

    /// <summary>Ends all sound and waits for its threads to end.</summary>
    public void Dispose()
    {
        Mixer.IsPaused = true;
        ended.Set();
        musicians.Join();
        workshop.Dispose();
        ended.Dispose();
    }
}

/// <summary>
/// What the game has set for its sounds: states of switches for single objects, and values of parameters for one object or for
/// all. There are few at a time, so a list is searched.
/// </summary>
sealed class SoundSettings
{
    readonly List<(SceneObject? Source, string Name, string State, float Value)> all = [];

    /// <summary>
    /// Stores the state of an object's switch, or the value of a parameter. source: the object, or null for a parameter of all
    /// objects. state: for a switch, otherwise empty. value: for a parameter, otherwise 0.
    /// </summary>
    public void Set(SceneObject? source, string name, string state, float value)
    {
        int index = Find(source, name);
        if (index < 0) all.Add((source, name, state, value));
        else all[index] = (source, name, state, value);
    }

    /// <summary>Returns the state of an object's switch. Empty if the switch was never set for this object, and if source is null.</summary>
    public string State(SceneObject? source, string name) => Find(source, name) is >= 0 and var index ? all[index].State : "";

    /// <summary>Returns the object's own value of a parameter, or else the one that applies to all. 0 if neither is set.</summary>
    public float Value(SceneObject? source, string name)
    {
        int index = Find(source, name);
        if (index < 0) index = Find(null, name);
        return index < 0 ? 0 : all[index].Value;
    }

    int Find(SceneObject? source, string name)
    {
        for (int i = 0; i < all.Count; i++)
            if (all[i].Source == source && all[i].Name == name) return i;
        return -1;
    }

    /// <summary>Removes the settings of destroyed objects.</summary>
    public void ForgetDestroyed()
    {
        for (int i = all.Count - 1; i >= 0; i--)
            if (all[i].Source is { IsDestroyed: true }) all.RemoveAt(i);
    }
}
