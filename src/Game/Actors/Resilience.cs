namespace Vorlane;

/// <summary>
/// A meter that refills, or drains, by itself. Used for the strength of shields and barriers, and for the balance of practice
/// dummies.
/// </summary>
[ExecutionOrder(LateUpdate = -50)]
public sealed class Resilience : Component
{
    [Authored] readonly ProgressBar? resilienceBar;

    float autoRecoverySpeed = 1;

    /// <summary>The maximum of the meter, in points. Never 0 after init.</summary>
    public float maxResilience { get; private set; }

    /// <summary>The current points of the meter, from 0 to maxResilience.</summary>
    public float curResilience { get; private set; }

    /// <summary>True from init to unInit. The meter recovers or drains only while this is true.</summary>
    public bool haveInit { get; set; }

    /// <summary>
    /// Fills the meter to maxR points, its maximum, and shows its bar. recoverySpeed: points that the meter regains per second;
    /// below 0 it drains.
    /// </summary>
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

    /// <summary>
    /// Sets the maximum to maxR points. Current points above that are lost. recoverySpeed: points that the meter regains per
    /// second; below 0 it drains.
    /// </summary>
    public void resetMaxAndRecovery(float maxR, float recoverySpeed)
    {
        // Never 0, because the bar divides by it.
        maxResilience = maxR == 0 ? float.Epsilon : maxR;
        autoRecoverySpeed = recoverySpeed;
        curResilience = Math.Min(curResilience, maxResilience);
    }

    /// <summary>Sets the current points, limited to the range from 0 to the maximum, and updates the bar.</summary>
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

    /// <summary>Sets the width of the meter's bar, as a factor of its width in content. Call it after init, which resets the factor to 1.</summary>
    public void setProgressWidthScale(float scale) => resilienceBar?.setWidthScale(scale);

    /// <summary>Empties the meter, stops its recovery and hides its bar.</summary>
    public void unInit()
    {
        (curResilience, haveInit) = (0, false);
        if (resilienceBar is null) return;
        resilienceBar.unInit();
        resilienceBar.Object.Active = false;
    }

    /// <summary>Lets the meter recover or drain.</summary>
    protected override void LateUpdate()
    {
        bool changes = autoRecoverySpeed > 0 ? curResilience < maxResilience : autoRecoverySpeed < 0 && curResilience > 0;
        if (haveInit && changes) setResilience(curResilience + autoRecoverySpeed * Time.Delta);
    }
}
