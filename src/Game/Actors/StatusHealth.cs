namespace Vorlane;

/// <summary>The health of an actor in whole points, with an optional bar and telegraph.</summary>
public sealed class StatusHealth : Component
{
    [Authored] readonly float initHealthRatio = 1;
    [Authored] readonly ProgressBar? healthBar;
    [Authored] readonly StatusBar? statusBar;

    public int maxHealth { get; private set; }
    public int curHealth { get; private set; }
    public bool IsFullHealth() => curHealth == maxHealth;

    /// <summary>Sets the maximum, and the current health as a fraction of it that content defines, normally all.</summary>
    public void init(int maxH)
    {
        (maxHealth, curHealth) = (maxH, (int)(initHealthRatio * maxH));
        healthBar?.init();
        showHealth();
    }

    public void unInit()
    {
        healthBar?.unInit();
        setStatus(StatusBar.BarStatus.idle);
    }

    /// <inheritdoc cref="StatusBar.setStatus"/>
    public void setStatus(StatusBar.BarStatus status, bool canBeStopped = false, float? seconds = null, float late = 0) =>
        statusBar?.setStatus(status, canBeStopped, seconds, late);

    /// <summary>Sets current and maximum health.</summary>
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

    /// <summary>Sets the width of the bar, relative to the one in content.</summary>
    public void setProgressWidthScale(float scale) => healthBar?.setWidthScale(scale);

    public void ShowHealthBar(bool show)
    {
        if (healthBar is not null) healthBar.Object.Active = show;
    }

    public override string ToString() => $"{curHealth}/{maxHealth}";
}
