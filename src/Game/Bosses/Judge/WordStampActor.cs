namespace Vorlane.JudgeBossSkill;

/// <summary>The seal of the judge, a boss. It comes down where the hero stands, and for two seconds hurts whoever touches it there.</summary>
public sealed class WordStampActor : BaseWeapon
{
    const float MoveDuration = .65f, MoveDelay = .05f, StayTime = 2, AttackTime = 1.5f, Depth = -5;

    [Authored] readonly VFXActor _AttackEffect = null!;

    // Marks of the positions where the words of the sentence are shown before the seal comes down.
    [Authored] readonly SceneObject[] _WordTransorms = [];
    [Authored] readonly SceneObject _YinzhangBao = null!;

    Tween? setting;

    /// <summary>Returns the world position of a word on the seal. i: index of the word, from 0.</summary>
    public Vector2 GetWordPosition(int i) => _WordTransorms[i].Position2D;

    /// <summary>Puts the seal into play. It is harmless until it has come down.</summary>
    public override void init()
    {
        base.init();
        canBeAimingAt = colliJudgeAbility!.canReceiveCollision = false;
        _AttackEffect.init();
    }

    /// <summary>
    /// Lets the seal fly to targetPos, which takes less than a second. There it hurts whoever touches it, for two seconds. The
    /// other arguments are ignored.
    /// </summary>
    public override void Fire(Vector2 startPos, Vector2 targetPos, bool shootScaleEffect)
    {
        _AttackEffect.playOnce(AttackTime, null, false);
        _YinzhangBao.Restart();
        setting?.Kill();
        setting = App.Current.Tweens.Sequence(Object)
            .Interval(MoveDelay)
            .Append(Object.MoveTo(new Vector3(targetPos, Depth), MoveDuration).Ease(Ease.OutSine))
            .Call(() => colliJudgeAbility!.canReceiveCollision = true)
            .Interval(StayTime)
            .Call(DestroySelf);
    }

    /// <summary>Ends the attack of the seal. The seal itself remains and can be used again.</summary>
    public override void DestroySelf()
    {
        colliJudgeAbility!.canReceiveCollision = false;
        _AttackEffect.stop();
        setting?.Kill();
        _YinzhangBao.Active = false;
    }
}
