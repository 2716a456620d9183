using static Vorlane.CommonEvent.ID;

namespace Vorlane;

/// <summary>
/// Gives the player a sword soul, with which skills are bought: it appears in the level and flies into the hero's hands. Each
/// task gives its soul only once per playthrough.
/// </summary>
public sealed class GetSwordSoulTask : BaseTask
{
    /// <summary>Position of the hero's hands relative to her feet.</summary>
    static readonly Vector2 Hands = new(2, 4);

    [Authored] readonly SceneObject? appearVFX;
    [Authored] readonly VFXActor soulVFX = null!;
    [Authored] readonly Sprite? soulImage;
    [Authored] readonly float appearTime = 2.5f, getAniTime = 2, flyTime = 2.5f, getBackAniTime = 2;

    /// <summary>Number of souls that are shown at full length. By then the player knows what they are.</summary>
    [Authored] readonly int ceremonies = 3;

    /// <summary>Fraction of the full time that each later soul takes.</summary>
    [Authored] readonly float laterPace = .45f;

    /// <summary>
    /// Saves the soul, then shows how it flies to the hero. Finishes at once if the player has got it in this playthrough or owns
    /// the maximum.
    /// </summary>
    public override void doTask()
    {
        var save = UserDataManager.Instance;
        if (save.CheckTaskHasBeenRun(ID) || save.SwordSoulIsMax())
        {
            taskFinished();
            return;
        }
        CollectionDataJudge.Instance.gainSwordSoul();
        save.MaskTaskBeRun(ID);
        soulVFX.init();
        StartRoutine(doGetSoulTask());
    }

    IEnumerator<Wait> doGetSoulTask()
    {
        float pace = UserDataManager.Instance.TotalSoul > ceremonies ? laterPace : 1;
        if (appearVFX is not null) appearVFX.Active = true;
        SoundController.Instance.PlaySoundClickedEvent(SoundController.UIClickedEvents.Play_UI_ChuJiJianPo);
        yield return Wait.Seconds(pace * appearTime);

        soulVFX.playLoop(0, null, false);
        soulImage?.Enabled = true;
        eventHelper.fireEvent(onHeroGetAni, true);
        yield return Wait.Seconds(pace * getAniTime);

        soulVFX.Object.MoveTo(hero!.getFootPos() + Hands, pace * (flyTime - .5f));
        yield return Wait.Seconds(pace * flyTime);

        soulVFX.Object.ScaleTo(Vector2.Zero, pace * getBackAniTime / 2);
        eventHelper.fireEvent(onHeroGetAni, false);
        yield return Wait.Seconds(pace * getBackAniTime);
        taskFinished();
    }
}
