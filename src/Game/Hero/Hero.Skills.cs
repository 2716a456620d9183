using static Vorlane.CommonEvent;
using static Vorlane.HeroAni;

namespace Vorlane;

// The part of Hero with the poses and visual effects of her skills.
public sealed partial class Hero
{
    [Authored] readonly SceneObject handPos = null!;

    /// <summary>Prefabs of the shield, by the level of the heavy wave skill.</summary>
    [Authored] readonly Prefab<SwordShield>[] swordShieldTemplates = [];
    [Authored] readonly SceneObject shieldRoot = null!;

    readonly Dictionary<int, SwordShield> cacheShields = [];
    SwordShield? curShield;

    // An effect that has ended belongs to the pool again: check hasInit before using one of these.
    VFXActor? fingerEffect, fingerShootEffect, fingerWaveEffect;

    void listenToSkills()
    {
        eventHelper.addListener(ID.onHeroStream, onStreamControl);
        eventHelper.addListener(ID.onHeroStreamEnd, onStreamControlEnd);
        eventHelper.addListener(ID.onHeroLightWave, onHeroLightWave);
        eventHelper.addListener(ID.onHeroLightWaveEnd, onHeroLightWaveEnd);
        listenToHeldSkill(ID.onHeroHeavyVirtual, ID.onHeroHeavyVirtualEnd, SkillControlType.HeavyVirtual);
        listenToHeldSkill(ID.onHeroLightUltimate, ID.onHeroLightUltimateEnd, SkillControlType.LightUltimate);
        listenToHeldSkill(ID.onHeroHeavyUltimate, ID.onHeroHeavyUltimateEnd, SkillControlType.HeavyUltimate);
    }

    void listenToHeldSkill(ID begin, ID end, SkillControlType pose)
    {
        eventHelper.addListener(begin, _ =>
        {
            heroAni.onSkill(pose, default);
            return false;
        });
        eventHelper.addListener(end, eventObj => endPose(pose, eventObj));
    }

    bool endPose(SkillControlType pose, CommonEvent eventObj)
    {
        heroAni.onSkillEnd(pose, (ControlEndParam)eventObj.eventData!);
        return false;
    }

    bool onStreamControl(CommonEvent eventObj)
    {
        heroAni.onSkill(SkillControlType.stream, (Vector2)eventObj.eventData!);
        showHandEffect(ref fingerEffect, VFXType.heroFinger)?.playLoop(0, null, true);
        return false;
    }

    bool onStreamControlEnd(CommonEvent eventObj)
    {
        endEffect(fingerEffect);
        if (((ControlEndParam)eventObj.eventData!).eType is ControlEndType.shootForward or ControlEndType.shootBack)
            showHandEffect(ref fingerShootEffect, VFXType.heroShootFinger)?.playOnce(0, null, true);
        return endPose(SkillControlType.stream, eventObj);
    }

    bool onHeroLightWave(CommonEvent eventObj)
    {
        showHandEffect(ref fingerWaveEffect, VFXType.heroFingerWave)?.playLoop(0, null, true);
        heroAni.onSkill(SkillControlType.LightVirtual, default);
        return false;
    }

    bool onHeroLightWaveEnd(CommonEvent eventObj)
    {
        endEffect(fingerWaveEffect);
        return endPose(SkillControlType.LightVirtual, eventObj);
    }

    /// <summary>Starts a new effect at the hero's hand. Returns null if the previous one is still running or the hand is hidden.</summary>
    VFXActor? showHandEffect(ref VFXActor? effect, VFXType type)
    {
        if (effect is { hasInit: true } || !handPos.ActiveInHierarchy) return null;
        effect = GamePlay.instance!.vfxManager.generateVFX(type, handPos, handPos.Position, default);
        if (effect is not null) effect.Object.LocalPosition = default;
        return effect;
    }

    static void endEffect(VFXActor? effect)
    {
        if (effect is { hasInit: true }) effect.die();
    }

    // ---- shield of the heavy wave skill

    /// <summary>Returns true while a shield protects the hero, and for a fraction of a second after it has ended.</summary>
    public bool HasShield() => curShield?.heroDelayIsOn == true;

    /// <summary>
    /// Raises the shield of the heavy wave skill. shieldLevel: the skill's level, counted from 0. healthRatio: the shield's full
    /// strength, as a fraction of the hero's maximum health. gatherPer: the strength with which the shield starts, as a fraction
    /// of its full strength. lifeTime: its duration in seconds. damage: what it does to anything that touches it.
    /// </summary>
    public void onHeavyWaveShield(int shieldLevel, float healthRatio, float gatherPer, float lifeTime, int damage)
    {
        var shield = shieldOf(shieldLevel);
        if (curShield != shield) curShield?.Object.Active = false;
        curShield = shield;
        if (shield is null) return;
        shield.Object.Active = shield.IsHasReboundState = true;
        if (shield.isOn) shield.turnOff(isBroken: false);
        (shield.maxHealth, shield.lifeTime, shield.shieldDamage) = ((int)(MaxHealth * healthRatio), lifeTime, damage);
        if (GamePlay.instance!.heroSkillManager?.curSkill is HeavySwordWave skill) shield.Setup(skill.TriggerReboundTime, skill.ReboundWeaponDamage);
        shield.turnOn((int)(MaxHealth * healthRatio * gatherPer));
        shield.setProgressScale((float)MaxHealth / maxHealth * healthRatio);
    }

    SwordShield? shieldOf(int level)
    {
        if (cacheShields.TryGetValue(level, out var cached)) return cached;
        if (level < swordShieldTemplates.Length) return cacheShields[level] = swordShieldTemplates[level].Spawn(shieldRoot);
        ZLog.error("重剑气护盾Prefab数量小于重剑气等级！");
        return null;
    }
}
