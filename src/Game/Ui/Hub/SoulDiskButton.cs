namespace Vorlane;

/// The soul disk as one drop that fills with the damage dealt. While the disk has no soul it takes one, also out of a skill.
public sealed class SoulDiskButton : SoulPlace
{
    /// Shown while the disk has its soul.
    [Authored] readonly SceneObject _ActiveTips = null!;
    [Authored] readonly Image _EnergyImage = null!;

    /// Shown while the disk is full.
    [Authored] readonly SceneObject[] _EnergyFullTips = [];

    bool isListening;

    public void Init()
    {
        if (!isListening) skills.OnAccumulateDamageChanged += OnValueChanged;
        isListening = true;
        OnValueChanged(skills.CurrentAccumulateDamage);
    }

    protected override void OnDestroyed()
    {
        if (isListening && HeroSkillManager.Valid) skills.OnAccumulateDamageChanged -= OnValueChanged;
    }

    public void OnValueChanged(float value)
    {
        _EnergyImage.Amount = Math.Clamp(value / ConfigManager.Instance.CommonConfig.SoulDiskFullNum, 0, 1);
        foreach (var shown in _EnergyFullTips) shown.Active = _EnergyImage.Amount >= 1;
    }

    public void Unlock()
    {
        Object.Active = true;
        Refrush();
    }

    public void Refrush()
    {
        _ActiveTips.Active = user.IsSoulDiskActive();
        if (user.IsSoulDiskActive()) OnValueChanged(skills.CurrentAccumulateDamage);
    }

    // ---- its soul

    protected override bool givesSouls => false;
    protected override bool wants(SoulPlace from) => !user.IsSoulDiskActive();

    protected override void receive(DragPlace from)
    {
        if (user.IsSoulDiskActive() || !from.IsDraging) return;
        if (from is SkillItemButton skill) skill.SetDropSuccess(); // all of its souls come back: a level is bought whole or not at all
        else if (from is not SwordSoulButton) return;
        user.SetSoulDiskActive();
        Refrush();
    }
}
