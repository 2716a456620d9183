namespace Vorlane;

/// A meter that fills, or drains, by itself: shields, and what it takes to throw an enemy off balance.
[ExecutionOrder(Late = -50)]
public sealed class Resilience : Component
{
    [Authored] readonly ProgressBar? resilienceBar;

    float autoRecoverySpeed = 1;

    public float maxResilience { get; private set; }
    public float curResilience { get; private set; }
    public bool haveInit { get; set; }

    /// The speed is in points a second; below 0 it drains.
    public void init(float maxR, float recoverySpeed)
    {
        resetMaxAndRecovery(maxR, recoverySpeed);
        if (resilienceBar is not null)
        {
            resilienceBar.Object.Active = true;
            resilienceBar.init();
        }
        setResilience(maxResilience);
        haveInit = true;
    }

    /// A meter without any room would divide by nothing.
    public void resetMaxAndRecovery(float maxR, float recoverySpeed)
    {
        maxResilience = maxR == 0 ? float.Epsilon : maxR;
        autoRecoverySpeed = recoverySpeed;
        curResilience = Math.Min(curResilience, maxResilience);
    }

    public void setResilience(float val)
    {
        curResilience = Math.Clamp(val, 0, maxResilience);
        resilienceBar?.updateValue(curResilience / maxResilience);
    }

    /// What was really taken, in whole points.
    public int minus(int damage)
    {
        float before = curResilience;
        setResilience(before - damage);
        return before > damage ? damage : (int)before;
    }

    public void setProgressWidthScale(float scale) => resilienceBar?.setWidthScale(scale);

    public void unInit()
    {
        (curResilience, haveInit) = (0, false);
        if (resilienceBar is null) return;
        resilienceBar.unInit();
        resilienceBar.Object.Active = false;
    }

    protected override void LateUpdate()
    {
        bool changes = autoRecoverySpeed > 0 ? curResilience < maxResilience : autoRecoverySpeed < 0 && curResilience > 0;
        if (haveInit && changes) setResilience(curResilience + autoRecoverySpeed * Time.Delta);
    }
}
