using static Vorlane.CommonEvent;
using static Vorlane.SoundController;

namespace Vorlane;

/// The light ultimate: the field falls silent while lines of light spread over it from border to border, the more the longer the finger
/// is held; then a blade strikes along each of them. It takes the full soul disk and all energy, and strikes the harder for every ball.
public sealed class LightSwordUltima() : HeldSkill(ID.onHeroLightUltimate, ID.onHeroLightUltimateEnd)
{
    /// After the last blade has begun: until the field comes back, and until all is over.
    const float ClearAfter = 1, EndAfter = 1.1f;

    /// Lies behind all who fight, seen from the main camera.
    [Authored] readonly Template<TweenAnimation> _bgPrefab = null!;
    [Authored] readonly Template _previewSplitSwordPrefab = null!;
    [Authored] readonly Template<LightSwordUltimaSword> _splitSwordPrefab = null!;

    readonly SplitLines lines = new();
    readonly List<SceneObject> _previewSwordList = [];
    readonly List<LightSwordUltimaSword> _swordList = [];
    LightSwordUltimaConfig _config = null!;
    TweenAnimation? _bg;
    Vector2 _originPoint;
    float _curPressTime;
    int curLevel;
    bool isStriking;

    static LightSwordWaveUI? display => tips?.lightSwordWaveUI;

    public override bool isAttacking => isPressing || isStriking;
    int maxLevel => _config.allLevelData.Length - 1;

    public override void SetSkillData(DataAsset? config)
    {
        _config = (LightSwordUltimaConfig)config!;
        display?.setItemCount(maxLevel);
    }

    // ---- gathering

    protected override bool begin()
    {
        if (isStriking) return false;
        _originPoint = game.hero!.getAimPos().AsVector2();
        (_curPressTime, curLevel) = (0, 0);
        var camera = CameraManager.instance!.mainCamera;
        lines.setBorder(camera.View);
        _bg ??= makeBackdrop(camera);
        _bg.Object.Active = true;
        _bg.PlayForward();
        display?.reset();
        display?.setEnable(true);
        sound.PlaySoundEvent(SoundEvents.Play_Count);
        sound.PlaySoundEvent(SoundEvents.Start_VoulmeFilter_Scenes);
        return true;
    }

    TweenAnimation makeBackdrop(Camera camera)
    {
        var made = _bgPrefab.Spawn(camera.Object);
        made.OnRewind = () => made.Object.Active = false;
        return made;
    }

    public override void update()
    {
        if (!isPressing) return;
        _curPressTime += Time.Delta;
        if (curLevel < maxLevel) gather();
        lines.spread(_originPoint, touchingPoint, curLevel);
        showPreview();
    }

    /// The display drains from its last place to its first.
    void gather()
    {
        int slot = maxLevel - 1 - curLevel;
        float from = curLevel > 0 ? _config.allLevelData[curLevel - 1].levelUpTime : 0, to = _config.allLevelData[curLevel].levelUpTime;
        display?.setItemValue(slot, Math.Max(0, 1 - (_curPressTime - from) / (to - from)));
        if (_curPressTime <= to) return;
        curLevel++;
        display?.doUpAni(slot);
        sound.PlaySoundEvent(SoundEvents.Play_Count);
    }

    void showPreview()
    {
        while (_previewSwordList.Count < lines.Count) _previewSwordList.Add(_previewSplitSwordPrefab.Spawn(Object));
        for (int i = 0; i < _previewSwordList.Count; i++)
        {
            bool isThere = i < lines.Count && lines[i].splitLevel >= 0;
            _previewSwordList[i].Active = isThere;
            if (isThere) (_previewSwordList[i].Place, _previewSwordList[i].Right) = (lines[i].startPos, lines[i].dir);
        }
    }

    void endGathering()
    {
        display?.setEnable(false);
        sound.PlaySoundEvent(SoundEvents.End_VoulmeFilter_Scenes);
    }

    protected override void cancel()
    {
        endGathering();
        foreach (var preview in _previewSwordList) preview.Active = false;
        _bg?.PlayBackward();
    }

    // ---- striking

    protected override void strike()
    {
        endGathering();
        var manager = HeroSkillManager.Instance;
        manager.UseSoulDiskEnergy();
        float power = manager.getUltimaPower();
        manager.tryUseEnergy(skillType, 1);
        sound.PlaySoundEvent(SoundEvents.Play_QingJianDaZhao);
        sound.PlaySoundEvent(SoundEvents.Play_Vo_Actor_Skill);
        isStriking = true;
        StartRoutine(strikeAll(power));
    }

    /// Layer after layer.
    IEnumerator<Wait> strikeAll(float power)
    {
        for (int i = 0, layer = 0; i < lines.Count; i++)
        {
            if (lines[i].splitLevel < 0) continue;
            var level = _config.allLevelData[lines[i].splitLevel];
            yield return Wait.Seconds(level.intervalInsideLayer + (lines[i].splitLevel > layer ? level.intervalBetweenLayer : 0));
            layer = lines[i].splitLevel;
            swordOf(i).attack(lines[i], (int)(power * level.damage), _previewSwordList[i]);
        }
        yield return Wait.Seconds(ClearAfter);
        _bg!.PlayBackward();
        yield return Wait.Seconds(EndAfter);
        isStriking = false;
    }

    LightSwordUltimaSword swordOf(int index)
    {
        while (_swordList.Count <= index) _swordList.Add(_splitSwordPrefab.Spawn(Object));
        return _swordList[index];
    }
}
