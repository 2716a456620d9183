namespace Vorlane;

/// All sound of the game goes through here: a member's name is the name of its event.
public sealed partial class SoundController : ApplicationSingleton<SoundController>
{
    public const float AUDIO_DEFAULT_VOLUME = 1, AUDIO_MIN_VOLUME = 0;

    const string AUDIO_MASTER_VALUE = "MasterVolume", AUDIO_MUSIC_VALUE = "MusicVolume", AUDIO_SFX_Value = "SFXVolume";
    const string AUDIO_STATE_MUSICS = "Musics", SWITCH_GROUP_HIT = "Hit", SWITCH_GROUP_FOOT = "Steps";
    const string PLAY_SCENE_AMB = "Play_C{0}_Amb", STOP_SCENE_AMB = "Stop_C{0}_Amb", RESET_SCENE_AMB = "Reset_C{0}_Amb";
    const string MUTE_SCENE_AMB = "Mute_C{0}_Amb", UNMUTE_SCENE_AMB = "UnMute_C{0}_Amb";

    bool hasInit, havePlayMusic;
    BGMusicEvents curMusicMark = BGMusicEvents.Music_none;
    string lastAmbEvent = "", currentChapterIndex = "";

    /// Of a level only; it is heard again in the next one.
    public static string s_lastAmbEvent
    {
        get => Instance.lastAmbEvent;
        set => Instance.lastAmbEvent = value;
    }

    /// Until then nothing is heard: nobody knows how loud it should be.
    public IEnumerator<Wait> CoInit()
    {
        if (hasInit) yield break;
        hasInit = true;
        SetMasterLevel(AUDIO_DEFAULT_VOLUME);
        SetMusicLevel(UserDataManager.Instance.SettingConfig.MusicVolume);
        SetSFXLevel(UserDataManager.Instance.SettingConfig.SFXVolume);
    }

    // ---- sounds

    public void PlaySoundEvent(SoundEvents soundEvent, SceneObject? target = null) => Post(soundEvent, nameof(PlaySoundEvent), target);
    public void PlaySoundClickedEvent(UIClickedEvents clickEvent) => Post(clickEvent, nameof(PlaySoundClickedEvent));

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

    /// What is thrown ends with a burst, and the sound of what it meets.
    public void PlayBurst(MaterialType materialType, SceneObject obj)
    {
        AudioSetSwitch(SWITCH_GROUP_HIT, Enum.GetName(materialType == MaterialType.None ? MaterialType.Fire : materialType)!, obj);
        PlaySoundEvent(SoundEvents.Play_Fire_hit, obj);
    }

    public void PlayFootstep(MaterialType materialType, SceneObject obj)
    {
        if (materialType == MaterialType.None) return;
        AudioSetSwitch(SWITCH_GROUP_FOOT, Enum.GetName(materialType)!, obj);
        PlaySoundEvent(SoundEvents.Play_Steps, obj);
    }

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

    /// The state comes first, or a note of the last piece would be heard.
    public void SwitchMusic(BGMusicEvents musicEvent)
    {
        curMusicMark = musicEvent;
        if (NameOf(musicEvent, "PlayMusic") is { } state) AudioSetState(AUDIO_STATE_MUSICS, state);
        if (havePlayMusic) return;
        havePlayMusic = true;
        Post(BGMusicEvents.Play_Music, "PlayBGMusic");
    }

    public void StopMusic()
    {
        Post(BGMusicEvents.Stop_Music, nameof(StopMusic));
        havePlayMusic = false;
    }

    public BGMusicEvents getCurMusic() => curMusicMark;

    // ---- what is heard of the place

    public void PlayAMB() => PostForChapter(PLAY_SCENE_AMB);
    public void StopAMB() => PostForChapter(STOP_SCENE_AMB);
    public void MuteAMB() => PostForChapter(MUTE_SCENE_AMB);
    public void UnMuteAMB() => PostForChapter(UNMUTE_SCENE_AMB);
    public void ResetAMB() => PostForChapter(RESET_SCENE_AMB);

    void PostForChapter(string format)
    {
        if (currentChapterIndex.Length > 0) AudioPostEvent(StringHelper.Format(format, currentChapterIndex));
    }

    public void PlaySpecialAMB(string eventName) => AudioPostEvent(eventName);
    public void StopSpecialAMB(string eventName) => AudioPostEvent(eventName);

    public void SetAMBEvent(string ambEvent)
    {
        if (GameManager.Instance.IsGuideScene) return;
        lastAmbEvent = ambEvent;
        AudioPostEvent(ambEvent);
    }

    public void SetLastMarkAmb()
    {
        if (lastAmbEvent.Length == 0) return;
        ResetAMB();
        SetAMBEvent(lastAmbEvent);
    }

    // ---- volumes

    public void SetMasterLevel(float level) => SetLevel(AUDIO_MASTER_VALUE, "Settings_Master_Volume", level);
    public void SetMusicLevel(float level) => SetLevel(AUDIO_MUSIC_VALUE, "Music_Volume", level);
    public void SetSFXLevel(float level) => SetLevel(AUDIO_SFX_Value, "SFX_Volume", level);

    /// 0: headphones, 1: loudspeakers.
    public void SetHeadphoneState(float state) => AudioSetParameter("Speaker_Headphone", state);

    public bool GetMusicLevel(out float level) => GetLevel(AUDIO_MUSIC_VALUE, out level);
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

    // ---- by name

    public void AudioPostEvent(string eventName, SceneObject? target = null) => App.Current.Sound.Post(eventName, target);
    public void AudioSetSwitch(string name, string state, SceneObject target) => App.Current.Sound.Switch(name, state, target);
    public void AudioSetState(string name, string state) => App.Current.Sound.SetState(name, state);
    public void AudioSetParameter(string id, float value, SceneObject? target = null) => App.Current.Sound.SetParameter(id, value, target);
}
