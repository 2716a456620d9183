namespace Vorlane;

/// <summary>
/// Plays all sounds and music of the game. The members of its enums are the names of events in the sound banks, or of pieces of
/// music.
/// </summary>
public sealed partial class SoundController : ApplicationSingleton<SoundController>
{
    /// <summary>AUDIO_DEFAULT_VOLUME: the total volume at the start, 1, which is the highest. AUDIO_MIN_VOLUME: 0, silence.</summary>
    public const float AUDIO_DEFAULT_VOLUME = 1, AUDIO_MIN_VOLUME = 0;

    const string AUDIO_MASTER_VALUE = "MasterVolume", AUDIO_MUSIC_VALUE = "MusicVolume", AUDIO_SFX_Value = "SFXVolume";
    const string AUDIO_STATE_MUSICS = "Musics", SWITCH_GROUP_HIT = "Hit", SWITCH_GROUP_FOOT = "Steps";
    const string PLAY_SCENE_AMB = "Play_C{0}_Amb", STOP_SCENE_AMB = "Stop_C{0}_Amb", RESET_SCENE_AMB = "Reset_C{0}_Amb";
    const string MUTE_SCENE_AMB = "Mute_C{0}_Amb", UNMUTE_SCENE_AMB = "UnMute_C{0}_Amb";

    bool hasInit, havePlayMusic;
    BGMusicEvents curMusicMark = BGMusicEvents.Music_none;
    string lastAmbEvent = "", currentChapterIndex = "";

    /// <summary>
    /// The event that SetAMBEvent has posted last, for example to start the sound of rain. It is posted again when the next level
    /// scene begins, unless the hero starts at a campfire there. Set it to an empty text to prevent that.
    /// </summary>
    public static string s_lastAmbEvent
    {
        get => Instance.lastAmbEvent;
        set => Instance.lastAmbEvent = value;
    }

    /// <summary>
    /// Routine that sets the volumes from the player's settings. Until it has run, the sounds and music in this class's enums
    /// aren't played. Does nothing when it runs again.
    /// </summary>
    public IEnumerator<Wait> CoInit()
    {
        if (hasInit) yield break;
        hasInit = true;
        SetMasterLevel(AUDIO_DEFAULT_VOLUME);
        SetMusicLevel(UserDataManager.Instance.SettingConfig.MusicVolume);
        SetSFXLevel(UserDataManager.Instance.SettingConfig.SFXVolume);
    }

    // ---- sounds

    /// <summary>
    /// Plays a sound, at the position of target if given, otherwise without a position. Members that begin with Stop_ end a sound
    /// instead: pass the same target with which it was played.
    /// </summary>
    public void PlaySoundEvent(SoundEvents soundEvent, SceneObject? target = null) => Post(soundEvent, nameof(PlaySoundEvent), target);

    /// <summary>Plays any sound of the interface, not only those of clicks.</summary>
    public void PlaySoundClickedEvent(UIClickedEvents clickEvent) => Post(clickEvent, nameof(PlaySoundClickedEvent));

    /// <summary>
    /// Plays the sound of a sword that hits a material, at the position of obj. shootHit selects the stronger sound of a sword
    /// that was shot. Plays nothing for MaterialType.None.
    /// </summary>
    public void PlaySwordHit(MaterialType materialType, SwordType swordType, bool shootHit, SceneObject obj)
    {
        if (materialType == MaterialType.None) return;
        AudioSetSwitch(SWITCH_GROUP_HIT, Enum.GetName(materialType)!, obj);
        PlaySoundEvent((swordType == SwordType.heavySword, shootHit) switch
        {
            (true, true) => SoundEvents.Play_Z_Hit_Strong,
            (true, false) => SoundEvents.Play_Z_Hit_Weak,
            (false, true) => SoundEvents.Play_Q_Hit_Strong,
            (false, false) => SoundEvents.Play_Q_Hit_Weak,
        }, obj);
    }

    /// <summary>Plays the burst of a thrown object at the position of obj, together with the sound of the material that it hits.</summary>
    public void PlayBurst(MaterialType materialType, SceneObject obj)
    {
        AudioSetSwitch(SWITCH_GROUP_HIT, Enum.GetName(materialType == MaterialType.None ? MaterialType.Fire : materialType)!, obj);
        PlaySoundEvent(SoundEvents.Play_Fire_hit, obj);
    }

    /// <summary>Plays a footstep on ground of this material, at the position of obj. Plays nothing for MaterialType.None.</summary>
    public void PlayFootstep(MaterialType materialType, SceneObject obj)
    {
        if (materialType == MaterialType.None) return;
        AudioSetSwitch(SWITCH_GROUP_FOOT, Enum.GetName(materialType)!, obj);
        PlaySoundEvent(SoundEvents.Play_Steps, obj);
    }

    // Posts the event that has the member's name.
    void Post<T>(T member, string caller, SceneObject? target = null) where T : struct, Enum
    {
        if (NameOf(member, caller) is { } name) AudioPostEvent(name, target);
    }

    string? NameOf<T>(T member, string caller) where T : struct, Enum
    {
        string? name = hasInit ? Enum.GetName(member) : null;
        if (name is null) App.Current.Journal.Warn($"{caller}: No Event {member}");
        return name;
    }

    // ---- music

    /// <summary>Changes to another piece of music, a member that begins with Music_, and starts the music if it is stopped.</summary>
    public void SwitchMusic(BGMusicEvents musicEvent)
    {
        curMusicMark = musicEvent;
        // The state is set before the music starts, or a note of the last piece could be heard.
        if (NameOf(musicEvent, "PlayMusic") is { } state) AudioSetState(AUDIO_STATE_MUSICS, state);
        if (havePlayMusic) return;
        havePlayMusic = true;
        Post(BGMusicEvents.Play_Music, "PlayBGMusic");
    }

    /// <summary>Stops the music. SwitchMusic starts it again.</summary>
    public void StopMusic()
    {
        Post(BGMusicEvents.Stop_Music, nameof(StopMusic));
        havePlayMusic = false;
    }

    /// <summary>Returns the piece of music that was chosen last, even if the music is stopped.</summary>
    public BGMusicEvents getCurMusic() => curMusicMark;

    // ---- ambience

    /// <summary>Starts the ambience of the current chapter.</summary>
    public void PlayAMB() => PostForChapter(PLAY_SCENE_AMB);

    /// <summary>Stops the ambience of the current chapter.</summary>
    public void StopAMB() => PostForChapter(STOP_SCENE_AMB);

    /// <summary>Mutes the ambience of the current chapter, which continues silently.</summary>
    public void MuteAMB() => PostForChapter(MUTE_SCENE_AMB);

    /// <summary>Makes the ambience of the current chapter audible again after MuteAMB.</summary>
    public void UnMuteAMB() => PostForChapter(UNMUTE_SCENE_AMB);

    /// <summary>
    /// Makes the ambience of the current chapter audible again after MuteAMB. Also stops the chapter's additional ambient sounds,
    /// for example a crying child.
    /// </summary>
    public void ResetAMB() => PostForChapter(RESET_SCENE_AMB);

    void PostForChapter(string format)
    {
        if (currentChapterIndex.Length > 0) AudioPostEvent(StringHelper.Format(format, currentChapterIndex));
    }

    /// <summary>Starts an additional ambience by posting this event of the sound banks.</summary>
    public void PlaySpecialAMB(string eventName) => AudioPostEvent(eventName);

    /// <summary>
    /// Stops an additional ambience. eventName: the event of the sound banks that stops it, such as Stop_X for an ambience that
    /// was started with Play_X.
    /// </summary>
    public void StopSpecialAMB(string eventName) => AudioPostEvent(eventName);

    /// <summary>
    /// Starts or stops an ambience by posting this event of the sound banks. The event is posted again when the next level scene
    /// begins, unless the hero starts at a campfire there. Does nothing in practice scenes for skills.
    /// </summary>
    public void SetAMBEvent(string ambEvent)
    {
        if (GameManager.Instance.IsGuideScene) return;
        lastAmbEvent = ambEvent;
        AudioPostEvent(ambEvent);
    }

    /// <summary>Restores the ambience when a level's scene starts: calls ResetAMB, and posts the last event of SetAMBEvent again.</summary>
    public void SetLastMarkAmb()
    {
        if (lastAmbEvent.Length == 0) return;
        ResetAMB();
        SetAMBEvent(lastAmbEvent);
    }

    // ---- volumes

    /// <summary>Sets the total volume, from 0 to 1. Lasts until the game ends: each start of the game sets the volume to 1.</summary>
    public void SetMasterLevel(float level) => SetLevel(AUDIO_MASTER_VALUE, "Settings_Master_Volume", level);

    /// <summary>Sets the volume of music, from 0 to 10. The next start of the game uses SettingConfig.MusicVolume instead.</summary>
    public void SetMusicLevel(float level) => SetLevel(AUDIO_MUSIC_VALUE, "Music_Volume", level);

    /// <summary>Sets the volume of sound effects, from 0 to 10. The next start of the game uses SettingConfig.SFXVolume instead.</summary>
    public void SetSFXLevel(float level) => SetLevel(AUDIO_SFX_Value, "SFX_Volume", level);

    /// <summary>
    /// Adapts the sound to the output. Despite the name, pass 0 for headphones, and 1 for the loudspeakers of a phone, which get
    /// narrower stereo and less bass.
    /// </summary>
    public void SetHeadphoneState(float state) => AudioSetParameter("Speaker_Headphone", state);

    /// <summary>
    /// Sets level to the saved volume of music, from 0 (silent) to 10 (full). If none was saved, sets level to only 1. Always
    /// returns true.
    /// </summary>
    public bool GetMusicLevel(out float level) => GetLevel(AUDIO_MUSIC_VALUE, out level);

    /// <summary>
    /// Sets level to the saved volume of sound effects, from 0 (silent) to 10 (full). If none was saved, sets level to only 1.
    /// Always returns true.
    /// </summary>
    public bool GetSFXLevel(out float level) => GetLevel(AUDIO_SFX_Value, out level);

    static bool GetLevel(string stored, out float level)
    {
        level = App.Current.Preferences.GetFloat(stored, AUDIO_DEFAULT_VOLUME);
        return true;
    }

    void SetLevel(string stored, string parameter, float level)
    {
        App.Current.Preferences.Set(stored, level);
        AudioSetParameter(parameter, level);
    }

    // ---- events, switches, states and parameters by name

    /// <summary>
    /// Posts an event of the sound banks. Play_X starts the sound X, at the position of target if given. Stop_X, Mute_X and
    /// UnMute_X affect playing sounds, but only those that were started with the same target, or without one if target is null.
    /// </summary>
    public void AudioPostEvent(string eventName, SceneObject? target = null) => App.Current.Sound.Post(eventName, target);

    /// <summary>
    /// Selects the variant of all sounds that target plays from now on. name: the switch, "Hit" or "Steps". state: the material
    /// that is hit or stepped on.
    /// </summary>
    public void AudioSetSwitch(string name, string state, SceneObject target) => App.Current.Sound.Switch(name, state, target);

    /// <summary>Sets a state for the whole game. The only name is "Musics", whose state is the piece of music.</summary>
    public void AudioSetState(string name, string state) => App.Current.Sound.SetState(name, state);

    /// <summary>
    /// Sets the parameter with this id, a number that changes sounds while they play, for example their volume. Applies to the
    /// sounds of target, or to all if target is null.
    /// </summary>
    public void AudioSetParameter(string id, float value, SceneObject? target = null) => App.Current.Sound.SetParameter(id, value, target);
}
