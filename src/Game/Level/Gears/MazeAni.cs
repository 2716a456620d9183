namespace Vorlane;

/// <summary>Plays the animations of an exit when the hero leaves through it, such as those of a boat or a gate.</summary>
public sealed class MazeAni : Component
{
    /// <summary>Where the hero goes when she leaves.</summary>
    [Authored] readonly SceneObject? heroMovePos;

    [Authored] readonly KeyframePlayer? targetAnimation;

    /// <summary>True if the hero vanishes at the exit instead of walking on.</summary>
    [Authored] public readonly bool isTransAni;

    [Authored] readonly bool isShip;

    /// <summary>Returns the object to whose position the hero goes when she leaves, or null if she stays where she is.</summary>
    public SceneObject? getHeroMovePos() => heroMovePos;

    /// <summary>Starts the exit's animations.</summary>
    public void doAni()
    {
        foreach (var moved in Object.GetAllInChildren<TweenAnimation>()) moved.PlayForward();
        if (targetAnimation is not null) targetAnimation.Play();
        else
            foreach (var clip in Object.GetAllInChildren<KeyframePlayer>()) clip.Play();
        if (isShip) SoundController.Instance.PlaySoundEvent(SoundController.SoundEvents.Play_Boat);
    }

    /// <summary>Script step: starts the exit's animations, and ends at once without waiting for them.</summary>
    public void doAni(DirectorTask task)
    {
        doAni();
        task.onSubTaskComplete();
    }
}
