namespace Vorlane;

/// One of several stone hands, each with another sign. Only one of them is real.
public sealed class MonkHandWeapon : BaseWeapon
{
    VFXActor? currentHandEffect, handFlyEffect;

    public bool IsRealHand { get; set; }

    static VFXManager effects => GamePlay.instance!.vfxManager;

    /// There are five signs; any other number keeps the one it has.
    public void SetInfo(int handIndex, bool isrealHand)
    {
        IsRealHand = isrealHand;
        if (handIndex is < 0 or > 4) return;
        end(ref currentHandEffect);
        currentHandEffect = show(VFXType.monkHand01 + handIndex);
    }

    VFXActor? show(VFXType type)
    {
        var effect = effects.generateVFX(type, Object, Object.Position, default);
        effect?.playLoop(0, null, true);
        return effect;
    }

    static void end(ref VFXActor? effect)
    {
        if (effect is { hasInit: true }) effect.die();
        effect = null;
    }

    public override void Fire(Vector2 targetPos, float speed)
    {
        if (!hasInit) return;
        end(ref currentHandEffect);
        if (handFlyEffect is not null) App.Current.Journal.Error("逻辑出错了！"); // it was thrown while it still flew
        end(ref handFlyEffect);
        Object.Right = Object.Position2D - targetPos; // art looks left
        handFlyEffect = show(VFXType.monkHandFly);
        base.Fire(targetPos, speed);
    }

    public override void DestroySelf()
    {
        if (!hasInit) return;
        moveAbility!.stop();
        effects.generateVFX(VFXType.monkHandHit, null, Object.Position, default)?.playOnce(0, null, true);
        IsRealHand = false;
        SoundController.Instance.PlaySoundEvent(SoundController.SoundEvents.Play_WuSeng_Skill02_Hands_Hit);
        base.DestroySelf();
    }

    public override void unInit()
    {
        end(ref handFlyEffect);
        end(ref currentHandEffect);
        base.unInit();
    }
}
