namespace Vorlane;

/// <summary>A meter that recovers, or drains, by itself. Used for shields, and for the balance of enemies.</summary>
[ExecutionOrder(Late = -50)]
public sealed class Resilience : Component
{
    [Authored] readonly ProgressBar? resilienceBar;

    float autoRecoverySpeed = 1;

    public float maxResilience { get; private set; }
    public float curResilience { get; private set; }

    /// <summary>True while the meter is in use, from init to unInit.</summary>
    public bool haveInit { get; set; }

    /// <summary>Fills the meter and shows its bar. recoverySpeed is in points per second; below 0 the meter drains.</summary>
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

    /// <summary>Sets the maximum and the recovery in points per second, and keeps the current points as far as they fit.</summary>
    public void resetMaxAndRecovery(float maxR, float recoverySpeed)
    {
        // Never 0, because the bar divides by it.
        maxResilience = maxR == 0 ? float.Epsilon : maxR;
        autoRecoverySpeed = recoverySpeed;
        curResilience = Math.Min(curResilience, maxResilience);
    }

    public void setResilience(float val)
    {
        curResilience = Math.Clamp(val, 0, maxResilience);
        resilienceBar?.updateValue(curResilience / maxResilience);
    }

    /// <summary>Takes points from the meter and returns how many were taken, in whole points.</summary>
    public int minus(int damage)
    {
        float before = curResilience;
        setResilience(before - damage);
        return before > damage ? damage : (int)before;
    }

    /// <summary>Sets the width of the bar, relative to the one in content.</summary>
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
