using static Vorlane.SoundController;

namespace Vorlane;

/// <summary>Component with script steps for a nameless soul that appears in the level to say a few words.</summary>
public sealed class GetSoul : StoryPiece
{
    [Authored(Main = true)] readonly SceneObject animation = null!;

    /// <summary>Script step: shows the soul. Takes a second.</summary>
    public void appear(DirectorTask task)
    {
        animation.Active = true;
        finishAfter(task, 1, animation);
    }

    /// <summary>Script step: hides the soul after a second.</summary>
    public void disAppear(DirectorTask task) => finishAfter(task, 1, animation, false);

    /// <summary>Script step: does nothing and continues at once. A Dialogue in another step shows what the soul says.</summary>
    public void speak(DirectorTask task) => task.onSubTaskComplete();
}

/// <summary>The soul of a defeated boss. It appears at the event onHLSGStorySoulAppear, then flies to the hero and accompanies her.</summary>
public sealed class DieSoulAni : StoryPiece
{
    [Authored] readonly TweenAnimation moveAnimation = null!, scaleAnimation = null!;

    /// <summary>Where the soul appears.</summary>
    [Authored] readonly SceneObject defensePos = null!;
    [Authored] readonly SceneObject soulAppearVFX = null!, soulVFX = null!, soulTrail = null!;

    readonly EventHelper evt = new();

    /// <summary>Starts to listen for the event that lets the soul appear.</summary>
    protected override void Start() => evt.addListener(CommonEvent.ID.onHLSGStorySoulAppear, appear);

    /// <summary>Stops listening for the event that lets the soul appear.</summary>
    protected override void OnDestroyed() => evt.removeAllListener();

    bool appear(CommonEvent eventObj)
    {
        play(SoundEvents.Play_ZhongJianBoss_JiSui);
        Object.Position = defensePos.Position;
        soulAppearVFX.Active = soulVFX.Active = soulTrail.Active = true;
        return true;
    }

    /// <summary>Script step: lets the soul fly to the hero, whom it follows from then on. Takes almost four seconds.</summary>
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
