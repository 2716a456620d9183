namespace Vorlane;

/// <summary>
/// The soul disk on the skill page: a drop that fills with the damage dealt. The disk needs a sword soul to be active, which the
/// player drops here, even out of a skill.
/// </summary>
public sealed class SoulDiskButton : SoulSlot
{
    /// <summary>Shown while the disk has its sword soul.</summary>
    [Authored] readonly SceneObject _ActiveTips = null!;

    [Authored] readonly Image _EnergyImage = null!;

    /// <summary>Shown while the disk is full.</summary>
    [Authored] readonly SceneObject[] _EnergyFullTips = [];

    bool isListening;

    /// <summary>Shows the damage that the hero has dealt, and updates it from now on.</summary>
    public void Init()
    {
        if (!isListening) skills.OnAccumulateDamageChanged += OnValueChanged;
        isListening = true;
        OnValueChanged(skills.CurrentAccumulateDamage);
    }

    /// <summary>Stops following the damage that the hero deals.</summary>
    protected override void OnDestroyed()
    {
        if (isListening && HeroSkillManager.Valid) skills.OnAccumulateDamageChanged -= OnValueChanged;
    }

    /// <summary>Shows this accumulated damage. The drop is full when the damage reaches SoulDiskFullNum of the CommonConfig.</summary>
    public void OnValueChanged(float value)
    {
        _EnergyImage.Amount = Math.Clamp(value / ConfigManager.Instance.CommonConfig.SoulDiskFullNum, 0, 1);
        foreach (var shown in _EnergyFullTips) shown.Active = _EnergyImage.Amount >= 1;
    }

    /// <summary>Makes the disk visible when the player has unlocked it.</summary>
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

    /// <summary>Activates the disk with a soul, which may also be dragged out of a skill. The player loses that skill's level then.</summary>
    protected override void receive(DragSlot sourceSlot)
    {
        if (user.IsSoulDiskActive() || !sourceSlot.IsDraging) return;
        if (sourceSlot is SkillItemButton skill) skill.SetDropSuccess(); // a level can't be kept in part, so all of its souls are returned
        else if (sourceSlot is not SwordSoulButton) return;
        user.SetSoulDiskActive();
        Refrush();
    }
}
