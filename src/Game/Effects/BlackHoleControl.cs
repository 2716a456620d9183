namespace Vorlane;

/// <summary>An effect of particles that form a whirl. Adjusts them to how long the whirl opens, holds and closes.</summary>
public sealed class BlackHoleControl : Component
{
    /// <summary>Seconds by which the closing particles start early, so that there is no gap.</summary>
    const float Overlap = .2f;

    [Authored] readonly float beganDuration = 1, holdDuration = 3, endDuration = 1;
    [Authored] readonly Particles[] holdParticles = [], endParticles = [];
    [Authored] readonly SceneObject beganRoot = null!;

    /// <summary>
    /// Shows the whirl from its start. To show it again, call reset first, even if it has closed by then: otherwise nothing
    /// happens.
    /// </summary>
    public void began()
    {
        setEndDelay();
        fixHoldCurve(holdParticles, beganDuration, holdDuration, endDuration);
        beganRoot.Active = true;
    }

    /// <summary>Hides the whirl at once.</summary>
    public void reset() => beganRoot.Active = false;

    /// <summary>Delays the closing particles until the whirl has almost closed. Called by <see cref="began"/>, which shows the whirl.</summary>
    public void setEndDelay()
    {
        foreach (var particles in endParticles) setParticleDelay(particles, beganDuration + holdDuration + endDuration - Overlap);
    }

    /// <summary>Sets the seconds that pass before these particles start.</summary>
    public static void setParticleDelay(Particles particle, float delay) => particle.Delay = delay;

    /// <summary>Makes the particles last for lifeTime seconds, as long as the whole effect.</summary>
    public static void setParticleLife(Particles particle, float lifeTime)
    {
        if (particle.Life.Low == particle.Life.High) particle.Life = new(lifeTime);
        else particle.Duration = lifeTime - 1;
    }

    /// <summary>
    /// Adjusts the size and spin of particles to the three phases of a whirl: they change while it opens, stay constant while it
    /// holds, and change again while it closes. began, hold and end: the length of these phases, in seconds.
    /// </summary>
    public static void fixHoldCurve(Particles[] particles, float began, float hold, float end)
    {
        float life = began + hold + end;
        foreach (var one in particles)
        {
            setParticleLife(one, life);
            one.Growth = fixCurve(one.Growth, began / life, (began + hold) / life);
            one.Twist = fixCurve(one.Twist, began / life, (began + hold) / life);
        }
    }

    /// <summary>
    /// Returns a copy of the curve with its second and third key moved to these times, from 0 to 1. A curve with fewer than three
    /// keys is returned unchanged.
    /// </summary>
    public static Curve? fixCurve(Curve? curve, float leftTime, float rightTime)
    {
        if (curve?.Copy() is not { Keys.Length: > 2 } own) return curve;
        own.Move(1, own.Keys[1] with { Time = leftTime });
        own.Move(2, own.Keys[2] with { Time = rightTime });
        return own;
    }
}
