namespace Vorlane;

/// <summary>One of several stone hands with different gestures, all thrown at the hero. Only one of them is real.</summary>
public sealed class MonkHandWeapon : BaseWeapon
{
    VFXActor? currentHandEffect, handFlyEffect;

    /// <summary>True for the hand whose destruction destroys the others, too.</summary>
    public bool IsRealHand { get; set; }

    static VFXManager effects => GamePlay.instance!.vfxManager;

    /// <summary>
    /// Sets which of the five gestures is shown, 0 to 4, and whether this is the real hand. Any other number keeps the current
    /// gesture.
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
    /// Throws the hand at a point, now without its gesture. speed is in world units per second, before it is adapted to the
    /// difficulty.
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

    /// <summary>Destroys the hand with an effect and a sound. It no longer counts as the real one.</summary>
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
