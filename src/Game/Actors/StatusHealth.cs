namespace Vorlane;

/// Whole points of health, with a bar where there is one.
public sealed class StatusHealth : Component
{
    [Authored] readonly float initHealthRatio = 1;
    [Authored] readonly ProgressBar? healthBar;
    [Authored] readonly StatusBar? statusBar;

    public int maxHealth { get; private set; }
    public int curHealth { get; private set; }
    public bool IsFullHealth() => curHealth == maxHealth;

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

    /// What its owner is about to do.
    public void setStatus(StatusBar.BarStatus status, bool canBeStopped = false, float? seconds = null, float late = 0) =>
        statusBar?.setStatus(status, canBeStopped, seconds, late);

    public void reInitHp(int currentHp, int maxHp)
    {
        (maxHealth, curHealth) = (maxHp, Math.Clamp(currentHp, 0, maxHp));
        showHealth();
    }

    /// What was really taken: a killing blow takes only what was left. Less than nothing heals.
    public int minus(int damage)
    {
        int before = curHealth;
        curHealth = Math.Clamp(before - damage, 0, maxHealth);
        showHealth();
        return Math.Min(damage, before);
    }

    // Compared with a number, it is what is left that counts.
    public static bool operator <=(StatusHealth health, int number) => health.curHealth <= number;
    public static bool operator >=(StatusHealth health, int number) => health.curHealth >= number;
    public static bool operator <(StatusHealth health, int number) => health.curHealth < number;
    public static bool operator >(StatusHealth health, int number) => health.curHealth > number;

    void showHealth() => healthBar?.updateValue(maxHealth == 0 ? 0 : (float)curHealth / maxHealth);

    public void setProgressWidthScale(float scale) => healthBar?.setWidthScale(scale);

    public void ShowHealthBar(bool show)
    {
        if (healthBar is not null) healthBar.Object.Active = show;
    }

    public override string ToString() => $"{curHealth}/{maxHealth}";
}
