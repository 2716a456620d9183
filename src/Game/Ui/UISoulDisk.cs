namespace Vorlane;

/// <summary>
/// The soul disk, a slot for one sword soul. Its six petals fill with the damage dealt, and a full disk allows an ultimate skill.
/// The disk is only active with a soul, which the player drops on it.
/// </summary>
public sealed class UISoulDisk : SoulSlot
{
    [Authored] readonly Image[] _SoulPoints = [];
    [Authored] readonly SceneObject[] _ActiveObjects = [], _FullObjects = [];
    [Authored] readonly KeyframePlayer? _SoulAddVFX, _SoulFullVFX;

    /// <summary>Shows that the disk needs a sword soul. Hidden while it has one.</summary>
    [Authored] readonly SceneObject? _Call;

    static int full => ConfigManager.Instance.CommonConfig.SoulDiskFullNum;

    /// <summary>True while the disk contains a sword soul. The player can take the soul out again.</summary>
    public bool IsActive => user.IsSoulDiskActive();

    /// <summary>If false, the disk plays no visual effects while it fills. Its petals always show how full it is.</summary>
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

    /// <summary>True while the disk contains a soul, which the player can drag out.</summary>
    protected override bool canGiveSouls => IsActive;

    /// <summary>
    /// Returns whether a dragged soul can be dropped on the disk. True if the disk is empty and the soul is one of the player's
    /// unused ones.
    /// </summary>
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

    /// <summary>
    /// Called when the player has dragged the soul out of the disk, back to his unused souls. Returns the soul to him, and the
    /// disk isn't active any more. He also loses the ultimate skills, and gets their souls back.
    /// </summary>
    public override void SetDropSuccess()
    {
        user.ReturnSoulDisk();
        helper.SoulFlyToSoulButton(Object);
        Refrush();
        SoundController.Instance.PlaySoundClickedEvent(SoundController.UIClickedEvents.Play_UI_Remove);
    }
}
