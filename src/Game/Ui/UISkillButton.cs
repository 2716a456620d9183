namespace Vorlane;

/// <summary>A button that selects a skill in a fight. It is raised while its skill is selected, and pale while the skill can't be selected.</summary>
public sealed class UISkillButton : Component
{
    const float Rise = 36, RiseTime = .12f;

    [Authored] readonly Control _Button = null!;
    [Authored] readonly HeroSkillType _SkillType;

    /// <summary>The part that is raised.</summary>
    [Authored] readonly SceneObject _Slot = null!;

    [Authored] readonly SceneObject _Selected = null!, _Ready = null!, _Spent = null!;
    [Authored] readonly Image[] _Signs = [];

    /// <summary>Has a child for each level of the skill. As many are visible as the player has reached.</summary>
    [Authored] readonly SceneObject _Levels = null!;

    Action<HeroSkillType> onClickAction = null!;
    Vector3 unselectedPos;
    bool isInteractableInGuide = true;

    static HeroSkillManager manager => HeroSkillManager.Instance;
    static bool isGuide => GameManager.Instance.IsGuideScene;
    static int fullDisk => ConfigManager.Instance.CommonConfig.SoulDiskFullNum;
    bool isUltima => _SkillType is HeroSkillType.lightSwordUltima or HeroSkillType.heavySwordUltima;

    /// <summary>True if a press selects the skill. If false, a press shows why the skill can't be used.</summary>
    public bool EnableClick { get; private set; }

    /// <summary>Prepares the button. A press calls onClickAction if the skill can be used, otherwise it shows why not. Call this only once.</summary>
    public void Init(Action<HeroSkillType> onClickAction)
    {
        this.onClickAction = onClickAction;
        unselectedPos = _Slot.LocalPosition;
        _Button.Pressed += OnButton;
        foreach (var sign in _Signs) sign.Picture = ConfigManager.Instance.GetSkillConfig(_SkillType)?.Sign;
        Selected(false);
        if (isUltima) manager.OnAccumulateDamageChanged += OnValueChanged;
        Refrush();
    }

    /// <summary>Unsubscribes from changes of the soul disk.</summary>
    protected override void OnDestroyed()
    {
        if (isUltima && HeroSkillManager.Valid) manager.OnAccumulateDamageChanged -= OnValueChanged;
    }

    /// <summary>Shows the button with the skill's current level, and updates whether the skill can be used.</summary>
    public void Show()
    {
        Refrush();
        isInteractableInGuide = !isGuide || GameManager.Instance.GuideSceneSkillType == _SkillType;
        SetInteractable(isInteractableInGuide);
        Object.Active = true;
        if (isUltima) OnValueChanged(manager.CurrentAccumulateDamage);
    }

    /// <summary>Hides the button at once.</summary>
    public void Hide() => Object.Active = false;

    /// <summary>Returns true if the button covers this position in the level, or is close to it. False after Hide.</summary>
    public bool Covers(Vector3 position)
    {
        const float room = 40;
        if (!Object.Active || CameraManager.instance is not { mainCamera: { } world, uiCamera: { } eye }) return false;
        return _Button.Get<Box>()!.Area.Inflate(room).Contains(_Button.Object.ToLocal(eye.ViewportToWorld(world.WorldToViewport(position))));
    }

    /// <summary>Raises the button and marks it as selected, or lowers it again.</summary>
    public void Selected(bool flag)
    {
        _Selected.Active = flag;
        _Slot.MoveLocalTo(unselectedPos + new Vector3(0, flag ? Rise : 0, 0), RiseTime).Ease(Ease.OutQuad);
    }

    /// <summary>Updates the marks that show the skill's level.</summary>
    public void Refrush()
    {
        int level = isGuide ? 1 : manager.GetSkillLatestLevel(_SkillType);
        var beads = _Levels.Children;
        if (level > beads.Count) ZLog.ErrorFormat("{0}技能没有等级为{1}的图标", _SkillType, level);
        for (int i = 0; i < beads.Count; i++) beads[i].Active = i < level;
    }

    /// <summary>Sets whether a press selects the skill. If false, the button is pale and a press shows why the skill can't be used.</summary>
    public void SetInteractable(bool flag)
    {
        EnableClick = flag;
        _Ready.Active = flag;
        _Spent.Active = !flag;
    }

    // Ultimate skills need a full soul disk.
    void OnValueChanged(float fill)
    {
        if (isInteractableInGuide) SetInteractable(fill >= fullDisk);
    }

    void OnButton()
    {
        if (EnableClick)
        {
            onClickAction(_SkillType);
            SoundController.Instance.PlaySoundClickedEvent(SoundController.UIClickedEvents.Play_UI_Choose_Weapon);
        }
        else UI_HeroSkillTips.Instance.showNoEnergyTips(isGuide ? SkillAvailableResult.InGuideScene : SkillAvailableResult.NonSwordSoul);
    }
}
