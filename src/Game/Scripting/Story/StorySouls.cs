using static Vorlane.SoundController;

namespace Vorlane;

/// <summary>Script steps for a soul that appears for a talk.</summary>
public sealed class GetSoul : StoryPiece
{
    [Authored(Main = true)] readonly SceneObject animation = null!;

    public void appear(DirectorTask task)
    {
        animation.Active = true;
        finishAfter(task, 1, animation);
    }

    public void disAppear(DirectorTask task) => finishAfter(task, 1, animation, false);
    public void speak(DirectorTask task) => task.onSubTaskComplete();
}

/// <summary>The soul of a defeated guardian. It accompanies the hero from then on.</summary>
public sealed class DieSoulAni : StoryPiece
{
    [Authored] readonly TweenAnimation moveAnimation = null!, scaleAnimation = null!;

    /// <summary>Where the soul appears.</summary>
    [Authored] readonly SceneObject defensePos = null!;
    [Authored] readonly SceneObject soulAppearVFX = null!, soulVFX = null!, soulTrail = null!;

    readonly EventHelper evt = new();

    protected override void Start() => evt.addListener(CommonEvent.ID.onHLSGStorySoulAppear, appear);

    protected override void OnDestroyed() => evt.removeAllListener();

    bool appear(CommonEvent eventObj)
    {
        play(SoundEvents.Play_ZhongJianBoss_JiSui);
        Object.Position = defensePos.Position;
        soulAppearVFX.Active = soulVFX.Active = soulTrail.Active = true;
        return true;
    }

    public void moveToHero(DirectorTask task) => StartRoutine(join(task));

    IEnumerator<Wait> join(DirectorTask task)
    {
        evt.removeAllListener();
        Object.SetParent(GamePlay.instance!.hero!.ballFollowPos, keepWorldTransform: true);
        moveAnimation.PlayForward();
        yield return Wait.Seconds(3.2f);
        scaleAnimation.PlayForward();
        yield return Wait.Seconds(.5f);
        soulTrail.Active = false;
        task.onSubTaskComplete();
    }
}
