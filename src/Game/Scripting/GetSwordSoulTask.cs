using static Vorlane.CommonEvent.ID;

namespace Vorlane;

/// A sword's soul that waits in the level: it appears, flies to the hero and goes into her. Once for each save.
public sealed class GetSwordSoulTask : BaseTask
{
    /// Over the hero's foot, where the soul goes into her hands.
    static readonly Vector2 Hands = new(2, 4);

    [Authored] readonly SceneObject? appearVFX;
    [Authored] readonly VFXActor soulVFX = null!;
    [Authored] readonly Sprite? soulImage;
    [Authored] readonly float appearTime = 2.5f, getAniTime = 2, flyTime = 2.5f, getBackAniTime = 2;

    /// How many souls come as a ceremony. She knows by then what they are: later ones take only this part of the time.
    [Authored] readonly int ceremonies = 3;
    [Authored] readonly float laterPace = .45f;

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
