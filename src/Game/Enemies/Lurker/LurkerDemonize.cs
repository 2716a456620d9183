using SoundEvents = Vorlane.SoundController.SoundEvents;

namespace Vorlane;

/// <summary>
/// A general possessed by darkness, whose claw breaks out of the ground below the hero. When he attacks, he also heals wounded
/// comrades. If the hero rides a sword, the claw flies after her instead.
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

    /// <summary>Always .3: seconds from the start of the warning until its effects appear.</summary>
    protected override float guardDropDelay => .3f;

    static bool isRiding => game.swordManager.IsYuJianSword;

    /// <summary>Puts the general into play with his claw.</summary>
    public override void init()
    {
        equip(_ZhuaWeapon);
        base.init();
    }

    /// <summary>Takes the general out of play, and removes his marks from the enemies that he wanted to heal.</summary>
    public override void unInit()
    {
        _CureSkill.UnInit();
        base.unInit();
    }

    /// <summary>
    /// Shows or hides the mark of the attack. target: the object at which the mark appears; null stands for the ground below the
    /// hero. While the hero rides a sword, no mark is shown.
    /// </summary>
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
            _MarkHero.Get<Rooted>()!.PlaceAt(target.Position2D);
            targetObj = _MarkHero;
        }
        else if (getOneTarget() is { } hero) targetObj = hero.MarkComponent.AddMark(_MarkPrefab, hero.getFootPos());
    }

    /// <summary>Routine that keeps the mark below the hero until it is stopped. Used while a level's script controls the general.</summary>
    public IEnumerator<Wait> MarkTarget()
    {
        targetObj = _MarkHero;
        while (getOneTarget() is { } target)
        {
            _MarkHero.Get<Rooted>()!.PlaceAt(target.getFootPos());
            yield return Wait.Frame;
        }
    }

    /// <summary>
    /// Hands the general over to a director and warns of an attack. target: the object whose position is marked; with null, the
    /// mark follows the hero. seconds: time until the attack, which the director must start with doAttack.
    /// </summary>
    public override void prepareForDirector(SceneObject? target, float seconds)
    {
        base.prepareForDirector(target ?? _MarkHero, seconds);
        if (target is null) markTarget = StartRoutine(MarkTarget());
    }

    /// <summary>
    /// Raises the weapon and marks the place of the attack. target: the object to attack, which only a level's script sets. Null
    /// stands for the hero: then he also marks wounded comrades, whom he will heal when he attacks.
    /// </summary>
    public override void doPrepare(SceneObject? target)
    {
        SoundController.Instance.PlaySoundEvent(SoundEvents.Play_Vo_Monster_MoHua_M_atk);
        if (target is null) _CureSkill.MarkParter();
        base.doPrepare(target);
    }

    /// <summary>
    /// Heals the wounded comrades that doPrepare has marked, and starts the attack. staggered: if true, the attack begins after a
    /// short random delay.
    /// </summary>
    public override void doAttack(bool staggered)
    {
        _CureSkill.Cure();
        base.doAttack(staggered);
    }

    /// <summary>Cancels the attack, and the healing of other enemies that belongs to it.</summary>
    protected override void onInterrupted()
    {
        base.onInterrupted();
        _CureSkill.UnInit();
    }

    /// <summary>
    /// Routine of the attack: a claw breaks out of the ground at the marked place, or flies after the hero if she rides a sword.
    /// staggered: if true, the attack begins after a short random delay.
    /// </summary>
    protected override IEnumerator<Wait> attackProcess(bool staggered)
    {
        SoundController.Instance.PlaySoundEvent(SoundEvents.Play_MuJiangJun_Atk);
        if (staggered) yield return Wait.Seconds(App.Current.Random.Range(0, LongestStagger));
        animation!.Play("strike", loops: false);
        animation.Queue("idle");
        yield return Wait.Seconds(.5f);
        showAttackFlash(VFXType.JiangJunAttack_Shou);
        var aim = targetObj.Exists() ? targetObj.Position2D : (Vector2?)null;
        turnMarker(false, null); // removing the mark loses its position
        if (aim is { } position) strike(position);
        OnDemonizeAttackFinish();
    }

    /// <summary>Tells the general's state that the attack has ended, even if its effects continue.</summary>
    public void OnDemonizeAttackFinish() => sendEvent(EnemyEvent.ID.onAttackEnd);

    void strike(Vector2 position)
    {
        if (isRiding) launch(WeaponType.TrackWeapon, _WeaponSpawnPos, position);
        else _ZhuaWeapon.Fire(position, position, true);
    }

    /// <summary>Removes the mark, plays the death and removes the general.</summary>
    protected override IEnumerator<Wait> CoDie()
    {
        turnMarker(false, null);
        return CoPlayDeath(VFXType.EnemyDeath3, DieTime, SoundEvents.Play_Monster_Sfx_MoHua_Die, SoundEvents.Play_Vo_Monster_L_Die);
    }
}
