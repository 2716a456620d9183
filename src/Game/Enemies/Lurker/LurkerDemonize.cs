using SoundEvents = Vorlane.SoundController.SoundEvents;

namespace Vorlane;

/// <summary>
/// A general possessed by darkness. He has no shield. While he marks the hero he also marks wounded enemies, and heals them when he
/// attacks. If the hero rides a sword, he sends a claw that follows her.
/// </summary>
public sealed class LurkerDemonize : LurkingEnemy
{
    // Longest random delay of an attack, in seconds.
    const float LongestStagger = .2f, DieTime = .15f;

    [Authored] readonly ZhuaWeapon _ZhuaWeapon = null!;
    [Authored] readonly Prefab _MarkPrefab = null!;

    // The mark for places that a level defines, and for one that follows the hero.
    [Authored] readonly SceneObject _MarkHero = null!;
    [Authored] readonly SceneObject _WeaponSpawnPos = null!;
    [Authored] readonly CureSkill _CureSkill = null!;

    // Where he will attack.
    SceneObject? targetObj;
    Routine? markTarget;

    protected override float prepareAniTime => .3f;

    static bool isRiding => game.swordManager.IsYuJianSword;

    public override void init()
    {
        equip(_ZhuaWeapon);
        base.init();
    }

    public override void unInit()
    {
        _CureSkill.UnInit();
        base.unInit();
    }

    protected override void turnMarker(bool isOn, SceneObject? target)
    {
        markTarget?.Stop();
        _MarkHero.Active = false;
        if (isRiding)
        {
            targetObj = getOneTarget()?.Object ?? targetObj;
            return;
        }
        if (!isOn || firstCharge) getOneTarget()?.MarkComponent.RemoveMark(_MarkPrefab);
        else if (target is not null)
        {
            _MarkHero.Get<Rooted>()!.Put(target.Position2D);
            targetObj = _MarkHero;
        }
        else if (getOneTarget() is { } hero) targetObj = hero.MarkComponent.AddMark(_MarkPrefab, hero.getFootPos());
    }

    /// <summary>Keeps a mark below the hero until he attacks. For levels where a director controls him.</summary>
    public IEnumerator<Wait> MarkTarget()
    {
        targetObj = _MarkHero;
        while (getOneTarget() is { } target)
        {
            _MarkHero.Get<Rooted>()!.Put(target.getFootPos());
            yield return Wait.Frame;
        }
    }

    public override void lead(SceneObject? place, float seconds)
    {
        base.lead(place ?? _MarkHero, seconds);
        if (place is null) markTarget = StartRoutine(MarkTarget());
    }

    public override void doPrepare(SceneObject? target)
    {
        SoundController.Instance.PlaySoundEvent(SoundEvents.Play_Vo_Monster_MoHua_M_atk);
        if (target is null) _CureSkill.MarkParter();
        base.doPrepare(target);
    }

    public override void doAttack(bool staggered)
    {
        _CureSkill.Cure();
        base.doAttack(staggered);
    }

    protected override void onInterrupted()
    {
        base.onInterrupted();
        _CureSkill.UnInit();
    }

    protected override IEnumerator<Wait> attackProcess(bool staggered)
    {
        SoundController.Instance.PlaySoundEvent(SoundEvents.Play_MuJiangJun_Atk);
        if (staggered) yield return Wait.Seconds(App.Current.Random.Range(0, LongestStagger));
        animation!.Play("strike", loops: false);
        animation.Queue("idle");
        yield return Wait.Seconds(.5f);
        showStrike(VFXType.JiangJunAttack_Shou);
        var aim = targetObj.Exists() ? targetObj.Position2D : (Vector2?)null;
        turnMarker(false, null); // removing the mark loses its position
        if (aim is { } place) strike(place);
        OnDemonizeAttackFinish();
    }

    /// <summary>Reports the end of the attack to his state, even if its effects continue.</summary>
    public void OnDemonizeAttackFinish() => sendEvent(EnemyEvent.ID.onAttackEnd);

    void strike(Vector2 place)
    {
        if (isRiding) launch(WeaponType.TrackWeapon, _WeaponSpawnPos, place);
        else _ZhuaWeapon.Fire(place, place, true);
    }

    protected override IEnumerator<Wait> CoDie()
    {
        turnMarker(false, null);
        return CoPlayDeath(VFXType.EnemyDeath3, DieTime, SoundEvents.Play_Monster_Sfx_MoHua_Die, SoundEvents.Play_Vo_Monster_L_Die);
    }
}
