namespace Vorlane;

/// All sound of the game goes through here: a member's name is the name of its event.
public sealed partial class SoundController : ApplicationSingleton<SoundController>
{
    public void PlaySoundEvent(SoundEvents soundEvent, SceneObject? target = null) { }
    public void PlaySwordHit(MaterialType materialType, SwordType swordType, bool shootHit, SceneObject obj) { }
    public void PlayFootstep(MaterialType materialType, SceneObject target) { }
    public void PlaySoundClickedEvent(UIClickedEvents clickEvent) { }
    public void SwitchMusic(BGMusicEvents musicEvent) { }
    public BGMusicEvents getCurMusic() => BGMusicEvents.Music_none;
    public void StopMusic() { }
    public void SetMusicLevel(float level) { }
    public void SetSFXLevel(float level) { }
    public void MuteAMB() { }
    public void UnMuteAMB() { }
    public void SetAMBEvent(string ambEvent) { }
    public void PlaySpecialAMB(string eventName) { }
    public void AudioSetParameter(string id, float value) { }
    public void ResetAMB() { }
    public void SetLastMarkAmb() { }
    public IEnumerator<Wait> CoLoadSoundBanks() { yield break; }
    public IEnumerator<Wait> CoLoadHallBanks() { yield break; }
    public IEnumerator<Wait> CoInit() { yield break; }
    public static IEnumerator<Wait> CoWaitLoadComplete() { yield break; }
    public IEnumerator<Wait> OnSceneLoaded() { yield break; }
}
