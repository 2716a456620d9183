namespace Vorlane;

/// <summary>Animates what moves when the hero leaves through an exit, such as a boat or a gate.</summary>
public sealed class MazeAni : Component
{
    /// <summary>Where the hero goes when she leaves.</summary>
    [Authored] readonly SceneObject? heroMovePos;

    [Authored] readonly KeyframePlayer? targetAnimation;

    /// <summary>Whether the hero vanishes at the exit.</summary>
    [Authored] public readonly bool isTransAni;

    [Authored] readonly bool isShip;

    public SceneObject? getHeroMovePos() => heroMovePos;

    /// <summary>Plays all animations of the exit.</summary>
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
