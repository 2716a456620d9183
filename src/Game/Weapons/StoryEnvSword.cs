namespace Vorlane;

/// <summary>A sword in a boss's arena that rises out of the ground during a story scene, and sinks back later.</summary>
public sealed class StoryEnvSword : Component
{
    [Authored] readonly TweenAnimation[] appearAnis = [];
    [Authored] readonly TweenAnimation idleAnis = null!;
    [Authored] readonly VFXActor appearVFX = null!;

    /// <summary>Lets the sword rise out of the ground, with an effect.</summary>
    public void appear()
    {
        foreach (var motion in appearAnis) motion.PlayForward();
        idleAnis.PlayForward();
        show();
    }

    /// <summary>Lets the sword sink back into the ground, with an effect.</summary>
    public void disAppear()
    {
        idleAnis.Pause();
        foreach (var motion in appearAnis) motion.PlayBackward();
        show();
    }

    void show()
    {
        appearVFX.init();
        appearVFX.playOnce(0, null, false);
    }
}
