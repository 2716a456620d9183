namespace Vorlane;

/// <summary>
/// The health of an actor in whole points, with its health bar and the warning of its next attack. Content can leave out the bar
/// and the warning.
/// </summary>
public sealed class StatusHealth : Component
{
    [Authored] readonly float initHealthRatio = 1;
    [Authored] readonly ProgressBar? healthBar;
    [Authored] readonly StatusBar? statusBar;

    /// <summary>The full health, in points. 0 before init.</summary>
    public int maxHealth { get; private set; }

    /// <summary>The health that is left, in points.</summary>
    public int curHealth { get; private set; }

    /// <summary>Returns true if no health is missing.</summary>
    public bool IsFullHealth() => curHealth == maxHealth;

    /// <summary>
    /// Sets the maximum to maxH points and fills the health, normally to the maximum: content can define a smaller share. Updates
    /// the bar.
    /// </summary>
    public void init(int maxH)
    {
        (maxHealth, curHealth) = (maxH, (int)(initHealthRatio * maxH));
        healthBar?.init();
        showHealth();
    }

    /// <summary>Hides the warning of the next attack. The health bar stays visible, but is no longer updated. The points stay as they are.</summary>
    public void unInit()
    {
        healthBar?.unInit();
        setStatus(StatusBar.BarStatus.idle);
    }

    /// <summary>
    /// Shows the warning of the next attack if status is attack, otherwise hides it. canBeStopped: true if a hit still cancels
    /// the attack. seconds: time until the attack. Without it, the attack comes delayAfterBeat seconds after the next beat.
    /// </summary>
    public void setStatus(StatusBar.BarStatus status, bool canBeStopped = false, float? seconds = null, float delayAfterBeat = 0) =>
        statusBar?.setStatus(status, canBeStopped, seconds, delayAfterBeat);

    /// <summary>Sets current and maximum health, and updates the bar.</summary>
    public void reInitHp(int currentHp, int maxHp)
    {
        (maxHealth, curHealth) = (maxHp, Math.Clamp(currentHp, 0, maxHp));
        showHealth();
    }

    /// <summary>Takes health and returns how much was taken: the last hit takes only what was left. A negative damage heals.</summary>
    public int minus(int damage)
    {
        int before = curHealth;
        curHealth = Math.Clamp(before - damage, 0, maxHealth);
        showHealth();
        return Math.Min(damage, before);
    }

    // Comparisons with a number use the current health.
    public static bool operator <=(StatusHealth health, int number) => health.curHealth <= number;
    public static bool operator >=(StatusHealth health, int number) => health.curHealth >= number;
    public static bool operator <(StatusHealth health, int number) => health.curHealth < number;
    public static bool operator >(StatusHealth health, int number) => health.curHealth > number;

    void showHealth() => healthBar?.updateValue(maxHealth == 0 ? 0 : (float)curHealth / maxHealth);

    /// <summary>Sets the width of the health bar, as a factor of its width in content. Call it after init, which resets the factor to 1.</summary>
    public void setProgressWidthScale(float scale) => healthBar?.setWidthScale(scale);

    /// <summary>Shows or hides the health bar. If the player has switched off all health bars, it stays invisible.</summary>
    public void ShowHealthBar(bool show)
    {
        if (healthBar is not null) healthBar.Object.Active = show;
    }

    /// <summary>Returns the current and the maximum health, such as "40/100".</summary>
    public override string ToString() => $"{curHealth}/{maxHealth}";
}
