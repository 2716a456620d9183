namespace Vorlane;

/// What moves when somebody leaves through an exit: a boat, a gate.
public sealed class MazeAni : Component
{
    /// Where the hero goes then.
    [Authored] readonly SceneObject? heroMovePos;

    [Authored] readonly KeyframePlayer? targetAnimation;

    /// She vanishes there.
    [Authored] public readonly bool isTransAni;

    [Authored] readonly bool isShip;

    public SceneObject? getHeroMovePos() => heroMovePos;

    public void doAni()
    {
        foreach (var moved in Object.GetAllInChildren<TweenAnimation>()) moved.PlayForward();
        if (targetAnimation is not null) targetAnimation.Play();
        else
            foreach (var clip in Object.GetAllInChildren<KeyframePlayer>()) clip.Play();
        if (isShip) SoundController.Instance.PlaySoundEvent(SoundController.SoundEvents.Play_Boat);
    }

    public void doAni(DirectorTask task)
    {
        doAni();
        task.onSubTaskComplete();
    }
}
