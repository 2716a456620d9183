namespace Vorlane;

/// Six petals that fill with the damage dealt. A full disk allows the ultimate skills. A sword soul that is dropped on it charges it.
public sealed class UISoulDisk : SoulPlace
{
    [Authored] readonly Image[] _SoulPoints = [];
    [Authored] readonly SceneObject[] _ActiveObjects = [], _FullObjects = [];
    [Authored] readonly KeyframePlayer? _SoulAddVFX, _SoulFullVFX;

    /// For a soul, as open slots do, while it has none.
    [Authored] readonly SceneObject? _Call;

    static int full => ConfigManager.Instance.CommonConfig.SoulDiskFullNum;

    public bool IsActive => user.IsSoulDiskActive();
    public bool canPlayVFX { get; set; } = true;

    /// From then on it shows the damage.
    public void Init()
    {
        Refrush();
        skills.OnAccumulateDamageChanged += OnValueChanged;
        OnValueChanged(skills.CurrentAccumulateDamage);
    }

    protected override void OnDestroyed()
    {
        if (HeroSkillManager.Valid) skills.OnAccumulateDamageChanged -= OnValueChanged;
    }

    public void Refrush()
    {
        foreach (var shown in _ActiveObjects) shown.Active = IsActive;
        _Call?.Active = !IsActive;
    }

    public void OnValueChanged(float value)
    {
        float perPoint = full / (float)_SoulPoints.Length;
        for (int i = 0; i < _SoulPoints.Length; i++) _SoulPoints[i].Amount = Math.Clamp(value / perPoint - i, 0, 1);
        setFullLight(value >= full);
        if (canPlayVFX && value > 0) (value >= full ? _SoulFullVFX : _SoulAddVFX)?.Play();
    }

    public void setFullLight(bool light)
    {
        foreach (var lit in _FullObjects) lit.Active = light;
    }

    // ---- its soul

    protected override bool givesSouls => IsActive;
    protected override bool wants(SoulPlace from) => from is SwordSoulButton && !IsActive;

    protected override void receive(DragPlace from)
    {
        if (IsActive || from is not SwordSoulButton { IsDraging: true }) return;
        helper.SoulFlyToSkillItem(Object);
        user.SetSoulDiskActive();
        Refrush();
        _SoulAddVFX?.Play();
        SoundController.Instance.PlaySoundClickedEvent(SoundController.UIClickedEvents.Play_UI_JianPo);
    }

    public override void SetDropSuccess()
    {
        user.ReturnSoulDisk();
        helper.SoulFlyToSoulButton(Object);
        Refrush();
        SoundController.Instance.PlaySoundClickedEvent(SoundController.UIClickedEvents.Play_UI_Remove);
    }
}
