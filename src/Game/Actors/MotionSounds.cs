namespace Vorlane;

/// Lets a figure be heard: moments of its motions that are named like a sound play it.
public sealed class MotionSounds : Component
{
    protected override void Wake() => Get<Figure>()!.Happened += name =>
    {
        if (Clip.IsHeard(name)) App.Current.Sound.Post(name, Object);
    };
}
