namespace Vorlane;

/// A short-lived effect.
public class VFXActor : BaseActor
{
    [Authored(Main = true)] readonly VFXType _type;

    public VFXType type => _type;

    public void playOnce(float duration, Action<VFXActor>? onComplete, bool autoDispose) { }
    public void playLoop(float duration, Action<VFXActor>? onComplete, bool autoDispose) { }
    public void stop() { }
    public virtual void die() => dispose();
    public void ClearTrail() { }
    public void DieDelay(float delayTime) => dispose();
    public void Rotate(Vector2 vector) { }
}
