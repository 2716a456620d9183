namespace Vorlane;

/// Lets a figure be heard: moments of its motions that are named like a sound play it.
public sealed class MotionSounds : Component
{
    protected override void Wake()
    {
        if (Get<Animator>() is { } animator) animator.Happened += play; // then the figure tells nothing by itself
        else Get<Figure>()!.Happened += play;
    }

    void play(string moment)
    {
        if (SoundStage.IsStart(moment)) App.Current.Sound.Post(moment, Object);
    }
}
