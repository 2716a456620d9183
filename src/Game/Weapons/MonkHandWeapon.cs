namespace Vorlane;

/// <summary>
/// One of several stone hands with different gestures that a boss throws at the hero. Only one of them is the real hand, whose
/// destruction destroys the others, too.
/// </summary>
public sealed class MonkHandWeapon : BaseWeapon
{
    VFXActor? currentHandEffect, handFlyEffect;

    /// <summary>True if this is the real hand, whose destruction destroys the others, too.</summary>
    public bool IsRealHand { get; set; }

    static VFXManager effects => GamePlay.instance!.vfxManager;

    /// <summary>
    /// Sets which gesture the hand shows, and whether it is the real hand, whose destruction destroys the others, too. handIndex:
    /// one of the five gestures, 0 to 4. Any other number keeps the present one.
    /// </summary>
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

    /// <summary>
    /// Throws the hand at targetPos. It no longer shows its gesture then. speed: in world units per second, before it is adapted
    /// to the difficulty.
    /// </summary>
    public override void Fire(Vector2 targetPos, float speed)
    {
        if (!hasInit) return;
        end(ref currentHandEffect);
        if (handFlyEffect is not null) App.Current.Journal.Error("逻辑出错了！"); // it was thrown again while it was still flying
        end(ref handFlyEffect);
        Object.Right = Object.Position2D - targetPos; // images face left
        handFlyEffect = show(VFXType.monkHandFly);
        base.Fire(targetPos, speed);
    }

    /// <summary>Destroys this hand with an effect and a sound.</summary>
    public override void DestroySelf()
    {
        if (!hasInit) return;
        moveAbility!.stop();
        effects.generateVFX(VFXType.monkHandHit, null, Object.Position, default)?.playOnce(0, null, true);
        IsRealHand = false;
        SoundController.Instance.PlaySoundEvent(SoundController.SoundEvents.Play_WuSeng_Skill02_Hands_Hit);
        base.DestroySelf();
    }

    /// <summary>Takes the hand out of play and ends its effects.</summary>
    public override void unInit()
    {
        end(ref handFlyEffect);
        end(ref currentHandEffect);
        base.unInit();
    }
}
