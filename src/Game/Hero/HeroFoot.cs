namespace Vorlane;

/// <summary>A foot of a figure. Plays the sound of its steps, which depends on the ground.</summary>
public sealed class HeroFoot : Component
{
    /// <summary>Start of the ray that finds the ground, relative to the foot.</summary>
    [Authored] readonly Vector2 _Offset = new(0, .3f);

    /// <summary>Length of the ray that finds the ground, in units.</summary>
    [Authored] readonly float _Distance = 1;

    /// <summary>Plays the footsteps of the monk instead.</summary>
    [Authored] readonly bool _IsMonk;

    /// <summary>Plays the sound of a step on the ground below the foot. Does nothing if there is no ground.</summary>
    public void PlayFootstepSound()
    {
        if (TerrainBlockManager.blockBelow(Object.Position2D + _Offset, _Distance, out _) is not { } ground) return;
        if (_IsMonk) SoundController.Instance.PlaySoundEvent(SoundController.SoundEvents.Play_WuSeng_Skill01_Run);
        else SoundController.Instance.PlayFootstep(ground.MatType, Object);
    }
}

/// <summary>Plays the sounds of footsteps when the figure's animation raises the event "left" or "right".</summary>
public sealed class HeroAnimationEventHandler : Component
{
    const float cooldown = .2f;

    [Authored] readonly HeroFoot? _LeftFoot, _RightFoot;

    double nextStep;

    /// <summary>Subscribes to the events of the animation.</summary>
    protected override void Wake()
    {
        if (Get<Animator>() is { } animator) animator.EventReached += TakeFootstep;
    }

    /// <summary>Plays the sound of a step with the foot side, which is "left" or "right". Ignores a step within .2 seconds of the last one.</summary>
    public void TakeFootstep(string side)
    {
        var foot = side switch { "left" => _LeftFoot, "right" => _RightFoot, _ => null };
        if (foot is null || Time.UnscaledNow < nextStep) return;
        nextStep = Time.UnscaledNow + cooldown;
        foot.PlayFootstepSound();
    }
}
