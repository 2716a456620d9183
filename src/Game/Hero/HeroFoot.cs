namespace Vorlane;

/// A foot that sounds like the ground it steps on.
public sealed class HeroFoot : Component
{
    /// From where the ground is looked for, counted from the foot, and how far down.
    [Authored] readonly Vector2 _Offset = new(0, .3f);
    [Authored] readonly float _Distance = 1;

    /// The monk's feet have a sound of their own.
    [Authored] readonly bool _IsMonk;

    public void PlayFootstepSound()
    {
        if (TerrainBlockManager.blockBelow(Object.Position2D + _Offset, _Distance, out _) is not { } ground) return;
        if (_IsMonk) SoundController.Instance.PlaySoundEvent(SoundController.SoundEvents.Play_WuSeng_Skill01_Run);
        else SoundController.Instance.PlayFootstep(ground.MatType, Object);
    }
}

/// Lets the feet sound at the moments that the motions beside it name "left" and "right".
public sealed class HeroAnimationEventHandler : Component
{
    const float cooldown = .2f;

    [Authored] readonly HeroFoot? _LeftFoot, _RightFoot;

    double nextStep;

    protected override void Wake()
    {
        if (Get<Animator>() is { } animator) animator.Happened += TakeFootstep;
    }

    /// Steps that follow too fast are not heard.
    public void TakeFootstep(string side)
    {
        var foot = side switch { "left" => _LeftFoot, "right" => _RightFoot, _ => null };
        if (foot is null || Time.UnscaledNow < nextStep) return;
        nextStep = Time.UnscaledNow + cooldown;
        foot.PlayFootstepSound();
    }
}
