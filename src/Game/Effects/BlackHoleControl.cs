namespace Vorlane;

/// Fits a whirl to the times of its three parts: it opens, holds and closes.
public sealed class BlackHoleControl : Component
{
    /// The closing begins a little early, so that there is no gap.
    const float Overlap = .2f;

    [Authored] readonly float beganDuration = 1, holdDuration = 3, endDuration = 1;
    [Authored] readonly Particles[] holdParticles = [], endParticles = [];
    [Authored] readonly SceneObject beganRoot = null!;

    /// Fitted first: what lies below the root may begin as soon as it is switched on.
    public void began()
    {
        setEndDelay();
        fixHoldCurve(holdParticles, beganDuration, holdDuration, endDuration);
        beganRoot.Active = true;
    }

    public void reset() => beganRoot.Active = false;

    public void setEndDelay()
    {
        foreach (var one in endParticles) setParticleDelay(one, beganDuration + holdDuration + endDuration - Overlap);
    }

    public static void setParticleDelay(Particles particle, float delay) => particle.Delay = delay;

    /// Gives all particles this life. Where lives differ in length, new ones come for this time instead.
    public static void setParticleLife(Particles particle, float lifeTime)
    {
        if (particle.Life.Low == particle.Life.High) particle.Life = new(lifeTime);
        else particle.Duration = lifeTime - 1;
    }

    /// They have grown and turned when the opening is over, and go back from the closing on.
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

    /// The same curve with its second and third key at these times.
    public static Curve? fixCurve(Curve? curve, float leftTime, float rightTime)
    {
        if (curve?.Copy() is not { Keys.Length: > 2 } own) return curve;
        own.Move(1, own.Keys[1] with { Time = leftTime });
        own.Move(2, own.Keys[2] with { Time = rightTime });
        return own;
    }
}
