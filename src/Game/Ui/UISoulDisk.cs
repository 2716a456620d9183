namespace Vorlane;

/// Six petals that fill with the damage dealt. A full disk allows the ultimate skills.
public sealed class UISoulDisk : Component
{
    [Authored] readonly Image[] _SoulPoints = [];
    [Authored] readonly SceneObject[] _ActiveObjects = [], _FullObjects = [];
    [Authored] readonly KeyframePlayer? _SoulAddVFX, _SoulFullVFX;

    static int full => ConfigManager.Instance.CommonConfig.SoulDiskFullNum;

    public bool IsActive => UserDataManager.Instance.IsSoulDiskActive();
    public bool canPlayVFX { get; set; } = true;

    public void Init()
    {
        Refrush();
        HeroSkillManager.Instance.OnAccumulateDamageChanged += OnValueChanged;
        OnValueChanged(HeroSkillManager.Instance.CurrentAccumulateDamage);
    }

    protected override void OnDestroyed()
    {
        if (HeroSkillManager.Valid) HeroSkillManager.Instance.OnAccumulateDamageChanged -= OnValueChanged;
    }

    public void Refrush()
    {
        foreach (var shown in _ActiveObjects) shown.Active = IsActive;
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
}
