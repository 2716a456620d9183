namespace Vorlane.JudgeBossSkill;

/// <summary>The judge's seal. It comes down where the hero stands, and for two seconds hurts whoever touches it there.</summary>
public sealed class WordStampActor : BaseWeapon
{
    const float MoveDuration = .65f, MoveDelay = .05f, StayTime = 2, AttackTime = 1.5f, Depth = -5;

    [Authored] readonly VFXActor _AttackEffect = null!;

    // Marks of the positions where the words of the sentence are shown before the seal comes down.
    [Authored] readonly SceneObject[] _WordTransorms = [];
    [Authored] readonly SceneObject _YinzhangBao = null!;

    Tween? setting;

    /// <summary>Returns the position of word number i on the seal.</summary>
    public Vector2 GetWordPosition(int i) => _WordTransorms[i].Position2D;

    public override void init()
    {
        base.init();
        canBeAimingAt = colliJudgeAbility!.canReceiveCollision = false;
        _AttackEffect.init();
    }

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

    public override void DestroySelf()
    {
        colliJudgeAbility!.canReceiveCollision = false;
        _AttackEffect.stop();
        setting?.Kill();
        _YinzhangBao.Active = false;
    }
}
