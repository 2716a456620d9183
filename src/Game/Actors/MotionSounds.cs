namespace Vorlane;

/// <summary>Plays the sounds of an animated figure: each animation event that is named after a sound plays it.</summary>
public sealed class MotionSounds : Component
{
    /// <summary>Subscribes to the animation events of the figure or its animator.</summary>
    protected override void Wake()
    {
        if (Get<Animator>() is { } animator) animator.EventReached += play; // with an animator, the figure itself raises no events
        else Get<Figure>()!.EventReached += play;
    }

    void play(string moment)
    {
        if (SoundSystem.IsStart(moment)) App.Current.Sound.Post(moment, Object);
    }
}
