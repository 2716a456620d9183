namespace Vorlane;

/// <summary>
/// The soul disk, whose six petals fill with the damage dealt. A full disk allows an ultimate skill. The disk is only active with
/// a sword soul, which the player drops on it.
/// </summary>
public sealed class UISoulDisk : SoulSlot
{
    [Authored] readonly Image[] _SoulPoints = [];
    [Authored] readonly SceneObject[] _ActiveObjects = [], _FullObjects = [];
    [Authored] readonly KeyframePlayer? _SoulAddVFX, _SoulFullVFX;

    /// <summary>Shows that the disk needs a sword soul. Hidden while it has one.</summary>
    [Authored] readonly SceneObject? _Call;

    static int full => ConfigManager.Instance.CommonConfig.SoulDiskFullNum;

    /// <summary>True while the disk has a sword soul.</summary>
    public bool IsActive => user.IsSoulDiskActive();

    /// <summary>If false, no visual effects are played when the disk fills. The petals still change.</summary>
    public bool canPlayVFX { get; set; } = true;

    /// <summary>Shows the damage that the hero has dealt, and updates it from now on. Call this only once.</summary>
    public void Init()
    {
        Refrush();
        skills.OnAccumulateDamageChanged += OnValueChanged;
        OnValueChanged(skills.CurrentAccumulateDamage);
    }

    /// <summary>Stops following the damage that the hero deals.</summary>
    protected override void OnDestroyed()
    {
        if (HeroSkillManager.Valid) skills.OnAccumulateDamageChanged -= OnValueChanged;
    }

    /// <summary>Updates whether the disk looks active, but not how full it is.</summary>
    public void Refrush()
    {
        foreach (var shown in _ActiveObjects) shown.Active = IsActive;
        _Call?.Active = !IsActive;
    }

    /// <summary>Shows this accumulated damage. All petals are full when the damage reaches SoulDiskFullNum of the CommonConfig.</summary>
    public void OnValueChanged(float value)
    {
        float perPoint = full / (float)_SoulPoints.Length;
        for (int i = 0; i < _SoulPoints.Length; i++) _SoulPoints[i].Amount = Math.Clamp(value / perPoint - i, 0, 1);
        setFullLight(value >= full);
        if (canPlayVFX && value > 0) (value >= full ? _SoulFullVFX : _SoulAddVFX)?.Play();
    }

    /// <summary>Shows or hides the glow of a full disk.</summary>
    public void setFullLight(bool light)
    {
        foreach (var lit in _FullObjects) lit.Active = light;
    }

    // ---- the sword soul in the disk

    /// <summary>True while the disk has a soul.</summary>
    protected override bool canGiveSouls => IsActive;

    /// <summary>True for an unused soul, while the disk has none.</summary>
    protected override bool accepts(SoulSlot sourceSlot) => sourceSlot is SwordSoulButton && !IsActive;

    /// <summary>Activates the disk with one of the player's unused souls.</summary>
    protected override void receive(DragSlot sourceSlot)
    {
        if (IsActive || sourceSlot is not SwordSoulButton { IsDraging: true }) return;
        helper.SoulFlyToSkillItem(Object);
        user.SetSoulDiskActive();
        Refrush();
        _SoulAddVFX?.Play();
        SoundController.Instance.PlaySoundClickedEvent(SoundController.UIClickedEvents.Play_UI_JianPo);
    }

    /// <summary>Takes the soul out of the disk and returns it to the player. The disk isn't active any more.</summary>
    public override void SetDropSuccess()
    {
        user.ReturnSoulDisk();
        helper.SoulFlyToSoulButton(Object);
        Refrush();
        SoundController.Instance.PlaySoundClickedEvent(SoundController.UIClickedEvents.Play_UI_Remove);
    }
}
