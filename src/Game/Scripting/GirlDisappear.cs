using static Vorlane.SoundController;

namespace Vorlane;

/// Plays the closing music. Who has filled the disk with stolen souls sees her melt away.
public sealed class GirlDisappear : Component
{
    const float MeltTime = 6, Afterwards = 4;

    [Authored] readonly float meltsAfter = 110; // seconds
    [Authored] readonly Drawable girlAni = null!;
    [Authored] readonly Particles[] disappearParit = [];
    [Authored] readonly SceneObject[] noEvilEndingHideObs = [];

    protected override void Start()
    {
        SoundController.Instance.SwitchMusic(BGMusicEvents.Music_Postlude);
        if (UserDataManager.Instance.IsEvilSoulDiskEnd) StartRoutine(melt());
        else foreach (var one in noEvilEndingHideObs) one.Active = false;
    }

    IEnumerator<Wait> melt()
    {
        yield return Wait.Seconds(meltsAfter);
        yield return App.Current.Tweens.Number(girlAni, 0, 1, MeltTime, gone => girlAni.Values.Set("_Dissolve", gone));
        yield return Wait.Seconds(Afterwards);
        foreach (var one in disappearParit) one.Stop();
    }

    /// A level has music of its own.
    protected override void OnDestroyed()
    {
        if (HallSceneMain.Valid) SoundController.Instance.SwitchMusic(BGMusicEvents.Music_none);
    }
}
