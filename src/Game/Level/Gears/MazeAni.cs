namespace Vorlane;

/// <summary>Plays the animations of an exit when the hero leaves through it, such as those of a boat or a gate.</summary>
public sealed class MazeAni : Component
{
    /// <summary>Where the hero goes when she leaves.</summary>
    [Authored] readonly SceneObject? heroMovePos;

    [Authored] readonly KeyframePlayer? targetAnimation;

    /// <summary>True if the hero vanishes at the exit.</summary>
    [Authored] public readonly bool isTransAni;

    [Authored] readonly bool isShip;

    /// <summary>Returns where the hero goes when she leaves, or null if she stays where she is.</summary>
    public SceneObject? getHeroMovePos() => heroMovePos;

    /// <summary>
    /// Plays the exit's animations: all tweens below the object, and the clip of targetAnimation or, if that is null, those of
    /// all keyframe players.
    /// </summary>
    public void doAni()
    {
        foreach (var moved in Object.GetAllInChildren<TweenAnimation>()) moved.PlayForward();
        if (targetAnimation is not null) targetAnimation.Play();
        else
            foreach (var clip in Object.GetAllInChildren<KeyframePlayer>()) clip.Play();
        if (isShip) SoundController.Instance.PlaySoundEvent(SoundController.SoundEvents.Play_Boat);
    }

    /// <summary>Script step: plays the exit's animations, and continues at once.</summary>
    public void doAni(DirectorTask task)
    {
        doAni();
        task.onSubTaskComplete();
    }
}
