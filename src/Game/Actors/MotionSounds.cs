namespace Vorlane;

/// <summary>Plays the sounds of a figure: each event of its animations that has the name of a sound plays it.</summary>
public sealed class MotionSounds : Component
{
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
