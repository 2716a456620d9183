namespace Vorlane;

/// <summary>
/// The soul disk on the skill page, a slot for one sword soul. The disk is active while it contains a soul, and shows how much
/// damage the hero has dealt. The player can drag an unused soul here, or one out of a skill.
/// </summary>
public sealed class SoulDiskButton : SoulSlot
{
    /// <summary>Shown while the disk has its sword soul.</summary>
    [Authored] readonly SceneObject _ActiveTips = null!;

    [Authored] readonly Image _EnergyImage = null!;

    /// <summary>Shown while the disk is full.</summary>
    [Authored] readonly SceneObject[] _EnergyFullTips = [];

    bool isListening;

    /// <summary>Shows how full the soul disk is, and keeps that up to date.</summary>
    public void Init()
    {
        if (!isListening) skills.OnAccumulateDamageChanged += OnValueChanged;
        isListening = true;
        OnValueChanged(skills.CurrentAccumulateDamage);
    }

    /// <summary>Stops updating how full the disk is.</summary>
    protected override void OnDestroyed()
    {
        if (isListening && HeroSkillManager.Valid) skills.OnAccumulateDamageChanged -= OnValueChanged;
    }

    /// <summary>
    /// Shows how full the disk is. value: the damage that the disk has collected. The disk is full when this reaches
    /// SoulDiskFullNum of the CommonConfig.
    /// </summary>
    public void OnValueChanged(float value)
    {
        _EnergyImage.Amount = Math.Clamp(value / ConfigManager.Instance.CommonConfig.SoulDiskFullNum, 0, 1);
        foreach (var shown in _EnergyFullTips) shown.Active = _EnergyImage.Amount >= 1;
    }

    /// <summary>Shows the disk, which is hidden until the player has unlocked it.</summary>
    public void Unlock()
    {
        Object.Active = true;
        Refrush();
    }

    /// <summary>Updates whether the disk looks active. If it is active, also updates how full it is.</summary>
    public void Refrush()
    {
        _ActiveTips.Active = user.IsSoulDiskActive();
        if (user.IsSoulDiskActive()) OnValueChanged(skills.CurrentAccumulateDamage);
    }

    // ---- the sword soul in the disk

    /// <summary>Always false: the soul can only be dragged out of the disk's other display, UISoulDisk.</summary>
    protected override bool canGiveSouls => false;

    /// <summary>True while the disk has no soul, whichever slot the soul comes from.</summary>
    protected override bool accepts(SoulSlot sourceSlot) => !user.IsSoulDiskActive();

    /// <summary>
    /// Puts the dropped soul into the disk, which becomes active. If the soul was dragged out of a level of a skill, the player
    /// loses this level and all levels that depend on it.
    /// </summary>
    protected override void receive(DragSlot sourceSlot)
    {
        if (user.IsSoulDiskActive() || !sourceSlot.IsDraging) return;
        if (sourceSlot is SkillItemButton skill) skill.SetDropSuccess(); // a level can't be kept in part, so all of its souls are returned
        else if (sourceSlot is not SwordSoulButton) return;
        user.SetSoulDiskActive();
        Refrush();
    }
}
