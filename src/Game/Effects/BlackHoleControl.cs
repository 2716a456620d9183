namespace Vorlane;

/// Fits a whirl to the times of its three parts: it opens, holds and closes.
public sealed class BlackHoleControl : Component
{
    /// The closing begins a little early, so that there is no gap.
    const float Overlap = .2f;

    [Authored] readonly float beganDuration = 1, holdDuration = 3, endDuration = 1;
    [Authored] readonly Particles[] _holdParticles = [], _endParticles = [];
    [Authored] readonly SceneObject _beganRoot = null!;

    float life => beganDuration + holdDuration + endDuration;

    public void began()
    {
        _beganRoot.Active = true;
        foreach (var one in _endParticles) one.Delay = life - Overlap;
        foreach (var one in _holdParticles)
        {
            if (one.Life.Low == one.Life.High) one.Life = new(life);
            else one.Duration = life - 1;
            one.Growth = fixCurve(one.Growth);
        }
    }

    public void reset() => _beganRoot.Active = false;

    /// It has grown when the opening is over, and shrinks from the closing on: the second and the third key.
    Curve? fixCurve(Curve? authored)
    {
        if (authored?.Copy() is not { Keys.Length: > 2 } curve) return authored;
        curve.Move(1, curve.Keys[1] with { Time = beganDuration / life });
        curve.Move(2, curve.Keys[2] with { Time = (beganDuration + holdDuration) / life });
        return curve;
    }
}
