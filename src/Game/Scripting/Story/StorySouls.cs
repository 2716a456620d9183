using static Vorlane.SoundController;

namespace Vorlane;

/// A soul that shows itself for a talk.
public sealed class GetSoul : StoryPiece
{
    [Authored(Main = true)] readonly SceneObject _animation = null!;

    public void appear(DirectorTask task)
    {
        _animation.Active = true;
        finishAfter(task, 1, _animation);
    }

    public void disAppear(DirectorTask task) => finishAfter(task, 1, _animation, false);
    public void speak(DirectorTask task) => task.onSubTaskComplete();
}

/// The soul of a guardian who has fallen. It goes with the hero from then on.
public sealed class DieSoulAni : StoryPiece
{
    [Authored] readonly TweenAnimation _moveAnimation = null!, _scaleAnimation = null!;

    /// Where it shows itself.
    [Authored] readonly SceneObject _defensePos = null!;
    [Authored] readonly SceneObject _soulAppearVFX = null!, _soulVFX = null!, _soulTrail = null!;

    readonly EventHelper _evt = new();

    protected override void Start() => _evt.addListener(CommonEvent.ID.onHLSGStorySoulAppear, appear);

    protected override void OnDestroyed() => _evt.removeAllListener();

    bool appear(CommonEvent eventObj)
    {
        play(SoundEvents.Play_ZhongJianBoss_JiSui);
        Object.Position = _defensePos.Position;
        _soulAppearVFX.Active = _soulVFX.Active = _soulTrail.Active = true;
        return true;
    }

    public void moveToHero(DirectorTask task) => StartRoutine(join(task));

    IEnumerator<Wait> join(DirectorTask task)
    {
        _evt.removeAllListener();
        Object.SetParent(GamePlay.instance!.hero!.ballFollowPos, keepPlace: true);
        _moveAnimation.PlayForward();
        yield return Wait.Seconds(3.2f);
        _scaleAnimation.PlayForward();
        yield return Wait.Seconds(.5f);
        _soulTrail.Active = false;
        task.onSubTaskComplete();
    }
}
