namespace Vorlane;

/// <summary>Adjusts the particles of a whirl to the durations of its three parts: it opens, holds and closes.</summary>
public sealed class BlackHoleControl : Component
{
    /// <summary>Seconds by which the closing particles start early, so that there is no gap.</summary>
    const float Overlap = .2f;

    [Authored] readonly float beganDuration = 1, holdDuration = 3, endDuration = 1;
    [Authored] readonly Particles[] holdParticles = [], endParticles = [];
    [Authored] readonly SceneObject beganRoot = null!;

    /// <summary>Starts the whirl.</summary>
    public void began()
    {
        setEndDelay();
        fixHoldCurve(holdParticles, beganDuration, holdDuration, endDuration);
        beganRoot.Active = true;
    }

    /// <summary>Hides the whirl.</summary>
    public void reset() => beganRoot.Active = false;

    /// <summary>Delays the closing particles until the whirl has opened and held.</summary>
    public void setEndDelay()
    {
        foreach (var one in endParticles) setParticleDelay(one, beganDuration + holdDuration + endDuration - Overlap);
    }

    public static void setParticleDelay(Particles particle, float delay) => particle.Delay = delay;

    /// <summary>
    /// Sets the lifetime of new particles, in seconds. If their lifetimes are random, sets for how long particles are emitted
    /// instead, to one second less.
    /// </summary>
    public static void setParticleLife(Particles particle, float lifeTime)
    {
        if (particle.Life.Low == particle.Life.High) particle.Life = new(lifeTime);
        else particle.Duration = lifeTime - 1;
    }

    /// <summary>
    /// Lets particles grow and turn while the whirl opens, keep that while it holds, and go back while it closes. Durations are in
    /// seconds.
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
    /// Returns a copy of the curve with its second and third key moved to these times. A curve with fewer than three keys is returned
    /// unchanged.
    /// </summary>
    public static Curve? fixCurve(Curve? curve, float leftTime, float rightTime)
    {
        if (curve?.Copy() is not { Keys.Length: > 2 } own) return curve;
        own.Move(1, own.Keys[1] with { Time = leftTime });
        own.Move(2, own.Keys[2] with { Time = rightTime });
        return own;
    }
}
