using static Vorlane.SoundController;

namespace Vorlane;

/// <summary>
/// Plays the end of the story: its music and, in the evil ending, how the hero dissolves. That ending comes after the soul disk
/// was used too often.
/// </summary>
public sealed class GirlDisappear : Component
{
    const float MeltTime = 6, Afterwards = 4;

    [Authored] readonly float meltsAfter = 110; // seconds
    [Authored] readonly Drawable girlAni = null!;
    [Authored] readonly Particles[] disappearParit = [];
    [Authored] readonly SceneObject[] noEvilEndingHideObs = [];

    /// <summary>Starts the music. In the evil ending, also lets the hero dissolve after some time, which content sets (meltsAfter).</summary>
    protected override void Start()
    {
        SoundController.Instance.SwitchMusic(BGMusicEvents.Music_Postlude);
        if (UserDataManager.Instance.IsEvilSoulDiskEnd) StartRoutine(melt());
        else foreach (var one in noEvilEndingHideObs) one.Active = false;
    }

    IEnumerator<Wait> melt()
    {
        yield return Wait.Seconds(meltsAfter);
        yield return App.Current.Tweens.Number(girlAni, 0, 1, MeltTime, dissolved => girlAni.Values.Set("_Dissolve", dissolved));
        yield return Wait.Seconds(Afterwards);
        foreach (var particles in disappearParit) particles.Stop();
    }

    /// <summary>
    /// Called when the credits close. If the player has watched them from the hub, stops their music. After a level, the change
    /// of scene does that.
    /// </summary>
    protected override void OnDestroyed()
    {
        if (HallSceneMain.Valid) SoundController.Instance.SwitchMusic(BGMusicEvents.Music_none);
    }
}
